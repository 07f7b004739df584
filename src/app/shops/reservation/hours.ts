import type { TextKey } from '@app/core/language/text-key';

/** From the first hour to the last one. */
export type Hours = readonly [first: number, last: number];

const days = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as const satisfies readonly TextKey[];
const closed = 'x';

/**
 * What an item's week says of each day, from Monday on: in "mon:10:00-19:00,tue:x" Monday has hours and Tuesday is
 * closed. Of other days it says nothing.
 */
const weekOf = (reserve: string) => reserve.split(',').map((entry) => entry.slice('mon:'.length));

/** The days of which it says something, with their hours unless they are closed. */
export const daysOf = (reserve: string) => {
  const week = weekOf(reserve);
  return days.flatMap((day, k) => (week[k] ? [{ day, hours: week[k] === closed ? undefined : week[k] }] : []));
};

/** The same for a day "YYYY-MM-DD". */
const entryOf = (reserve: string, date: string) => weekOf(reserve)[(new Date(date).getUTCDay() + 6) % 7] ?? '';

export const isOpen = (reserve: string, date: string) => entryOf(reserve, date) !== closed;

/** The hours to choose from on a day: of those on offer, the ones in which the item can be had. */
export const hoursOn = (reserve: string, date: string, [first, last]: Hours) => {
  const entry = entryOf(reserve, date);
  const [opens, closes] = entry ? [entry.slice(0, 2), entry.slice(6, 8)].map(Number) : [first, last];
  return Array.from({ length: last - first + 1 }, (_, k) => first + k).filter((hour) => hour >= opens && hour <= closes);
};

export const asTime = (hour: number) => `${String(hour).padStart(2, '0')}:00`;
