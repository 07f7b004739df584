import { readFileSync } from 'node:fs';
import { textsOf } from './texts-of';

/** Each key, with the names of what is filled into its text. */
const keysOf = (code: string) => {
  const texts: Record<string, string> = JSON.parse(readFileSync(`src/${textsOf(code)}`, 'utf8'));
  return Object.entries(texts).map(([key, text]) => [key, ...(text.match(/{{.*?}}/g) ?? []).sort()].join(' '));
};

it.each(['en', 'es', 'ja', 'zh'])('has every text in "%s" too', (code) => {
  expect(keysOf(code)).toEqual(keysOf('ko'));
});
