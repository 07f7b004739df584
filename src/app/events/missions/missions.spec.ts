import { announced, controlOf, currentOf, exists, type Level, reported } from './levels';
import { pointsOf, type Progress, taskState } from './tasks';

const row = (eventid: number, progresscnt: number, endcnt: number): Progress => ({ eventid, type: 10, progresscnt, endcnt });

it('turns what was done into percents and points', () => {
  const progress = [row(1, 1, 1), row(2, 2, 3), row(5, 12, 10), row(9, 1, 1), row(0, 4, 4), row(3, 1, 0)];
  const states = ['1', '2', '5', '4', '3', ''].map((eventid) => taskState(eventid, progress));
  expect(states.map(({ percent, done }) => `${percent}${done ? '!' : ''}`)).toEqual(['100!', '67', '100!', '0', '0', '0']);
  // Those that the app's list doesn't know count too.
  expect(pointsOf(progress)).toBe(4);
});

const level = (changes: Partial<Level>): Level => ({ goal: 5, maxcount: 100, curcount: 0, state: 0, ...changes });

it.each<[points: number, level: Partial<Level>, place: number, control: string]>([
  [3, {}, 0, '60 Mission_Process asks'],
  [0, {}, 2, '0 Mission_Process asks'],
  [5, { curcount: 100 }, 0, 'Mission_Reward_Select asks lit'],
  [5, { curcount: 101 }, 0, 'Mission_Reward_Select asks'],
  [0, { goal: 0, maxcount: 0 }, 0, 'Mission_Reward_Select asks lit'],
  [5, { state: 3 }, 0, 'Mission_Reward_Selected_Done'],
  [5, { state: 2 }, 1, 'Mission_Reward_Ing'],
  [5, { state: 3 }, 2, 'Mission_Reward_Done'],
])('with %i points, a level like %o at place %i says "%s"', (points, changes, place, control) => {
  const { percent, text, asks, lit } = controlOf(level(changes), place, points);
  expect([percent, text, asks && 'asks', lit && 'lit'].filter((word) => word !== undefined && word !== false).join(' ')).toBe(control);
});

it('begins with the campaign’s levels, and follows what the back end says more', () => {
  const levels = announced({ goalcount: 3, goalcount2: 4, maxcount: 100 });
  expect(levels.map(exists)).toEqual([true, false, false]);
  const later = reported(levels, { state: [2, '0'], curcount: ['7', 3, 1], maxcount: [0, 50], goalcount: [] });
  expect(later).toEqual([
    { goal: 3, maxcount: 100, curcount: 7, state: 2 }, { goal: 4, maxcount: 50, curcount: 3, state: 0 },
    { goal: 0, maxcount: 0, curcount: 1, state: 0 },
  ]);
  expect(reported(later, {})).toEqual(later);
});

it.each([[[0, 0, 0], 0], [[2, 0, 0], 1], [[2, 3, 0], 2], [[3, 3, 3], 2], [[0, 2, 0], 0]])(
  'counts the requests of the next level when the states are %s',
  (states, place) => {
    const [first, second, third] = states.map((state) => level({ state }));
    expect(currentOf([first, second, third])).toBe(place);
    expect(currentOf([first, second, level({ goal: 0 })])).toBe(place === 2 ? undefined : place);
  },
);
