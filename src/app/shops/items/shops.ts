import type { ProviderToken } from '@angular/core';
import type { EventName } from '@app/common/analytics/events';
import { ShopItems, StoreItems } from '@app/common/shop-items/shop-items';
import type { HttpSendProvider } from '@app/core/api/http-send';
import { ListRecords } from '@app/core/api/list-records';
import type { Reply } from '@app/core/api/command';
import type { CreatedReply } from '@app/core/api/replies';
import type { RowOf } from '@app/core/api/layout';
import type { ShopQnaRow } from '@app/core/api/rows';
import type { TextKey } from '@app/core/language/text-key';
import { applicationState, orderState } from '@app/core/order';
import { delivered, reserved, type ShopItem } from '@app/core/shop-item';

type Question = Parameters<HttpSendProvider['send_shop_qna_create']>[0];
type Listed = [acctid: number, idx: number, page: number];
type Review = ReturnType<typeof ListRecords.ShopReviewRow.fromJson>['lists'][number] & { rating?: number };

/** In what a shop differs from the other one where it shows an item. */
export type Shop = {
  /** What links into the app call its items. */
  link: 'shop' | 'cashshop';
  items: ProviderToken<ShopItems>;
  unit: 'SP' | '₩';
  heading: TextKey;
  about: TextKey;
  place: (item: ShopItem) => TextKey;
  /** The names of its options. */
  options: (item: ShopItem) => readonly TextKey[];
  /** The states of an order of which its buyer may write a review, and the page on which they do. */
  reviewed: readonly (number | undefined)[];
  reviewPage: 'review/create' | 'cashreview/create';
  invitation: (title: string) => { korean: string; english: string };
  counts: Record<'shared' | 'asked' | 'guestAsked' | 'guestSawHost', EventName>;
  reviews: (http: HttpSendProvider, ...where: Listed) => Promise<Review[]>;
  questions: (http: HttpSendProvider, ...where: Listed) => Promise<readonly RowOf<typeof ShopQnaRow>[]>;
  ask: (http: HttpSendProvider, question: Question) => Promise<CreatedReply>;
  unask: (http: HttpSendProvider, acctid: number, idx: number) => Promise<Reply>;
};

/** What the page of an item does first, as its `flg` says: nothing, or it opens the editor for a review or a question. */
export const [plain, reviewing, asking] = [1, 2, 3];

/** What hosts offer for star pieces. */
export const pointsShop: Shop = {
  link: 'shop',
  items: ShopItems,
  unit: 'SP',
  heading: 'Shop_Detail',
  about: 'Shop_Comment',
  place: () => 'Shop_Location',
  options: () => ['Shop_Option_1', 'Shop_Option_2', 'Shop_Option_3'],
  reviewed: [applicationState.used],
  reviewPage: 'review/create',
  invitation: (title) => ({
    korean: `젤보리아 별조각 모아 별조각센터를 방문해봐! [${title}] 구경하고 신청해봐!`,
    english: `Collect Star Pieces and Visit the Center [${title}] See more detail and apply for it.`,
  }),
  counts: {
    shared: 'click_shop_share', asked: 'added_shop_qna', guestAsked: 'need_login_shop_page_qna', guestSawHost: 'need_login_shop_page_hostinfo',
  },
  reviews: async (http, ...where) => ListRecords.ShopReviewRow.fromJson(await http.send_shop_review_list(...where)).lists,
  questions: (http, ...where) => http.send_shop_qna_list(...where),
  ask: (http, question) => http.send_shop_qna_create(question),
  unask: (http, ...which) => http.send_shop_qna_delete(...which),
};

/** What they sell for money. */
export const store: Shop = {
  link: 'cashshop',
  items: StoreItems,
  unit: '₩',
  heading: 'Cash_Shop_Detail',
  about: 'Cash_Shop_Comment',
  place: ({ shoptype }) => (Number(shoptype) === delivered ? 'Product_Location' : 'Shop_Location'),
  options: ({ shoptype }) =>
    Number(shoptype) === reserved ? ['Reserve_Option_1', 'Reserve_Option_2', 'Reserve_Option_3'] : ['Buy_Option_1', 'Buy_Option_2', 'Buy_Option_3'],
  reviewed: [orderState.paid, orderState.ready, orderState.over],
  reviewPage: 'cashreview/create',
  invitation: (title) => ({ korean: `젤보리아 스토어 [${title}]을 추천해요!`, english: `Zelvoria Store [${title}] is shared to you!` }),
  counts: {
    shared: 'click_cashshop_share', asked: 'added_cashshop_qna', guestAsked: 'need_login_cashshop_page', guestSawHost: 'need_login_cashshop_page',
  },
  reviews: async (http, ...where) => ListRecords.CashShopReviewRow.fromJson(await http.send_cashshop_review_list(...where)).lists,
  questions: (http, ...where) => http.send_cashshop_qna_list(...where),
  ask: (http, question) => http.send_cashshop_qna_create(question),
  unask: (http, ...which) => http.send_cashshop_qna_delete(...which),
};
