import { onPhone } from './platform';

/** Shows a web page inside the app. */
export async function openInApp(url: string) {
  if (!onPhone()) return openOutside(url);
  const { Browser } = await import('@capacitor/browser');
  await Browser.open({ url });
}

/** Hands an address to the system: a web page to the browser, "mailto:" to the mail app, a place to the map app. */
export function openOutside(url: string) {
  if (!onPhone() && url.startsWith('http')) window.open(url, '_blank', 'noopener');
  else location.assign(url);
}
