import { pulled } from './trim';

const limits = { shortest: 5, longest: 60, duration: 100 };

it.each([
  ['stays in the video', { start: 0, end: 30 }, { start: -3 }, { start: 0, end: 30 }],
  ['takes the end along when the clip would get too long', { start: 30, end: 80 }, { start: 10 }, { start: 10, end: 70 }],
  ['takes the end along when the clip would get too short', { start: 0, end: 30 }, { start: 28 }, { start: 28, end: 33 }],
  ['leaves room for the shortest clip', { start: 0, end: 30 }, { start: 99 }, { start: 95, end: 100 }],
  ['takes the start along when the clip would get too long', { start: 0, end: 60 }, { end: 90 }, { start: 30, end: 90 }],
  ['takes the start along when the clip would get too short', { start: 20, end: 60 }, { end: 22 }, { start: 17, end: 22 }],
  ['begins no earlier than the video', { start: 20, end: 60 }, { end: 1 }, { start: 0, end: 5 }],
])('an end that is pulled %s', (_, trim, pull, expected) => {
  expect(pulled(trim, pull, limits)).toEqual(expected);
});
