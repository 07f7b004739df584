import type { Language } from '../param/param';
import { relative, wording, type Wording, write } from './date-words';
import { kept } from './kept';

/**
 * Seoul's wall-clock time as the back end writes it ("2024-05-01 09:00:00"), a bare day ("2024-05-01") or an instant.
 */
export type AnyDate = string | number | Date;

/** Where and when a date is read. */
interface Here {
  now: number;
  /** This device's, unless named. */
  zone?: string;
  language: Language;
}

export interface DateStyle {
  /** The time is Seoul's and is shown in this device's; without it, and for bare days, dates are shown as given. */
  shift?: boolean;
  /** How today and the days around it are told: as time passed ("3 hours ago"), or today as the time of day only. */
  near?: 'ago' | 'time';
  pattern: Wording;
}

type Unit = 'day' | 'hour' | 'minute' | 'second';

const sizes: Record<Unit, number> = { day: 86_400_000, hour: 3_600_000, minute: 60_000, second: 1000 };
const seoul = 'Asia/Seoul';
/** Nobody changes the clocks there. */
const seoulAhead = 9 * sizes.hour;

export function formatDate(date: AnyDate, { shift, near, pattern }: DateStyle, { now, zone, language }: Here) {
  const moves = shift && !isBareDay(date);
  const instant = instantOf(date, moves ? seoul : zone);
  const shown = isReading(date) && !moves ? readingOf(date) : clockAt(instant, zone);
  const days = daysBetween(clockAt(now, zone), shown);
  if (near && days > 0 && days < 7) {
    return `${days === 1 ? relative(language, 1, 'day') : write(shown, 'dddd', language)} ${write(shown, 'LT', language)}`;
  }
  if (near === 'ago' && days > -7 && days <= 0) return ago(instant - now, days, language);
  if (near === 'time' && days === 0) return write(shown, 'LT', language);
  return write(shown, wording(pattern, language), language);
}

/**
 * Whole units from now to a date in Seoul time, negative once it has passed. A bare day lasts from midnight to midnight
 * in Seoul: while it does, nothing remains and nothing has passed.
 */
export function remaining(date: AnyDate, unit: string, { now, zone }: Omit<Here, 'language'>) {
  const size = sizes[unit as Unit];
  const start = instantOf(date, seoul);
  if (!size || Number.isNaN(start)) return 0;

  const wholeDay = isBareDay(date);
  const at = Math.min(Math.max(now, start), start + (wholeDay ? sizes.day - 1 : 0));
  const clock = wholeDay ? seoul : zone;
  if (unit === 'day') return daysBetween(clockAt(now, clock), clockAt(at, clock));
  // Hours and less are counted as they pass, also across a change of the clocks.
  // A clock shows no milliseconds.
  const offset = clockAt(now, clock) - Math.floor(now / sizes.second) * sizes.second;
  return Math.floor((at + offset) / size) - Math.floor((now + offset) / size);
}

/** The device's clock minus Seoul's, in minutes. */
export const minutesFromSeoul = (now: number, zone?: string) => (clockAt(now, zone) - clockAt(now, seoul)) / sizes.minute;

/** A time in Seoul as the back end writes it. `zone` is that of the clock on which the given time was read. */
export const seoulText = (date: AnyDate, zone?: string) => stamp(clockAt(instantOf(date, zone), seoul));
export const localText = (now: number, zone?: string) => stamp(clockAt(now, zone));

/** Whether the first of two times on the same clock is the later one. */
export const isAfter = (date: string, other: string) => readingOf(date) > readingOf(other);

const stamp = (reading: number) => write(reading, 'YYYY-MM-DD HH:mm:ss', 'ko');

/*
 * A clock's reading is kept as the milliseconds that the same reading would have in UTC: days are then counted and
 * written without any zone.
 */

const clock = kept(
  (timeZone) => new Intl.DateTimeFormat('sv-SE', { timeZone, dateStyle: 'short', timeStyle: 'medium' }),
);

/** The two clocks that every list needs are read without a format: a slow phone takes a tenth of a second to make one. */
function clockAt(instant: number, zone?: string) {
  const whole = Math.floor(instant / sizes.second) * sizes.second;
  if (!zone) return whole - new Date(instant).getTimezoneOffset() * sizes.minute;
  if (zone === seoul) return whole + seoulAhead;
  return Number.isNaN(instant) ? NaN : readingOf(clock(zone).format(instant));
}

/** A text without a zone of its own states what a clock shows. */
const isReading = (date: AnyDate): date is string => typeof date === 'string' && !/(Z|[+-]\d\d:?\d\d)$/.test(date);
const isBareDay = (date: AnyDate) => typeof date === 'string' && /^\d{4}-\d\d-\d\d$/.test(date);
const readingOf = (text: string) => Date.parse(isBareDay(text) ? text : `${text.replace(' ', 'T')}Z`);

function instantOf(date: AnyDate, zone?: string) {
  if (!isReading(date)) return new Date(date).getTime();
  const reading = readingOf(date);
  const offsetAt = (instant: number) => clockAt(instant, zone) - instant;
  return reading - offsetAt(reading - offsetAt(reading));
}

const daysBetween = (from: number, to: number) => Math.floor(to / sizes.day) - Math.floor(from / sizes.day);

function ago(distance: number, days: number, language: Language) {
  const whole = (unit: Unit) => Math.trunc(distance / sizes[unit]);
  if (whole('day')) return relative(language, days, 'day');
  if (whole('hour')) return relative(language, whole('hour'), 'hour');
  if (whole('minute')) return relative(language, whole('minute'), 'minute');
  return relative(language, 0, 'second');
}
