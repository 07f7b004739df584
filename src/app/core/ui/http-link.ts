import { openOutside } from '@app/device/browser';

const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };
const escaped = (text: string) => text.replace(/[&<>"']/g, (sign) => escapes[sign]);

/** The markup of a talk message: its text, with every word that begins like a web address as a link on its own line. */
export const httpLink = (text: string) =>
  text
    .replaceAll('\n', ' \n ')
    .split(' ')
    .map((piece) => {
      const word = escaped(piece);
      return piece.startsWith('http') ? `\n    <a class='txt-blue' href='${word}'>${word}</a>` : word;
    })
    .join(' ');

/** Links in people's texts open outside the web view; a word that only begins like an address leads nowhere. */
export function openLinksOutside() {
  document.addEventListener('click', (event) => {
    const link = event.target instanceof Element && event.target.closest('a.txt-blue, .markup a');
    if (!link) return;
    event.preventDefault();
    const address = link.getAttribute('href') ?? '';
    if (/^https?:\/\/./i.test(address) && isAddress(address)) openOutside(address);
  });
}

function isAddress(text: string) {
  try {
    return Boolean(new URL(text));
  } catch {
    return false;
  }
}
