import { localText, seoulText } from '@app/core/session/seoul-time';

const hour = 3_600_000;

/** The days, as "YYYY-MM-DD", on which something that is made now may end. */
export type DateWindow = { first: string; last: string };

/**
 * From today to the same day some months later. Whoever still writes in the last hour of a day begins with the next
 * one, and a day that is over in Seoul is no choice anywhere.
 */
export const endDateWindow = (months: number, now = Date.now(), zone?: string): DateWindow => {
  const first = dayAt(now + hour, zone);
  return { first, last: monthsLater(first, months) };
};

/**
 * The same for new auditions and the store's orders, three months from now on. Every month has 30 days there, February
 * has 28: what is written later begins with the next month.
 */
export const dateSet = (now = Date.now(), zone?: string): DateWindow => {
  const soon = dayAt(now + hour, zone);
  const [, month, day] = soon.split('-').map(Number);
  const first = day > (month === 2 ? 28 : 30) ? monthsLater(`${soon.slice(0, 8)}01`, 1) : soon;
  return { first, last: monthsLater(dayAt(now, zone).slice(0, 8) + first.slice(8), 3) };
};

const dayAt = (time: number, zone?: string) => {
  const [here, seoul] = [localText(time, zone), seoulText(time)];
  return (here > seoul ? here : seoul).slice(0, 10);
};

/** The same day of a later month, or its last one when it is shorter. */
const monthsLater = (date: string, months: number) => {
  const [year, month, day] = date.split('-').map(Number);
  const lastDay = new Date(Date.UTC(year, month + months, 0));
  lastDay.setUTCDate(Math.min(day, lastDay.getUTCDate()));
  return lastDay.toISOString().slice(0, 10);
};
