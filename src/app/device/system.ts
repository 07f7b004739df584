import { onPhone } from './platform';

export type System = { name: 'android' | 'ios' | 'web'; version: string };

/** The operating system. A browser that can run the app is new enough, whatever it says about itself. */
export async function system(): Promise<System> {
  if (!onPhone()) return window.phone?.system ?? { name: 'web', version: '' };
  const { Device } = await import('@capacitor/device');
  const { operatingSystem, osVersion } = await Device.getInfo();
  return { name: operatingSystem === 'ios' ? 'ios' : 'android', version: osVersion };
}

/** The language that the person chose for the device, such as "ko-KR". */
export async function preferredLanguage() {
  if (!onPhone()) return window.phone?.language ?? navigator.language;
  const { Device } = await import('@capacitor/device');
  return (await Device.getLanguageTag()).value;
}
