import type { Fields } from './api/fields';
import type { RecordOf } from './api/layout';
import type { CashShopBuyRow, CashShopSellRow, ShopBuyRow, ShopSellRow } from './api/rows';

/** Where an application for an item of the points shop stands. */
export const applicationState = { applied: 2, confirmed: 3, used: 4, cancelling: 5, cancelled: 6 };

/**
 * Where an order of the store stands. `ready` is a parcel that is packed or a date that is confirmed, `over` what was
 * delivered or used. A buyer who asks for the money back is `refunding`.
 */
export const orderState = {
  reserving: 2, booked: 3, paying: 4, paid: 5, ready: 6, over: 7, refunding: 8, refundRefused: 9, refunded: 10, unpaid: 11,
};

/** The `result` of an order for something that is sold out, and for what is no longer offered. */
export const noneLeft = 410;
export const notOffered = 404;

/** The `result` of a payment that nobody has made, and of one whose money goes back to the buyer. */
export const unpaid = 402;
export const moneyBack = 409;

/** An order as its buyer reads it, in the points shop and in the store. */
export type Order = RecordOf<typeof ShopBuyRow>;
export type StoreOrder = RecordOf<typeof CashShopBuyRow>;

/** The same as the item's host reads it. */
export type Sale = RecordOf<typeof ShopSellRow>;
export type StoreSale = RecordOf<typeof CashShopSellRow>;

/** What a buyer reads of an order that is paid. */
export type Receipt = Partial<Fields<'title' | 'realnm' | 'phone' | 'zipcode' | 'address' | 'reserved' | 'pgidx' | 'pgcost' | 'spamt'>>;
