import { computed, inject, type Signal, signal, untracked } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import type { TextKey } from '@app/core/language/text-key';
import type { Live } from '@app/core/live';
import type { OneOf } from '@app/core/one-of';
import type { ShopItem } from '@app/core/shop-item';
import { shopSorts, sortable } from '@app/core/ui/popup-kinds';
import { anchored } from '@app/core/ui/popups';
import { UtilHelper } from '@app/core/ui/util-helper';

type Items = readonly Live<ShopItem>[];
type Sort = { text: TextKey; event: string; compare: (one: ShopItem, other: ShopItem) => number };

const most = (field: 'idx' | 'price' | 'viewcnt' | 'reviewcnt2' | 'qnacnt2') => (one: ShopItem, other: ShopItem) =>
  Number(other[field] ?? 0) - Number(one[field] ?? 0);
const [reviewed, asked, dear] = [most('reviewcnt2'), most('qnacnt2'), most('price')];

/** How a shop can be sorted. */
const sorts: Record<OneOf<typeof shopSorts>, Sort> = {
  [shopSorts.newest]: { text: 'Sort_Shop_New', event: 'new_product', compare: most('idx') },
  [shopSorts.cheapest]: { text: 'Sort_Shop_Low', event: 'low_price', compare: (one, other) => dear(other, one) },
  [shopSorts.dearest]: { text: 'Sort_Shop_High', event: 'high_price', compare: dear },
  [shopSorts.mostSeen]: { text: 'Sort_Shop_Hot', event: 'hot', compare: most('viewcnt') },
  [shopSorts.mostReviewed]: { text: 'Sort_Shop_Review', event: 'review', compare: (one, other) => reviewed(one, other) || asked(one, other) },
};

/** Items sorted in one of these ways. Equal ones stay as they were. */
export const sorted = (items: Items, sort: keyof typeof sorts): Items =>
  [...items].sort((one, other) => sorts[sort].compare(one(), other()));

/** Lets people choose how a shop's items are sorted, also those that come later. */
export class Sorting {
  private readonly utilHelper = inject(UtilHelper);
  private readonly analytics = inject(Analytics);
  /** The last one counts; what is equal in it stands as the one before has left it. */
  private readonly chosen = signal<readonly (keyof typeof sorts)[]>([]);
  private readonly last = computed(() => this.chosen().at(-1) ?? shopSorts.newest);
  readonly text = computed(() => sorts[this.last()].text);
  /** Not as people find the shop at first. */
  readonly isOther = computed(() => this.last() !== shopSorts.newest);
  readonly items = computed(() => {
    const [items, chosen] = [this.received(), this.chosen()];
    // An item that is looked at meanwhile doesn't move.
    return untracked(() => chosen.reduce(sorted, items));
  });

  constructor(private readonly shop: OneOf<typeof sortable>, private readonly received: Signal<Items>) {}

  async choose(event: Event) {
    const choice = await this.utilHelper.openPopup('sort', { flag: this.shop, chosen: this.last() }, anchored(event));
    if (!choice) return;
    this.chosen.update((before) => [...before.filter((sort) => sort !== choice.flag), choice.flag]);
    this.analytics.count('click_shop_filter', { sort: sorts[choice.flag].event });
  }
}
