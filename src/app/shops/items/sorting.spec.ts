import { signal } from '@angular/core';
import type { ShopItem } from '@app/core/shop-item';
import { sorted } from './sorting';

const item = (idx: number, price: number, reviewcnt2?: number, qnacnt2?: number, viewcnt?: number) =>
  signal({ idx, price, reviewcnt2, qnacnt2, viewcnt } as ShopItem);

it.each([
  [1, [4, 3, 2, 1]],
  [2, [3, 2, 1, 4]],
  [3, [4, 2, 1, 3]],
  [4, [1, 2, 4, 3]],
  [5, [1, 4, 2, 3]],
] as const)('sorts a shop by order %i; items that are equal in it keep their places', (order, expected) => {
  const items = [item(2, 500, 3, 1, 7), item(1, 500, 3, 4, 9), item(4, 900, 3, 2), item(3, 90)];
  expect(sorted(items, order).map((one) => one().idx)).toEqual(expected);
});
