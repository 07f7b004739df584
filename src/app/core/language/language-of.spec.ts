import { languageOf } from './language-of';

it.each([
  ['커튼콜 때 울었다. Again!', 'ko'],
  ['おめでとう 最高', 'ja'],
  ['新的一年，新的舞台', 'zh'],
  ['Hoy el policía nos pidió la música', 'es'],
  ['Kept acting. Sent it.', 'en'],
  ['🔥🔥 100!', undefined],
])('"%s" is read best in %s', (text, language) => expect(languageOf(text)).toBe(language));
