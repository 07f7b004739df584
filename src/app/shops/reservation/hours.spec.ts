import { daysOf, hoursOn, isOpen } from './hours';

const week = 'mon:10:00-18:00,tue:x,wed:,thu:by phone,fri:06:00-23:00';

/** 17 May 2027 is a Monday. */
it.each([
  ['2027-05-17', true, '10 11 12 13 14 15 16 17 18'],
  ['2027-05-18', false, ''],
  ['2027-05-19', true, '8 9 10 11 12 13 14 15 16 17 18 19 20 21'],
  ['2027-05-20', true, ''],
  ['2027-05-21', true, '8 9 10 11 12 13 14 15 16 17 18 19 20 21'],
  ['2027-05-23', true, '8 9 10 11 12 13 14 15 16 17 18 19 20 21'],
])('offers on %s the hours in which the item can be had', (date, open, hours) => {
  expect([isOpen(week, date), hoursOn(week, date, [8, 21]).join(' ')]).toEqual([open, hours]);
});

it('lists the days of which a week says something', () => {
  expect(daysOf(week).map(({ day, hours }) => `${day} ${hours}`)).toEqual([
    'mon 10:00-18:00', 'tue undefined', 'thu by phone', 'fri 06:00-23:00',
  ]);
  expect(daysOf('')).toEqual([]);
});
