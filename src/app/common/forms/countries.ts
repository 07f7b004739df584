import { localeTag } from '@app/core/language/locale';
import type { Language } from '@app/core/param/param';
import { AppAssets } from '@app/core/static/app-assets';
import { type Country, countryList } from '@app/core/static/countries';
import type { Option } from '@app/core/ui/popup-kinds';

/** Accounts hold codes that the standard spells otherwise, and one that it lacks. */
const standardCodes: Record<string, string> = { CS: 'RS', NA2: 'NA' };
const northernCyprus: Partial<Record<Language, string>> = {
  ko: '북키프로스', ja: '北キプロス', zh: '北賽普勒斯', es: 'Chipre del Norte',
};

const [korea, ...others] = countryList;

/** Countries by their two-letter code, as people of the language call and sort them. */
export function nationalities(language: Language): readonly Option[] {
  if (language === 'en') return countryList.map((country) => option(country));
  const tag = localeTag(language);
  // The long names of Hong Kong and others are their constitutional ones; Spanish shortens to letters instead.
  const names = new Intl.DisplayNames(tag, { type: 'region', style: language === 'es' ? 'long' : 'short' });
  const named = (country: Country) => {
    const { code_str } = country;
    return option(country, code_str === 'CY2' ? northernCyprus[language] : names.of(standardCodes[code_str] ?? code_str));
  };
  const { compare } = new Intl.Collator(tag);
  return [named(korea), ...others.map(named).sort((a, b) => compare(a.name, b.name))];
}

/** The same with their dialling codes: "日本 (+81)". */
export const dialCodes = (language: Language): readonly Option[] =>
  nationalities(language).map((country) => ({ ...country, name: `${country.name} (+${codes.get(country.value)})` }));

const codes = new Map(countryList.map(({ code_str, code }) => [code_str, code]));

const option = ({ code_str, txt2 }: Country, name?: string) => ({
  value: code_str, name: name || txt2, alias: txt2, picture: `${AppAssets.countryico}${code_str}.png`,
});
