import { largest, moved, within, zoomed } from './area';

const photo = { width: 3000, height: 2000 };

it.each([
  [1, { left: 500, top: 0, width: 2000, height: 2000 }],
  [10 / 14, { left: 785.7, top: 0, width: 1428.6, height: 2000 }],
  [4, { left: 0, top: 625, width: 3000, height: 750 }],
])('begins with as much of the photo as the ratio %d allows', (ratio, expected) => {
  const area = largest(photo, ratio);
  for (const [side, length] of Object.entries(expected)) expect(area[side as keyof typeof area]).toBeCloseTo(length, 1);
});

it('zooms around the fingers: the point between them stays where it is', () => {
  const at = { x: 0.25, y: 0.75 };
  const before = largest(photo, 1);
  const after = zoomed(before, photo, 2, at);
  expect(after.width).toBe(1000);
  expect(after.left + at.x * after.width).toBe(before.left + at.x * before.width);
  expect(after.top + at.y * after.height).toBe(before.top + at.y * before.height);
});

it('keeps a video in its frame, however far it is pushed or shrunk', () => {
  const square = largest(photo, 1);
  expect(within(moved(square, { x: 3, y: 3 }), photo)).toEqual({ ...square, left: 0, top: 0 });
  expect(within(moved(square, { x: -3, y: 0 }), photo)).toEqual({ ...square, left: 1000 });
  expect(within(zoomed(square, photo, 0.5), photo)).toMatchObject({ width: 2000, height: 2000, top: 0 });
});
