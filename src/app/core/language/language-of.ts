import type { Language } from '../param/param';

const spanish = /[ñ¿¡]|[áéíóú]|\b(?:el|los|las|que|una|para|por|del|muy|pero)\b/i;

/** In which of the interface's languages people would read a text best. Letters tell all but Spanish from English. */
export const languageOf = (text: string): Language | undefined => {
  if (/\p{Script=Hangul}/u.test(text)) return 'ko';
  if (/[\p{Script=Hiragana}\p{Script=Katakana}]/u.test(text)) return 'ja';
  if (/\p{Script=Han}/u.test(text)) return 'zh';
  if (!/\p{L}/u.test(text)) return undefined;
  return spanish.test(text) ? 'es' : 'en';
};
