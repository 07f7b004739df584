import { onPhone } from './platform';

/**
 * Shows a web page inside the app that leads to an address of its own in the end, such as "postcode://…?…". Answers the
 * first one that `isIt` takes, or nothing when the person closes the page.
 */
export async function askInApp(url: string, isIt: (address: string) => boolean): Promise<string | undefined> {
  if (!onPhone()) return askBeside(url, isIt);
  const [{ App }, { Browser }] = await Promise.all([import('@capacitor/app'), import('@capacitor/browser')]);
  let end!: (address?: string) => void;
  const ended = new Promise<string | undefined>((resolve) => (end = resolve));
  const followed = [
    await App.addListener('appUrlOpen', ({ url: address }) => isIt(address) && end(address)),
    await Browser.addListener('browserFinished', () => end()),
  ];
  await Browser.open({ url });
  const address = await ended;
  for (const listener of followed) void listener.remove();
  if (address) await Browser.close();
  return address;
}

/** In a browser the page stands beside the app, and tells it where it would lead. */
function askBeside(url: string, isIt: (address: string) => boolean) {
  const page = window.open(url, '_blank');
  return new Promise<string | undefined>((resolve) => {
    const end = (address?: string) => {
      removeEventListener('message', hear);
      clearInterval(looking);
      page?.close();
      resolve(address);
    };
    const hear = ({ source, data }: MessageEvent) => source === page && isIt(data) && end(data);
    const looking = setInterval(() => (!page || page.closed) && end(), 500);
    addEventListener('message', hear);
  });
}
