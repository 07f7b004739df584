import type { PriceOption } from '@app/core/api/fields';
import { type Db, type Sql, sql } from '../base/database';
import { bannersFor } from '../content/content';
import { done, gone, list, type Topic } from '../topic';
import { stock } from './demo/stock';

/** The points shop, where hosts take star pieces, and the store, where they take money. */
export type Shop = 'shop' | 'cashshop';

/** An item as its shop keeps it. Prices are star pieces or won. */
export type Item = {
  idx: number;
  place: Shop;
  hostid: number;
  title: string;
  title_en: string;
  mainimg: string;
  /** What it costs at least, and what that was before. */
  price: number;
  price_old: number;
  /** The store's only: 1 online, 2 delivered, 3 reserved. */
  shoptype: number;
  /** 0 free, 1 paid to the carrier, anything else in won. */
  shipfee: number;
  /** The hours of each day of the week, from Monday on: "mon:10:00-19:00,tue:x". */
  reserve: string;
  /** At most three ways to buy it. */
  priceopt: PriceOption[];
  /** How many there are; nothing where it can be had as often as people like. */
  pieces: number | null;
};

const itemsWhere = (db: Db, which: Sql) =>
  db.all<Item & { priceopt: string }>`
    select i.*, a.nicknm as hostnm, a.avatar, a.comment,
      (select count(*) from shownreview r where r.itemidx = i.idx) as reviewcnt,
      (select coalesce(round(avg(rating), 1), 0) from shownreview r where r.itemidx = i.idx) as rating,
      (select count(*) from comment c where c.place = i.place and c.placeidx = i.idx) as qnacnt
    from shopitem i join member a on a.acctid = i.hostid where ${which} order by i.idx desc`;

/** An item of a shop, unless it is gone or its host has left. */
export const itemOf = (db: Db, place: Shop, idx: unknown): Item | undefined => {
  const [item] = itemsWhere(db, sql`i.place = ${place} and i.idx = ${Number(idx)}`);
  return item && { ...item, priceopt: JSON.parse(item.priceopt) };
};

/** What hosts offer, in both shops. */
export const items: Topic = {
  tables: `
    create table shopitem (
      idx integer primary key autoincrement,
      place text not null check (place in ('shop', 'cashshop')),
      hostid integer not null,
      title text not null,
      title_en text not null default '',
      content text not null default '',
      mainimg text not null,
      subimg text not null default '',
      subimg_en text not null default '',
      video text not null default '',
      price integer not null,
      price_old integer not null default 0,
      priceopt text not null,
      location text not null default '',
      -- Maps are asked for "lng,lat": the latitude stands in lng.
      lat text not null default '1000',
      lng text not null default '1000',
      shoptype integer not null default 0,
      category integer not null default 0,
      shipfee integer not null default 0,
      reserve text not null default '',
      pieces integer,
      viewcnt integer not null default 0,
      createdate text not null
    );
    create index shopitem_place on shopitem (place);
  `,

  seed: ({ db, now }) => db.insertAll('shopitem', stock(now())),

  commands: ({ db }) => {
    /** Whoever opens an item counts among its views. Buyers learn where their last order of it stands, its host how many there are. */
    const open = (place: Shop, { idx, acctid }: Record<string, unknown>) => {
      const item = itemOf(db, place, idx);
      if (!item) return gone;
      db.run`update shopitem set viewcnt = viewcnt + 1 where idx = ${item.idx}`;
      const sold = db.get`
        select coalesce((select orderstate from sold where shopid = i.idx and acctid = ${Number(acctid)} order by buyidx desc limit 1), 0) as orderstate,
          (select count(*) from sale where shopid = i.idx and hostid = ${Number(acctid)}) as sellcnt
        from shopitem i where idx = ${item.idx}`;
      return { ...done, ...item, ...sold };
    };
    return {
      send_shop_list: () => list(itemsWhere(db, sql`i.place = 'shop'`)),
      send_shop_info: (asked) => open('shop', asked),
      send_cashshop_list: () => list(itemsWhere(db, sql`i.place = 'cashshop'`)),
      send_cashshop_info: (asked) => open('cashshop', asked),
      send_cashshop_banner_list: ({ country }) => list(bannersFor(db, 'store', country)),
    };
  },
};
