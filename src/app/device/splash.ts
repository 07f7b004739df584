import { onPhone } from './platform';

export async function hideSplash() {
  window.phone?.asked.push('splash off');
  if (!onPhone()) return;
  const { SplashScreen } = await import('@capacitor/splash-screen');
  await SplashScreen.hide();
}
