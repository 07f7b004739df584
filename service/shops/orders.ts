import type { PriceOption } from '@app/core/api/fields';
import { applicationState, orderState } from '@app/core/order';
import { type Db, type Sql, sql } from '../base/database';
import { seoul } from '../base/seoul';
import { notify } from '../inbox/notify';
import { move } from '../inbox/star-pieces';
import { member, sender } from '../people/people';
import type { Service } from '../topic';
import { type Item, itemOf, type Shop } from './items';

/** An order of either shop, with what its people see of the item and the buyer. */
export type Order = {
  buyidx: number;
  place: Shop;
  shopid: number;
  hostid: number;
  title: string;
  mainimg: string;
  /** Who buys. */
  acctid: number;
  orderstate: number;
  /** The option as it was when it was ordered. */
  priceopt: PriceOption;
  /** The store's only: the star pieces that take something off the price, and what is left to pay in won. */
  spamt: number;
  pgcost: number;
  /** Its number at the payment gateway. */
  pgidx: string;
  realnm: string;
  phone: string;
  shipnum: string;
  reserved: string;
};

/** The states of the store in which nobody has paid yet. */
const unpaid = [orderState.paying, orderState.unpaid];

export const orderTables = `
  create table shoporder (
    buyidx integer primary key autoincrement,
    place text not null check (place in ('shop', 'cashshop')),
    shopid integer not null,
    acctid integer not null,
    orderstate integer not null,
    priceopt text not null,
    createddate text not null,
    updateddate text not null,

    realnm text not null default '',
    phone text not null default '',
    zipcode text not null default '',
    address text not null default '',
    reserved text not null default '',
    shipnum text not null default '',
    spamt integer not null default 0,
    pgcost integer not null default 0,
    pgidx text not null default '',
    pginfo text not null default '',
    log text not null default '',
    refundcmt text not null default ''
  );
  create index shoporder_item on shoporder (shopid);
  create index shoporder_buyer on shoporder (acctid);
  -- What counts for a host: applications that stand, and all that was paid for.
  create view sale as select * from shoporder
    where (place = 'shop' and orderstate <> ${applicationState.cancelled}) or (place = 'cashshop' and orderstate not in (${unpaid.join()}));
  -- What was not given back.
  create view sold as select * from sale where place = 'shop' or orderstate <> ${orderState.refunded};
`;

/** Orders, those that changed last first. */
const ordersWhere = (db: Db, which: Sql) =>
  db
    .all<Order & { priceopt: string }>`
      select o.*, i.hostid, i.title, i.title_en, i.mainimg, i.reserve, a.nicknm, a.avatar
      from shoporder o join shopitem i on i.idx = o.shopid join account a on a.acctid = o.acctid
      where ${which} order by o.updateddate desc, buyidx desc`
    .map((order): Order => ({ ...order, priceopt: JSON.parse(order.priceopt) }));

/** All that somebody has ordered in a shop. */
export const ordersOf = (db: Db, place: Shop, acctid: number) => ordersWhere(db, sql`o.place = ${place} and o.acctid = ${acctid}`);

/** What a host has sold in a shop: all, or only one item. */
export const salesOf = (db: Db, place: Shop, hostid: number, shopid?: number) =>
  ordersWhere(db, sql`o.place = ${place} and i.hostid = ${hostid} and o.shopid = ${shopid === undefined ? sql`o.shopid` : Number(shopid)}`);

type Asking = { acctid?: unknown; buyidx?: unknown };

/** The order that its buyer asks to change, and that its host does. */
export const orderOf = (db: Db, place: Shop, { acctid, buyidx }: Asking) =>
  ordersOf(db, place, sender(db, Number(acctid)).acctid).find((order) => order.buyidx === Number(buyidx));
export const saleOf = (db: Db, place: Shop, { acctid, buyidx }: Asking) =>
  salesOf(db, place, sender(db, Number(acctid)).acctid).find((order) => order.buyidx === Number(buyidx));

type Choosing = { acctid?: unknown; shopid?: unknown; priceoptidx?: unknown };

/** An item with the option that somebody has chosen. Only users buy. */
export const choice = (db: Db, place: Shop, { acctid, shopid, priceoptidx }: Choosing) => {
  const buyer = sender(db, Number(acctid));
  const item = itemOf(db, place, shopid);
  const option = item?.priceopt.find(([key]) => key === Number(priceoptidx));
  return buyer.accttype === 'usr' && item && option ? { buyer, item, option } : undefined;
};

/** Whether somebody can have one of an item's pieces; most items have no number of them. */
export const isThere = (db: Db, { idx, pieces }: Pick<Item, 'idx' | 'pieces'>, promised = 0) => {
  if (pieces === null) return true;
  const { count } = db.get<{ count: number }>`select count(*) as count from sold where shopid = ${idx}`!;
  return count + promised < pieces;
};

type Details = Partial<Record<'realnm' | 'phone' | 'zipcode' | 'address' | 'reserved', string> & Record<'spamt' | 'pgcost', number>>;

/** Writes a new order down; answers its number. */
export const book = (
  { db, now }: Service, acctid: number, { place, idx }: Item, [key, name, price]: PriceOption, orderstate: number, details: Details = {},
) => {
  const [createddate, updateddate] = [seoul(now()), seoul(now())];
  const priceopt = JSON.stringify([key, name, price]);
  return db.insert('shoporder', { place, shopid: idx, acctid, orderstate, priceopt, createddate, updateddate, ...details });
};

export type Changes = Partial<Record<'shipnum' | 'reserved' | 'pgidx' | 'pginfo' | 'log' | 'refundcmt', string>>;

/** Brings an order into its next state. */
export const advance = ({ db, now }: Service, { buyidx }: Order, orderstate: number, changes: Changes = {}) =>
  db.update('shoporder', buyidx, { ...changes, orderstate, updateddate: seoul(now()) }, 'buyidx');

/** Moves star pieces to one side of an order, or away from it, because of the other one. Answers whether there are so many. */
export const settle = (service: Service, acctid: number, amount: number, rewardtype: number, other: number) =>
  move(service, acctid, amount, { rewardtype, targetid: other, targetnm: member(service.db, other)?.nicknm ?? '' });

/** Tells one side of an order what the other one has done, by the number of the notification. */
export const tellOf = (service: Service, { place, ...order }: Pick<Order, 'place' | 'shopid' | 'title' | 'mainimg'>, by: number, to: number, tagtype: number) => {
  const { shopid: tagid, title: tagname, mainimg: tagimg } = order;
  const body = member(service.db, by)?.nicknm ?? '';
  notify(service, to, { tagtype, tagid, tagname, tagimg }, { type: place, id: tagid, title: tagname, body });
};
