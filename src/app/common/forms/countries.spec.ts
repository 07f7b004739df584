import type { Language } from '@app/core/param/param';
import { dialCodes, nationalities } from './countries';

const named = (language: Language, value: string) => nationalities(language).find((country) => country.value === value)?.name;

it.each<[Language, string, string]>([
  ['ko', 'HK', '홍콩'],
  ['ja', 'JP', '日本'],
  ['zh', 'TW', '台灣'],
  ['zh', 'HK', '香港'],
  ['es', 'MX', 'México'],
  ['es', 'US', 'Estados Unidos'],
  ['en', 'KR', 'Republic of Korea'],
  ['ja', 'CS', 'セルビア'],
  ['ko', 'CY2', '북키프로스'],
])('in %s the country %s is %s', (language, code, name) => expect(named(language, code)).toBe(name));

it('lists Korea first and the others in the order of the language, each with its dialling code', () => {
  const names = dialCodes('es').map(({ name }) => name);
  expect(names.slice(0, 3)).toEqual(['Corea del Sur (+82)', 'Afganistán (+93)', 'Albania (+355)']);
  expect(names).toHaveLength(nationalities('en').length);
});
