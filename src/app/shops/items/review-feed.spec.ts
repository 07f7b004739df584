import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { StoreItems } from '@app/common/shop-items/shop-items';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { ShopItem } from '@app/core/shop-item';
import { ReviewFeed } from './review-feed';
import { store } from './shops';

const [me, blocked, ann] = [1, 2, 3];
const row = (idx: number, rating: number, acctid = ann) => ({ idx, acctid, rating });

it('counts the stars of all reviews that have come, and shows none of blocked people', async () => {
  const list = vi.fn(async (_: number, __: number, page: number) =>
    page ? [row(20, 1)] : Array.from({ length: 15 }, (_, k) => row(k + 1, k < 14 ? 4 : 0, k ? ann : blocked)));
  TestBed.configureTestingModule({ providers: [{ provide: HttpSendProvider, useValue: { send_cashshop_review_list: list } }] });
  const session = TestBed.inject(DatahelperProvider);
  session.setMyAcctId(me);
  session.addAcctBlock(blocked, 'bo');
  const item = signal({ idx: 7, rating: 2.5 } as ShopItem);
  const feed = TestBed.runInInjectionContext(() => new ReviewFeed(item, store));
  expect(feed.rating()).toBe(2.5);

  await feed.more();
  expect([feed.rows().length, feed.rating(), feed.state()]).toEqual([14, 56 / 15, 'idle']);
  await feed.more();
  expect([feed.rows().length, feed.rating(), feed.state(), list.mock.lastCall]).toEqual([15, 57 / 16, 'ended', [me, 7, 15]]);

  list.mockResolvedValue([row(21, 5), row(20, 4), row(19, 0)]);
  TestBed.inject(StoreItems).reviewed.next(7);
  await vi.waitFor(() => expect(feed.rating()).toBe(3));
  expect(feed.rows().length).toBe(3);
});
