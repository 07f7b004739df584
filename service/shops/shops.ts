import { CashShopRow, ShopRow } from '@app/core/api/rows';
import { daysFrom } from '../base/seoul';
import { blocks } from '../demo/written';
import { idOf } from '../people/demo/cast';
import { done, gone, list, type Topic } from '../topic';

/** What the demo community's hosts offer: for star pieces in the shop, for money in the store. */
const offers = (now: Date) =>
  blocks('shops/demo/items.txt').map(([head, title, title_en]) => {
    const [who, age, place, picture, price, price_old = 0, shoptype = 0, category = 0] = head.split(' ');
    const mainimg = `${picture}-${who}.jpg`;
    return { place, hostid: idOf(who), title, title_en, mainimg, price, price_old, shoptype, category, createdate: daysFrom(now, -Number(age)) };
  });

/** The items of both shops, as far as lists and profiles show them. */
export const shops: Topic = {
  tables: `
    create table shopitem (
      idx integer primary key autoincrement,
      place text not null check (place in ('shop', 'store')),
      hostid integer not null,
      title text not null,
      title_en text not null,
      mainimg text not null,
      price integer not null,
      price_old integer not null,
      shoptype integer not null,
      category integer not null,
      createdate text not null
    );
    create index shopitem_place on shopitem (place);
  `,

  seed: ({ db, now }) => db.insertAll('shopitem', offers(now())),

  commands: ({ db }) => {
    const items = (place: 'shop' | 'store') =>
      db.all<{ idx: number }>`select i.*, nicknm as hostnm, avatar, 0 as reviewcnt, 0 as qnacnt, 0 as viewcnt, 0 as rating
        from shopitem i join member m on m.acctid = i.hostid where place = ${place} order by idx desc`;
    const item = (place: 'shop' | 'store', idx: unknown) => {
      const found = items(place).find((one) => one.idx === Number(idx));
      return found ? { ...done, ...found } : gone;
    };
    return {
      send_shop_list: () => list(ShopRow, items('shop')),
      send_shop_info: ({ idx }) => item('shop', idx),
      send_cashshop_list: () => list(CashShopRow, items('store')),
      send_cashshop_info: ({ idx }) => item('store', idx),
    };
  },
};
