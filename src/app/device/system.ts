import { ownId } from './own-id';
import { onPhone } from './platform';

type System = { name: 'android' | 'ios' | 'web'; version: string; model: string };

/** The operating system. A browser that can run the app is new enough, whatever it says about itself. */
export async function system(): Promise<System> {
  if (!onPhone()) return { name: 'web', version: '', model: navigator.userAgent, ...window.phone?.system };
  const { Device } = await import('@capacitor/device');
  const { operatingSystem, osVersion, model } = await Device.getInfo();
  return { name: operatingSystem === 'ios' ? 'ios' : 'android', version: osVersion, model };
}

/** The language that the person chose for the device, such as "ko-KR". */
export async function preferredLanguage() {
  if (!onPhone()) return window.phone?.language ?? navigator.language;
  const { Device } = await import('@capacitor/device');
  return (await Device.getLanguageTag()).value;
}

/** Tells this device from others. */
export async function deviceId() {
  if (!onPhone()) return ownId('device-id');
  const { Device } = await import('@capacitor/device');
  return (await Device.getId()).identifier;
}
