import { onPhone } from './platform';

/** Copies a text, which may still be on its way: browsers ask for that at the tap, and not later. */
export async function copyText(text: string | Promise<string>) {
  if (!onPhone()) {
    const coming = Promise.resolve(text).then((text) => new Blob([text], { type: 'text/plain' }));
    // A browser that refuses at once leaves it alone. Whoever has made the text hears of its failure.
    coming.catch(() => undefined);
    return navigator.clipboard.write([new ClipboardItem({ 'text/plain': coming })]);
  }
  const { Clipboard } = await import('@capacitor/clipboard');
  await Clipboard.write({ string: await text });
}
