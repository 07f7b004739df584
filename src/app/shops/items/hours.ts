import type { TextKey } from '@app/core/language/text-key';

const days = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as const satisfies readonly TextKey[];

/**
 * When an item of the store can be had, from Monday to Sunday: "mon:10:00-19:00,tue:x" are the hours of Monday and a
 * closed Tuesday. Days of which nothing is said are left out.
 */
export const openDays = (reserve = '') =>
  reserve.split(',').slice(0, days.length).flatMap((entry, k) => {
    const hours = entry.slice('mon:'.length);
    return hours ? [{ day: days[k], hours: hours === 'x' ? undefined : hours }] : [];
  });
