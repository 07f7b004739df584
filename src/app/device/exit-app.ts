import { onPhone } from './platform';

/** Ends the app. A browser's page stays. */
export async function exitApp() {
  window.phone?.asked.push('exit');
  if (!onPhone()) return;
  const { App } = await import('@capacitor/app');
  await App.exitApp();
}
