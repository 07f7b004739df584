import type { Challenge } from '@app/core/challenge';
import { stepsNow } from './steps';

const [free, uploaded, survivors, failed, reviewed] = [1, 2, 3, 4, 5];
const round = (tround: number, uploadflg: number) => ({ tround, tournament: { round: tround, mission: '', maxusr: 50, uploadflg } });
const now = (what: Partial<Challenge>, entered = 3) =>
  stepsNow({ tstate: 1, reviewflg: 1, timeflg: undefined, ...round(1, free), ...what }, entered).join();

it.each<[string, Partial<Challenge>, string, number?]>([
  ['it hasn’t begun', { timeflg: 1 }, ''],
  ['everybody can join', {}, 'join'],
  ['everybody is a survivor of the start', round(1, survivors), 'join'],
  ['all places are taken', {}, 'full', 50],
  ['the own entry is there', round(1, uploaded), 'own'],
  ['the own entry is reviewed', round(1, reviewed), 'review'],
  ['it is by invitation', { reviewflg: 3 }, 'invited'],
  ['it is by invitation and the own entry is there', { reviewflg: 3, ...round(1, uploaded) }, 'own,invited'],
  ['it is open although it was by invitation', { reviewflg: 3, recruitflg: 1 }, 'join'],
  ['a survivor uploads the mission', round(2, free), 'upload'],
  ['somebody watches the survivors', round(2, survivors), 'survivors'],
  ['somebody has failed to go on', round(2, failed), 'out'],
  ['people vote', { tstate: 2 }, 'vote'],
  ['votes are counted', { tstate: 3 }, 'counting'],
  ['the last round has ended', { tstate: 4 }, 'ranking'],
  ['its time is over', { timeflg: 2 }, 'ranking'],
])('offers what fits while %s', (_, what, expected, entered) => {
  expect(now(what, entered)).toBe(expected);
});

it('lets nobody join before it is known whether there is room', () => {
  expect(stepsNow({ tstate: 1, reviewflg: 1, ...round(1, free) } as Challenge, undefined)).toEqual([]);
});
