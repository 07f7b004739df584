import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

type Texts = Record<string, string>;

const read = (path: string) => readFileSync(join(process.cwd(), path), 'utf8');
const file = (language: string) => read(`src/assets/i18n/${language}.json`);
const texts = (language: string): Texts => JSON.parse(file(language));
const placeholders = (text: string) => (text.match(/{{.*?}}/g) ?? []).sort();

const korean = texts('ko');

/** Where code names a text: the operand of the pipe, or the first argument of a call. */
const places = [
  /('[^']+'|\([^()]*\))\s*\|\s*translate\b/g,
  /\bpresentToast\w*\(([^,()]*)/g,
  /\btranslate\.(?:get|instant|stream)\(([^,()]*)/g,
];

/** The literal keys of an operand, also of `kind === 'biz' ? 'One' : 'Other'`. */
const literals = (operand: string) => [...operand.matchAll(/(?:^|[(?:])\s*'([^']+)'/g)].map(([, key]) => key);

const keysIn = (code: string) => places.flatMap((place) => [...code.matchAll(place)].flatMap(([, operand]) => literals(operand)));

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

  it('has a text for every key that the code names', () => {
    const sources = readdirSync(join(process.cwd(), 'src/app'), { recursive: true, encoding: 'utf8' }).filter(
      (name) => /\.(ts|html)$/.test(name) && !name.endsWith('.spec.ts'),
    );
    const missing = sources.flatMap((name) =>
      keysIn(read(`src/app/${name}`))
        .filter((key) => !(key in korean))
        .map((key) => `${name}: ${key}`),
    );
    expect(missing).toEqual([]);
  });
});
