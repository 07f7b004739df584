import type { Fields } from './api/fields';
import type { RecordOf } from './api/layout';
import type { CashShopBuyRow, CashShopSellRow, ShopBuyRow, ShopSellRow } from './api/rows';

/** An order as its buyer reads it, in the points shop and in the store. */
export type Order = RecordOf<typeof ShopBuyRow>;
export type StoreOrder = RecordOf<typeof CashShopBuyRow>;

/** The same as the item's host reads it. */
export type Sale = RecordOf<typeof ShopSellRow>;
export type StoreSale = RecordOf<typeof CashShopSellRow>;

/** What a buyer reads of an order that is paid. */
export type Receipt = Partial<Fields<'title' | 'realnm' | 'phone' | 'zipcode' | 'address' | 'reserved' | 'pgidx' | 'pgcost' | 'spamt'>>;
