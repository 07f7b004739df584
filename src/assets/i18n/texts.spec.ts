import { readFileSync } from 'node:fs';
import { join } from 'node:path';

type Texts = Record<string, string>;

const read = (path: string) => readFileSync(join(process.cwd(), path), 'utf8');
const file = (language: string) => read(`src/assets/i18n/${language}.json`);
const texts = (language: string): Texts => JSON.parse(file(language));
const placeholders = (text: string) => (text.match(/{{.*?}}/g) ?? []).sort();

const korean = texts('ko');

describe('interface texts', () => {
  it.each(['en', 'ja', 'zh', 'es'])('%s says all that Korean says, with the same values in it', (language) => {
    const own = texts(language);
    expect(Object.keys(own)).toEqual(Object.keys(korean));
    expect(Object.keys(own).filter((key) => `${placeholders(own[key])}` !== `${placeholders(korean[key])}`)).toEqual([]);
  });

  // Keys twice in a file, as a merge leaves them, show here too.
  it.each(['ko', 'en', 'ja', 'zh', 'es'])('%s has its keys sorted, one a line', (language) => {
    const keys = [...file(language).matchAll(/^ {2}"(.+?)": "/gm)].map(([, key]) => key);
    expect(keys).toEqual(Object.keys(texts(language)).sort());
  });
});
