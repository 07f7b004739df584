/** From the first hour to the last one. */
export type Hours = readonly [first: number, last: number];

/**
 * What an item's week says of a day, which is a text "YYYY-MM-DD": in "mon:10:00-19:00,tue:x" Monday has hours and
 * Tuesday is closed. Of other days it says nothing.
 */
const entryOf = (reserve: string, date: string) => {
  const weekday = new Date(date).getUTCDay();
  return reserve.split(',')[(weekday + 6) % 7]?.slice('mon:'.length) ?? '';
};

export const isOpen = (reserve: string, date: string) => entryOf(reserve, date) !== 'x';

/** The hours to choose from on a day: of those on offer, the ones in which the item can be had. */
export const hoursOn = (reserve: string, date: string, [first, last]: Hours) => {
  const entry = entryOf(reserve, date);
  const [opens, closes] = entry ? [entry.slice(0, 2), entry.slice(6, 8)].map(Number) : [first, last];
  return Array.from({ length: last - first + 1 }, (_, k) => first + k).filter((hour) => hour >= opens && hour <= closes);
};

export const asTime = (hour: number) => `${String(hour).padStart(2, '0')}:00`;
