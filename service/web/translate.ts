import type { Responder } from '../base/server';

/**
 * Stands in for the translation service: it answers in that service's form and with markup as that service writes it,
 * but only marks each text with the language asked for.
 */
export const translate: Responder = ({ method, path, json }) => {
  if (method !== 'POST' || path !== '/service/translate') return undefined;
  const { q, target } = json();
  const texts: string[] = [q].flat();
  if (![...texts, target].every((text) => typeof text === 'string')) {
    return { status: 400, json: { error: { code: 400, message: 'A request has texts (q) and a language (target).' } } };
  }
  const translations = texts.map((text) => ({ translatedText: text && `[${target}] ${quoted(text)}` }));
  return { json: { data: { translations } } };
};

const quoted = (markup: string) => markup.replace(/"/g, '&quot;').replace(/'/g, '&#39;');
