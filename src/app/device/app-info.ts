import { onPhone } from './platform';

/** The installed app's name, package id, version and build number; in a browser nothing is installed. */
export async function appInfo() {
  if (!onPhone()) return undefined;
  const { App } = await import('@capacitor/app');
  return App.getInfo();
}
