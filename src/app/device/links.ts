import { onPhone } from './platform';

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
