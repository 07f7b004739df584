import type { PriceOption } from '@app/core/api/fields';
import { cutOf, optionOf, optionsOf } from './prices';

it.each([
  [7000, 10_000, 30], [800, 1000, 20], [1, 8, 87], [29, 200, 86], [2, 3, 33],
  [1000, 1000, undefined], [1200, 1000, undefined], [996, 1000, undefined], [1000, 0, undefined], [0, 1000, undefined], [1000, undefined, undefined],
])('a price of %s that was %s has come down by %s percent', (price, before, percent) => {
  expect(cutOf(price, before)).toBe(percent);
});

it('offers the options that have a key, three at most', () => {
  const options = [1, 0, 2, 3, 4].map((key): PriceOption => [key, `${key}`, 100]);
  expect(optionsOf({ priceopt: options }).map(([key]) => key)).toEqual([1, 2, 3]);
  // Hosts sort them anew, and take some away.
  expect([1, 2, 3, 7].map((key) => optionOf({ priceopt: [options[3], options[0], options[4]] }, key)?.[1])).toEqual(['1', undefined, '3', undefined]);
  // What the back end leaves empty reads like one option.
  expect([optionsOf({}), optionsOf({ priceopt: [0, '', 0] as never })]).toEqual([[], []]);
});
