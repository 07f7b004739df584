/** What the back end knows this device by. It stays the same when another person signs in. */
export async function deviceId() {
  const { Device } = await import('@capacitor/device');
  return (await Device.getId()).identifier;
}
