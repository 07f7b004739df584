import type { ProviderToken } from '@angular/core';
import type { EventName } from '@app/common/analytics/events';
import { ShopItems, StoreItems } from '@app/common/shop-items/shop-items';
import type { HttpSendProvider } from '@app/core/api/http-send';
import type { Reply } from '@app/core/api/command';
import type { CreatedReply } from '@app/core/api/replies';
import type { RecordOf } from '@app/core/api/layout';
import type { ShopQnaRow, ShopReviewRow } from '@app/core/api/rows';
import type { TextKey } from '@app/core/language/text-key';
import { applicationState, orderState } from '@app/core/order';
import { delivered, reserved, type ShopItem } from '@app/core/shop-item';

type Question = Parameters<HttpSendProvider['send_shop_qna_create']>[0];
type NewReview = Parameters<HttpSendProvider['send_cashshop_review_create']>[0];
type Listed = [acctid: number, idx: number, page: number];
type Review = RecordOf<typeof ShopReviewRow> & { rating?: number };

/** In what a shop differs from the other one. */
export type Shop = {
  /** What links into the app call its items, and what `Openers` and `Finder` call them. */
  link: 'shop' | 'cashshop';
  thing: 'shopItem' | 'storeItem';
  items: ProviderToken<ShopItems>;
  /** The page of an item; the one that stands above the orders from which it was opened, if that is another one. */
  page: 'shop' | 'cashshop/info';
  pageAbove?: 'shop2';
  heading: TextKey;
  about: TextKey;
  place: (item: ShopItem) => TextKey;
  unit: 'SP' | '₩';
  /** The names of an item's options. */
  options: (item: ShopItem) => readonly TextKey[];
  /** Its items are paid for at the checkout. Without one, people apply for them. */
  hasCheckout: boolean;
  /** Where a host reads who has ordered an item, and what the way there is called. */
  salesPage: 'shop/buylist' | 'cashshop/buylist';
  sales: (item: ShopItem) => TextKey;
  invitation: (title: string) => { korean: string; english: string };
  counts: Record<'shared' | 'asked' | 'guestAsked' | 'guestSawHost', EventName> & { entered?: EventName };
  /** Questions about its items stand in the second log too. */
  isLogged: boolean;
  reviews: {
    /** The states of an order of which its buyer may write one, and the page on which they do. */
    after: readonly number[];
    page: 'review/create' | 'cashreview/create';
    heading: TextKey;
    words: TextKey;
    /** They come with stars, and bring their writers star pieces. */
    rated: boolean;
    list: (http: HttpSendProvider, ...where: Listed) => Promise<Review[]>;
    create: (http: HttpSendProvider, review: NewReview) => Promise<CreatedReply>;
  };
  questions: {
    list: (http: HttpSendProvider, ...where: Listed) => Promise<RecordOf<typeof ShopQnaRow>[]>;
    create: (http: HttpSendProvider, question: Question) => Promise<CreatedReply>;
    remove: (http: HttpSendProvider, acctid: number, idx: number) => Promise<Reply>;
  };
};

/** What hosts offer for star pieces. */
export const pointsShop: Shop = {
  link: 'shop',
  thing: 'shopItem',
  items: ShopItems,
  page: 'shop',
  pageAbove: 'shop2',
  heading: 'Shop_Detail',
  about: 'Shop_Comment',
  place: () => 'Shop_Location',
  unit: 'SP',
  options: () => ['Shop_Option_1', 'Shop_Option_2', 'Shop_Option_3'],
  hasCheckout: false,
  salesPage: 'shop/buylist',
  sales: () => 'Shop_Buy_List',
  invitation: (title) => ({
    korean: `젤보리아 별조각 모아 별조각센터를 방문해봐! [${title}] 구경하고 신청해봐!`,
    english: `Collect Star Pieces and Visit the Center [${title}] See more detail and apply for it.`,
  }),
  counts: {
    shared: 'click_shop_share', asked: 'added_shop_qna', guestAsked: 'need_login_shop_page_qna', guestSawHost: 'need_login_shop_page_hostinfo',
  },
  isLogged: true,
  reviews: {
    after: [applicationState.used],
    page: 'review/create',
    heading: 'Create_Review',
    words: 'Review_Comment',
    rated: false,
    list: (http, ...where) => http.send_shop_review_list(...where),
    create: (http, { rating: _, ...review }) => http.send_shop_review_create(review),
  },
  questions: {
    list: (http, ...where) => http.send_shop_qna_list(...where),
    create: (http, question) => http.send_shop_qna_create(question),
    remove: (http, ...which) => http.send_shop_qna_delete(...which),
  },
};

/** What they sell for money. */
export const store: Shop = {
  link: 'cashshop',
  thing: 'storeItem',
  items: StoreItems,
  page: 'cashshop/info',
  heading: 'Cash_Shop_Detail',
  about: 'Cash_Shop_Comment',
  place: ({ shoptype }) => (Number(shoptype) === delivered ? 'Product_Location' : 'Shop_Location'),
  unit: '₩',
  options: ({ shoptype }) =>
    Number(shoptype) === reserved ? ['Reserve_Option_1', 'Reserve_Option_2', 'Reserve_Option_3'] : ['Buy_Option_1', 'Buy_Option_2', 'Buy_Option_3'],
  hasCheckout: true,
  salesPage: 'cashshop/buylist',
  sales: ({ shoptype }) => (Number(shoptype) === reserved ? 'Cash_Shop_Reserve_List' : 'Cash_Shop_Buy_List'),
  invitation: (title) => ({ korean: `젤보리아 스토어 [${title}]을 추천해요!`, english: `Zelvoria Store [${title}] is shared to you!` }),
  counts: {
    entered: 'enter_cashshop_page', shared: 'click_cashshop_share', asked: 'added_cashshop_qna',
    guestAsked: 'need_login_cashshop_page', guestSawHost: 'need_login_cashshop_page',
  },
  isLogged: false,
  reviews: {
    after: [orderState.paid, orderState.ready, orderState.over],
    page: 'cashreview/create',
    heading: 'Cash_Shop_Review_Create',
    words: 'Cash_Review_Comment',
    rated: true,
    list: (http, ...where) => http.send_cashshop_review_list(...where),
    create: (http, review) => http.send_cashshop_review_create(review),
  },
  questions: {
    list: (http, ...where) => http.send_cashshop_qna_list(...where),
    create: (http, question) => http.send_cashshop_qna_create(question),
    remove: (http, ...which) => http.send_cashshop_qna_delete(...which),
  },
};

/** The shop to which the page of an item or of a review belongs. Those of the store begin with "cash". */
export const shopOf = (url: string) => (url.startsWith('/cash') ? store : pointsShop);
