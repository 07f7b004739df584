import { computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { faces, pictures } from '@app/common/records/pictures';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { ItemReview, ShopItem } from '@app/core/shop-item';
import type { Shop } from './shops';

/** The reviews of an item, and what their stars come to. */
export class ReviewFeed extends OffsetFeed<ItemReview> {
  /** The stars of all that have come, also of people who aren't shown. */
  private readonly given;
  readonly rating;

  constructor(item: Live<ShopItem>, shop: Shop) {
    const http = inject(HttpSendProvider);
    const { getMyAcctId, getAcctBlock } = inject(DatahelperProvider);
    const given = signal<readonly number[]>([]);
    super({
      load: async (offset) => {
        const rows = await shop.reviews.list(http, getMyAcctId(), item().idx, offset);
        given.update((before) => [...(offset ? before : []), ...rows.map(({ rating }) => Number(rating) || 0)]);
        return rows.map((row) => ({ ...row, ...pictures(row.photo, 'post'), avatar: faces(row.avatar) }));
      },
      key: ({ idx }) => idx,
      keep: ({ acctid }) => !getAcctBlock().includes(Number(acctid)),
    });
    inject(shop.items).reviewed.pipe(takeUntilDestroyed()).subscribe((idx) => idx === item().idx && this.restart());
    this.given = given;
    this.rating = computed(() => averageOf(this.given()) || Number(item().rating) || 0);
  }
}

const averageOf = (ratings: readonly number[]) => ratings.reduce((sum, one) => sum + one, 0) / (ratings.length || 1);
