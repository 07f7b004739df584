import { type DateStyle, formatDate, isAfter, minutesFromSeoul, remaining, seoulText } from './seoul-time';

const seoul = 'Asia/Seoul';
const newYork = 'America/New_York';
const at = (text: string) => Date.parse(text);
/** Browsers differ in the kind of blank before "AM". */
const plain = (text: string) => text.replaceAll(/\s/gu, ' ');

describe('formatDate', () => {
  const now = at('2024-05-15T03:00:00Z'); // noon in Seoul, 23:00 of the day before in New York
  const ago: DateStyle = { shift: true, near: 'ago', pattern: 'lll' };

  it.each([
    [seoul, '2024-05-15 11:59:30', 'now'],
    [seoul, '2024-05-15 09:00:00', '3 hours ago'],
    [seoul, '2024-05-14 10:00:00', 'yesterday'],
    [seoul, '2024-05-09 12:00:00', '6 days ago'],
    [seoul, '2024-05-08 12:00:00', 'May 8, 2024, 12:00 PM'],
    [seoul, '2024-05-16 09:00:00', 'tomorrow 9:00 AM'],
    [seoul, '2024-05-18 09:00:00', 'Saturday 9:00 AM'],
    ['UTC', '2024-05-01 09:00:00', 'May 1, 2024, 12:00 AM'],
    ['Asia/Kolkata', '2024-05-01 09:00:00', 'May 1, 2024, 5:30 AM'],
    // One hour more or less from Seoul, by the date's own season
    [newYork, '2024-03-10 15:59:00', 'Mar 10, 2024, 1:59 AM'],
    [newYork, '2024-03-10 16:00:00', 'Mar 10, 2024, 3:00 AM'],
    [seoul, 'soon', ''],
  ])('tells Seoul time in %s: %s', (zone, date, told) => {
    expect(plain(formatDate(date, ago, { now, zone, language: 'en' }))).toBe(told);
  });

  it.each([
    [{ pattern: 'YYYY-MM-DD HH:mm:ss' }, '2024-05-01 09:05:07', '2024-05-01 09:05:07'],
    [{ pattern: 'MMM Do' }, '2024-05-22', 'May 22nd'],
    // Midnight doesn't exist on the day on which Chile's clocks go forward
    [{ pattern: 'YYYY-MM-DD' }, '2024-09-08', '2024-09-08'],
    [{ shift: true, pattern: 'YYYY-MM-DD' }, '2024-05-01', '2024-05-01'],
    [{ near: 'time', pattern: 'MMM Do' }, now, '11:00 PM'],
    [{ near: 'time', pattern: 'MMM Do' }, '2024-05-13 23:30:00', 'May 13th'],
    // The last millisecond that a date can have lies behind it on this clock, and the next has none
    [{ near: 'ago', pattern: 'll' }, -8.64e15, ''],
    [{ near: 'ago', pattern: 'll' }, 1e17, ''],
  ] as [DateStyle, string | number, string][])('tells a date as it is given: %o %s', (style, date, told) => {
    expect(plain(formatDate(date, style, { now, zone: 'America/Santiago', language: 'en' }))).toBe(told);
  });

  it.each([
    ['ko', '5월 1일(수) 15:05', '2024년 5월 1일 오후 3:05'],
    ['ja', '5月1日(水) 15:05', '2024年5月1日 15:05'],
    ['zh', '5月1日(週三) 15:05', '2024年5月1日 下午3:05'],
    ['es', '1 may 2024, 15:05', '1 may 2024, 15:05'],
    ['en', 'Wed, May 1st, 15:05', 'May 1, 2024, 3:05 PM'],
  ] as const)('speaks %s', (language, due, full) => {
    const pattern = { asian: 'MMM Do(ddd) H:mm', es: 'lll', en: 'ddd, MMM Do, H:mm' };
    const told = (pattern: DateStyle['pattern']) =>
      plain(formatDate('2024-05-01 15:05:00', { pattern }, { now, zone: seoul, language }));
    expect([told(pattern), told('lll')]).toEqual([due, full]);
  });

  it.each([
    ['ko', '방금', '3시간 전', '어제'],
    ['ja', 'たった今', '3時間前', '昨日'],
    ['zh', '剛剛', '3 小時前', '昨天'],
    ['es', 'ahora', 'hace 3 horas', 'ayer'],
  ] as const)('says in %s how long ago something was', (language, ...told) => {
    const dates = ['2024-05-15 11:59:30', '2024-05-15 09:00:00', '2024-05-14 10:00:00'];
    expect(dates.map((date) => plain(formatDate(date, ago, { now, zone: seoul, language })))).toEqual(told);
  });
});

describe('remaining', () => {
  it.each([
    ['counts calendar days', seoul, '2024-05-15T14:50:00Z', '2024-05-16 00:10:00', 'day', 1],
    ['counts them on the device', 'UTC', '2024-05-15T14:50:00Z', '2024-05-16 00:10:00', 'day', 0],
    ['cuts both times down to the unit', seoul, '2024-05-15T03:59:59Z', '2024-05-15 13:00:00', 'minute', 1],
    ['counts real seconds when the clocks change', newYork, '2024-03-10T06:59:00Z', '2024-03-10 16:01:00', 'second', 120],
    ['counts whole hours between two seconds too', seoul, '2024-05-15T03:00:00.500Z', '2024-05-15 15:00:00', 'hour', 3],
    ['knows no other unit', seoul, '2024-05-15T03:00:00Z', '2024-05-16', 'month', 0],
    ['takes a missing date for now', seoul, '2024-05-15T03:00:00Z', '', 'second', 0],
    // A bare day lasts until midnight in Seoul, wherever the phone is
    ['the day before', newYork, '2024-05-14T14:59:59Z', '2024-05-15', 'day', 1],
    ['its first second', newYork, '2024-05-14T15:00:00Z', '2024-05-15', 'day', 0],
    ['its last second', newYork, '2024-05-15T14:59:59Z', '2024-05-15', 'day', 0],
    ['over', newYork, '2024-05-15T15:00:00Z', '2024-05-15', 'day', -1],
    ['not begun', 'UTC', '2024-05-14T14:59:50Z', '2024-05-15', 'second', 10],
    ['in its last second', 'UTC', '2024-05-15T14:59:59Z', '2024-05-15', 'second', 0],
    ['just over', 'UTC', '2024-05-15T15:00:00Z', '2024-05-15', 'second', -1],
  ])('%s (%s)', (_, zone, now, date, unit, left) => {
    expect(remaining(date, unit, { now: at(now), zone })).toBe(left);
  });
});

it.each([
  [seoul, '2024-05-15T03:00:00Z', 0],
  ['UTC', '2024-05-15T03:00:00Z', -540],
  ['Asia/Kolkata', '2024-05-15T03:00:00Z', -210],
  [newYork, '2024-01-15T03:00:00Z', -840],
  [newYork, '2024-07-15T03:00:00Z', -780],
])('the clock of %s is %s minutes from Seoul', (zone, now, minutes) => {
  expect(minutesFromSeoul(at(now), zone)).toBe(minutes);
});

it('compares a time read on this device with one in Seoul', () => {
  const seen = seoulText('2024-05-14 23:00:00', newYork);
  expect(seen).toBe('2024-05-15 12:00:00');
  expect([isAfter('2024-05-15 12:00:01', seen), isAfter('2024-05-15 11:59:59', seen), isAfter(seen, '')]).toEqual([
    true, false, false,
  ]);
});
