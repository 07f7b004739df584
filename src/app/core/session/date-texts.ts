import { inject, signal } from '@angular/core';
import { Settings } from '@app/device/settings';
import type { TextKey } from '../language/text-key';
import type { Language } from '../param/param';
import {
  type AnyDate, type DateStyle, formatDate, isAfter, localText, minutesFromSeoul, remaining, seoulText,
} from './seoul-time';

const dayAndTime = { asian: 'MMM Do(ddd) H:mm', es: 'lll', en: 'ddd, MMM Do, H:mm' };
const dayOfYear = { asian: 'MMM Do', es: 'Do MMM', en: 'MMM Do' };

/** Dates as pages tell them, by this device's clock and in the interface's language. */
export class DateTexts {
  protected readonly settings = inject(Settings);
  /** This device's clock minus Seoul's, in minutes. */
  timezone = 0;
  readonly date_locale = signal<Language>('ko');
  /** The last look at the notifications, in Seoul time. */
  date_notify = '';
  prev_chatdate = '';

  initTZ() {
    this.timezone = minutesFromSeoul(Date.now());
  }
  getTimeZoneDiffHour = () => this.timezone / 60;
  getCurrentTZ = () => Date.now() + this.timezone * 60_000;
  getCurrentDate = () => this.tell(Date.now(), { pattern: 'll' });
  getNowDate = () => localText(Date.now());
  setDateLocale = (code: Language) => this.date_locale.set(code);
  async setDateLocaleSave(code: Language) {
    this.setDateLocale(code);
    this.settings.keep('lang', code);
  }

  // A time in Seoul, told in this device's time
  getDateStringAgo = (date: AnyDate) => this.tell(date, { shift: true, near: 'ago', pattern: 'lll' });
  getDateStringAgo2 = (date: AnyDate) => this.tell(date, { shift: true, near: 'ago', pattern: dayOfYear });
  getDateStringAgo3 = (date: AnyDate) => this.tell(date, { shift: true, near: 'ago', pattern: 'll' });
  getDateStringSince2 = (date: AnyDate) => this.tell(date, { shift: true, pattern: dayAndTime });
  getDateStringSince3 = (date: AnyDate) => this.tell(date, { shift: true, pattern: 'lll' });

  // A date as it is given: a time of this device or a day of the calendar
  getDateStringWithoutTZAgo = (date: AnyDate) => this.tell(date, { near: 'ago', pattern: 'lll' });
  getDateStringWithoutTZAgo2 = (date: AnyDate) => this.tell(date, { near: 'ago', pattern: dayOfYear });
  getDateStringWithoutTZTimeline2 = (date: AnyDate) => this.tell(date, { near: 'time', pattern: dayOfYear });
  getTimeString = (date: AnyDate) => this.tell(date, { pattern: 'LT' });
  getDateStringWithoutTZDue = (date: AnyDate) => this.tell(date, { pattern: dayAndTime });
  getDateStringWithoutTZDue2 = (date: AnyDate) =>
    this.tell(date, { pattern: { asian: 'll (dddd)', es: 'll', en: 'dddd, ll' } });
  getDateStringWithoutTZDue3 = (date: AnyDate) =>
    this.tell(date, { pattern: { asian: 'MMM Do(ddd)', es: 'll', en: 'ddd, MMM Do' } });
  getDateStringWithoutTZDue4 = (date: AnyDate) =>
    this.tell(date, { pattern: { asian: 'MMM Do', es: 'll', en: 'MMM Do' } });
  getDateStringWithoutTZDatepicker = (date: AnyDate) => this.tell(date, { pattern: 'YYYY-MM-DD' });
  getDateStringWithoutTZDatepicker14 = (date: AnyDate) => this.tell(date, { pattern: 'YYYYMMDD' });

  /** `unit`: "day", "hour", "minute" or "second". */
  getRemainTimes = (date: AnyDate, unit: string) => remaining(date, unit, { now: Date.now() });
  getLeftDays = (date: AnyDate) => this.getRemainTimes(date, 'day');

  /** The age group of someone born in a year, as a translation key. */
  getAgeString(year: number): TextKey {
    const age = new Date().getFullYear() - year;
    const groups = ['child', 'teenager', 'twenties', 'thirties', 'forties'] as const;
    return groups[Math.max(0, Math.floor(age / 10))] ?? 'senior';
  }

  /** A message's day, when it isn't the day of the message before it. */
  getChatDateCheck(time: AnyDate) {
    const day = this.tell(time, { pattern: 'll' });
    if (day === this.prev_chatdate) return '';
    return (this.prev_chatdate = day);
  }
  setChatDateReset = () => void (this.prev_chatdate = '');

  /** "now" remembers this moment as the last look at the notifications. */
  setNotifyDate(date: string) {
    this.date_notify = date === 'now' ? seoulText(Date.now()) : date;
    if (date === 'now') this.settings.keep('notifydate', this.date_notify);
  }
  getNotifyCheck = (date: string) => isAfter(date, this.date_notify);

  private tell(date: AnyDate, style: DateStyle) {
    return formatDate(date, style, { now: Date.now(), language: this.date_locale() });
  }
}
