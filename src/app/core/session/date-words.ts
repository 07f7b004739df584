import { localeTag } from '../language/locale';
import type { Language } from '../param/param';
import { kept } from './kept';

/** A pattern for all languages, or one each for Korean, Chinese and Japanese, for Spanish, and for English. */
export type Wording = string | { asian: string; es: string; en: string };

export const wording = (pattern: Wording, language: Language) =>
  typeof pattern === 'string' ? pattern : pattern[language === 'es' || language === 'en' ? language : 'asian'];

const day = { year: 'numeric', month: 'short', day: 'numeric' } as const;
const time = { hour: 'numeric', minute: '2-digit' } as const;

const named: Record<string, Intl.DateTimeFormatOptions> = {
  MMM: { month: 'short' },
  Do: { day: 'numeric' },
  ddd: { weekday: 'short' },
  dddd: { weekday: 'long' },
  LT: time,
  ll: day,
  lll: { ...day, ...time },
};

/** Where the figures stand in "2024-05-01T09:00:00". */
const figures: Record<string, [number, number]> = {
  YYYY: [0, 4],
  MM: [5, 7],
  DD: [8, 10],
  HH: [11, 13],
  mm: [14, 16],
  ss: [17, 19],
};

/**
 * Writes a date in UTC: "LT" is the time of day, "ll" the date and "lll" both, as people of the language write them. One that
 * no calendar has leaves its place empty, and the page whole.
 */
export function write(date: number, pattern: string, language: Language) {
  const shown = new Date(date);
  if (Number.isNaN(shown.getTime())) return '';
  const iso = shown.toISOString();
  const text = pattern.replace(/YYYY|MMM|MM|Do|DD|dddd|ddd|HH|H|mm|ss|lll|ll|LT/g, (part) => {
    if (part === 'H') return String(Number(iso.slice(11, 13)));
    if (figures[part]) return iso.slice(...figures[part]);
    const text = formatter(part, localeTag(language)).format(date);
    if (part === 'Do' && language === 'en') return text + ordinals[plural.select(Number(text))];
    // Browsers disagree on whether Korean writes the halves of the day in Latin letters.
    return language === 'ko' ? text.replace('AM', '오전').replace('PM', '오후') : text;
  });
  // "1월 4일", but "1月4日".
  return text.replace('月 ', '月');
}

const plural = new Intl.PluralRules('en', { type: 'ordinal' });
const ordinals: Partial<Record<Intl.LDMLPluralRule, string>> = { one: 'st', two: 'nd', few: 'rd', other: 'th' };

/** What has just happened, where people don't say that it happens now. */
const justNow: Partial<Record<Language, string>> = { ko: '방금', ja: 'たった今', zh: '剛剛' };

/** "3 hours ago", "tomorrow", "now". */
export function relative(language: Language, count: number, unit: Intl.RelativeTimeFormatUnit) {
  if (unit === 'second' && !count && justNow[language]) return justNow[language];
  const text = relatives(localeTag(language)).format(count, unit);
  // "21時間前"
  return language === 'ja' ? text.replace(' ', '') : text;
}

const formatter = kept((part, tag) => new Intl.DateTimeFormat(tag, { ...named[part], timeZone: 'UTC' }));
const relatives = kept((tag) => new Intl.RelativeTimeFormat(tag, { numeric: 'auto' }));
