import type { Fields } from './api/fields';
import type { RecordOf } from './api/layout';
import type { CashShopBuyRow, CashShopSellRow, ShopBuyRow, ShopSellRow } from './api/rows';
import type { Pictures } from './pictures';

type Shown = Pictures & {
  /** When it last changed, in words. */
  updatedate?: string;
};
type Parcel = Partial<Fields<'shoptype'>> & {
  /** The number of its parcel, and the name of who carries it. */
  shipnumA?: string;
  shipnumB?: string;
};

/** An order as its buyer reads it, in the points shop and in the store, with pictures of the item. */
export type Order = RecordOf<typeof ShopBuyRow> & Shown;
export type StoreOrder = RecordOf<typeof CashShopBuyRow> & Shown & Parcel;

/** The same as the item's host reads it, with pictures of the buyer. */
export type Sale = RecordOf<typeof ShopSellRow> & Shown;
export type StoreSale = RecordOf<typeof CashShopSellRow> & Shown & Parcel;

/** What a buyer reads of an order that is paid. */
export type Receipt = Partial<Fields<'title' | 'realnm' | 'phone' | 'zipcode' | 'address' | 'reserved' | 'pgidx' | 'pgcost' | 'spamt'>>;
