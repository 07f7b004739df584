import { localText, seoulText } from '@app/core/session/seoul-time';

const hour = 3_600_000;

/** The days, as "YYYY-MM-DD", on which something that is made now may end. */
export type DateWindow = { first: string; last: string };

/**
 * From today to the same day some months later. Whoever still writes in the last hour of a day begins with the next
 * one, and a day that is over in Seoul is no choice anywhere.
 */
export const endDateWindow = (months: number, now = Date.now(), zone?: string): DateWindow => {
  const soon = new Date(now + hour);
  const here = localText(soon.getTime(), zone ?? Intl.DateTimeFormat().resolvedOptions().timeZone);
  const seoul = seoulText(soon, 'Asia/Seoul');
  const first = (here > seoul ? here : seoul).slice(0, 10);
  return { first, last: monthsLater(first, months) };
};

/** The same day of a later month, or its last one when it is shorter. */
const monthsLater = (date: string, months: number) => {
  const [year, month, day] = date.split('-').map(Number);
  const lastDay = new Date(Date.UTC(year, month + months, 0));
  lastDay.setUTCDate(Math.min(day, lastDay.getUTCDate()));
  return lastDay.toISOString().slice(0, 10);
};
