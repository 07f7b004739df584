import { AppEnvironment } from '@env';
import { openOutside } from './browser';
import { onIphone, onPhone } from './platform';

/** The phone's settings: the app's own page, or those of the location. */
export async function openSettings(page: 'application_details' | 'location') {
  window.phone?.asked.push(`settings ${page}`);
  if (!onPhone()) return;
  const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings');
  const optionAndroid = page === 'location' ? AndroidSettings.Location : AndroidSettings.ApplicationDetails;
  await NativeSettings.open({ optionAndroid, optionIOS: IOSSettings.App });
}

/** The app's page in the app store, or there the place where people rate it. */
export function openStorePage(packageName: string, page: 'app' | 'review' = 'app') {
  window.phone?.asked.push(`store ${page}`);
  if (!onPhone()) return;
  const apple = `itms-apps://apps.apple.com/app/id${AppEnvironment.appstore_id}`;
  if (onIphone()) openOutside(page === 'review' ? `${apple}?action=write-review` : apple);
  else openOutside(`market://details?id=${packageName}`);
}
