import { changedFields } from './changed-fields';
import { dateSet, endDateWindow } from './end-dates';

it('sends only what has changed, with whose it is', () => {
  const [owned, opening] = [{ idx: 7, acctid: 3 }, { content: 'Hello', photo: 'a.jpg', hidden: 1 }];
  expect(changedFields(owned, { ...opening, photo: '' }, opening)).toEqual({ idx: 7, acctid: 3, photo: '' });
  expect(changedFields(owned, opening, opening)).toEqual({});
  // Nobody knows whether the last try has arrived: whoever takes their words back does so for everybody.
  const risked = new Set<string>();
  changedFields(owned, { ...opening, content: 'Bye' }, opening, risked);
  expect(changedFields(owned, opening, opening, risked)).toEqual({ ...owned, content: 'Hello' });
});

describe('an end date', () => {
  it.each([
    ['2027-03-14T10:00', 1, '2027-03-14', '2027-04-14'],
    ['2027-03-14T23:30', 1, '2027-03-15', '2027-04-15'],
    ['2027-12-31T23:30', 3, '2028-01-01', '2028-04-01'],
    ['2027-01-31T10:00', 1, '2027-01-31', '2027-02-28'],
    ['2028-02-28T23:00', 3, '2028-02-29', '2028-05-29'],
  ])('written at %s may be set %s months ahead', (time, months, first, last) => {
    expect(endDateWindow(months, Date.parse(`${time}+09:00`), 'Asia/Seoul')).toEqual({ first, last });
  });

  it('isn’t over in Seoul when it is set, nor yesterday where it is set', () => {
    const firstIn = (zone: string, time: string) => endDateWindow(1, Date.parse(time), zone).first;
    expect(firstIn('America/Los_Angeles', '2027-03-14T20:00-07:00')).toBe('2027-03-15');
    expect(firstIn('Pacific/Auckland', '2027-03-15T01:00+13:00')).toBe('2027-03-15');
  });

  it.each([
    ['2026-05-04T23:10', '2026-05-05', '2026-08-05'],
    ['2026-05-30T23:00', '2026-06-01', '2026-08-01'],
    ['2026-07-31T10:00', '2026-08-01', '2026-10-01'],
    ['2028-02-29T09:00', '2028-03-01', '2028-05-01'],
    ['2026-12-30T23:30', '2027-01-01', '2027-03-01'],
    ['2026-11-30T10:00', '2026-11-30', '2027-02-28'],
  ])('of an audition posted at %s', (time, first, last) => {
    expect(dateSet(Date.parse(`${time}+09:00`), 'Asia/Seoul')).toEqual({ first, last });
  });
});
