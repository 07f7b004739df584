import { signal } from '@angular/core';
import type { Live } from '../../live';
import type { LedgerEntry } from '../../mail';
import type { OneOf } from '../../one-of';
import type { ShopItem } from '../../shop-item';
import type { From, FromPage } from './from';

const item = signal({ idx: 0 } as ShopItem);

/** Why the page of an item is opened. It comes with the editor for a review or a question. */
export const openedFor = { reading: 1, reviewing: 2, asking: 3 } as const;

export interface OneItem extends FromPage {
  data: Live<ShopItem>;
  flg: OneOf<typeof openedFor> | 0;
  /** The key of the option that is chosen already. */
  option?: number;
  /** What is looked for there. */
  part?: 'questions';
}
export const noItem: OneItem = { data: item, prev_page: '', flg: 0 };

/** Who has ordered an item, for its host. */
export interface ItemOrders extends Partial<From> {
  shopdata: Live<ShopItem>;
}
export const noOrders: ItemOrders = { shopdata: item, prev: '' };

export interface OwnOrders extends Partial<FromPage> {
  /** The item from which the orders were opened. */
  data?: Live<ShopItem>;
}
export const ownOrders: OwnOrders = { prev_page: '' };

export interface NewReview extends Partial<From> {
  data: Live<ShopItem>;
}
export const newReview: NewReview = { data: item, prev: '' };

export interface Payment extends Partial<From> {
  shopdata: Live<ShopItem>;
  optprice: number;
  /** The key of the chosen option. */
  optpriceidx: number;
  optnm: string;
  /** What is known of the buyer already. */
  realnm?: string;
  phone?: string;
  reserved?: string;
}
export const noPayment: Payment = { shopdata: item, optprice: 0, optpriceidx: 0, optnm: '', prev: '' };

export interface Gifts extends Partial<FromPage> {
  data: readonly LedgerEntry[];
}
export const noGifts: Gifts = { data: [] };
