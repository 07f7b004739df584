import type { Loose } from '../../loose';
import type { Added, From, FromPage } from './from';

/** An item of either shop. */
type Item = { idx: number } & Loose;
const item: Item = { idx: 0 };

export interface OneItem extends FromPage {
  data: Item;
  flg: number;
}
export const noItem: OneItem = { data: item, prev_page: '', flg: 0 };

/** Who has ordered an item, for its host. */
export interface ItemOrders extends Partial<From> {
  shopdata: Item;
}
export const noOrders: ItemOrders = { shopdata: item, prev: '' };

export interface OwnOrders extends Partial<FromPage> {
  /** The item from which the orders were opened. */
  data?: Item;
  flg?: number;
}
export const ownOrders: OwnOrders = { flg: 0, prev_page: '' };

export interface NewReview extends Partial<From> {
  data: Item;
  add_callback?: Added;
}
export const newReview: NewReview = { data: item, prev: '' };

export interface Payment extends Partial<From> {
  shopdata: Item;
  optprice: number;
  optpriceidx: number;
  optnm: string;
}
export const noPayment: Payment = { shopdata: item, optprice: 0, optpriceidx: 0, optnm: '', prev: '' };

export interface Gifts extends Partial<FromPage> {
  data: readonly Loose[];
}
export const noGifts: Gifts = { data: [] };
