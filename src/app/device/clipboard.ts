import { onPhone } from './platform';

export async function copyText(text: string) {
  if (!onPhone()) return navigator.clipboard.writeText(text);
  const { Clipboard } = await import('@capacitor/clipboard');
  await Clipboard.write({ string: text });
}
