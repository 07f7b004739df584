import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Live } from '@app/core/live';
import type { ShopItem } from '@app/core/shop-item';
import { shopSorts, sortable } from '@app/core/ui/popup-kinds';
import { UtilHelper } from '@app/core/ui/util-helper';
import { sorted, Sorting } from './sorting';

const item = (idx: number, price: number, reviewcnt2?: number, qnacnt2?: number, viewcnt?: number) =>
  signal({ idx, price, reviewcnt2, qnacnt2, viewcnt } as ShopItem);

it.each([
  ['newest', [4, 3, 2, 1]],
  ['cheapest', [3, 2, 1, 4]],
  ['dearest', [4, 2, 1, 3]],
  ['mostSeen', [1, 2, 4, 3]],
  ['mostReviewed', [1, 4, 2, 3]],
] as const)('sorts a shop by the %s; items that are equal by it keep their places', (sort, expected) => {
  const items = [item(2, 500, 3, 1, 7), item(1, 500, 3, 4, 9), item(4, 900, 3, 2), item(3, 90)];
  expect(sorted(items, shopSorts[sort]).map((one) => one().idx)).toEqual(expected);
});

it('sorts what comes after the choice too; who looks at an item moves nothing', async () => {
  const openPopup = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: UtilHelper, useValue: { openPopup } }] });
  const received = signal<readonly Live<ShopItem>[]>([]);
  const sorting = TestBed.runInInjectionContext(() => new Sorting(sortable.pointsShop, received));
  const shown = () => sorting.items().map((one) => one().idx);
  const choose = (flag: number) => {
    openPopup.mockResolvedValueOnce({ flag });
    return sorting.choose(new Event('click'));
  };
  await choose(shopSorts.mostSeen);
  const items = [item(1, 500, 0, 0, 1), item(2, 500, 0, 0, 9), item(3, 90, 0, 0, 5)];
  received.set(items);
  expect(shown()).toEqual([2, 3, 1]);
  items[0].update((now) => ({ ...now, viewcnt: 20 }));
  expect(shown()).toEqual([2, 3, 1]);
  received.set([...items]);
  expect(shown()).toEqual([1, 2, 3]);
  await choose(shopSorts.cheapest);
  expect(shown()).toEqual([3, 1, 2]);
});
