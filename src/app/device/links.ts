import { AppEnvironment } from '@env';
import { onPhone } from './platform';
import { timeLimit } from './time-limit';

/** Tells every link of the app's own that the person opens elsewhere, the one that started the app included. */
export async function onOpenedLink(opened: (link: string) => void) {
  if (!onPhone()) {
    window.phone?.addEventListener('link', (event) => opened((event as CustomEvent<string>).detail));
    return opened(location.href);
  }
  const { App } = await import('@capacitor/app');
  await App.addListener('appUrlOpen', ({ url }) => opened(url));
  const start = await App.getLaunchUrl();
  if (start) opened(start.url);
}

/** A short link that opens one thing of the app, named as "kind,number", wherever it is tapped. */
export async function shortLink(canonicalIdentifier: string, contentImageUrl: string): Promise<string> {
  const { canonicalUrl, link_url } = AppEnvironment;
  const body = JSON.stringify({ canonicalIdentifier, canonicalUrl, contentImageUrl, contentIndexingMode: 'public' });
  const headers = { 'Content-Type': 'application/json' };
  const response = await fetch(link_url, { method: 'POST', headers, body, signal: timeLimit(15_000) });
  if (!response.ok) throw new Error(`The link service answered ${response.status}`);
  return (await response.json()).url;
}
