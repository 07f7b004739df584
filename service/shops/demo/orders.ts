import { reasons } from '@app/core/mail';
import { applicationState, orderState } from '@app/core/order';
import { orderTotal } from '@app/core/order-total';
import { daysFrom } from '../../base/seoul';
import { ago } from '../../demo/ago';
import { random } from '../../demo/random';
import { idOf, type Person } from '../../people/demo/cast';
import { type Performer, performers } from '../../people/demo/performers';
import type { Service } from '../../topic';
import { itemOf } from '../items';
import { settle } from '../orders';
import { itemId } from './stock';

type Buyer = Extract<Person, keyof typeof performers>;
type Line<S> = readonly [Buyer, item: string, option: number, days: number, state: S, Words?];
type Words = {
  /** The star pieces that the buyer has applied. */
  spamt?: number;
  /** Where it goes, and the number of its parcel. */
  to?: readonly [zipcode: string, address: string, shipnum?: string];
  /** The reservation: so many days from now, and the hour. */
  on?: readonly [days: number, hour: number];
  /** What was said last about a refund. */
  refundcmt?: string;
};

/** Who has applied for what in the points shop, with which option, how many days ago, and how far it has come. */
const applications: readonly Line<keyof typeof applicationState>[] = [
  ['haneul', 'range', 1, 58, 'used'],
  ['minseo', 'onepicture', 1, 41, 'used'],
  ['ren', 'hall', 1, 30, 'used'],
  ['doyun', 'cat', 1, 22, 'used'],
  ['jiho', 'onepicture', 1, 16, 'cancelled'],
  ['haneul', 'cat', 1, 6, 'confirmed'],
  ['sua', 'hall', 1, 5, 'confirmed'],
  ['seoah', 'range', 1, 3, 'cancelling'],
  ['doyun', 'range', 2, 1.2, 'applied'],
  ['maya', 'range', 1, 0.4, 'applied'],
  ['bruna', 'cat', 1, 0.2, 'applied'],
];

/** The same for the store. */
const purchases: readonly Line<keyof typeof orderState>[] = [
  ['haneul', 'shoe', 1, 52, 'over', { to: ['04001', '서울 마포구 노을빛길 12, 302호', '6810000412/04'] }],
  ['seoah', 'lesson', 1, 47, 'over', { spamt: 200 }],
  ['minseo', 'profile', 2, 35, 'over', { on: [-30, 14] }],
  ['jiho', 'shoe', 3, 28, 'refunded', { to: ['03085', '서울 종로구 동숭별길 7', '6810000977/05'], refundcmt: '택배비까지 돌려드렸습니다.' }],
  ['doyun', 'lesson', 1, 19, 'refundRefused', { refundcmt: '온라인 수업이라 비와 상관이 없어요.\n날짜를 바꿔 드릴게요.' }],
  ['haneul', 'profile', 1, 8, 'ready', { spamt: 150, on: [3, 15] }],
  ['seoah', 'shoe', 2, 6, 'ready', { to: ['34100', '대전 유성구 은하로 55, 101동 804호', '6810001203/01'] }],
  ['jiho', 'lesson', 2, 5, 'refunding', { refundcmt: '공연 날짜와 겹쳤습니다. 취소 부탁드려요.' }],
  ['doyun', 'profile', 1, 4, 'booked', { on: [9, 14] }],
  ['yuki', 'profile', 1, 3, 'reserving', { on: [12, 16] }],
  ['minseo', 'shoe', 2, 2, 'unpaid', { to: ['04780', '서울 성동구 왕십리별로 3'] }],
  ['haneul', 'lesson', 2, 1.5, 'paid'],
  ['doyun', 'shoe', 3, 0.9, 'paid', { to: ['03300', '서울 은평구 진관달길 21, 2층'] }],
  ['maya', 'profile', 2, 0.5, 'paid', { on: [6, 14] }],
  ['bruna', 'lesson', 1, 0.1, 'paying'],
];

/** Writes all of them down, with what they have moved in star pieces since then. */
export const orderAll = (service: Service) => {
  const { db, now } = service;
  const { whole } = random(17);

  const write = ([who, item, option, days]: Line<string>, orderstate: number, purchase?: Words) => {
    const { idx, place, hostid, shipfee, priceopt } = itemOf(db, purchase ? 'cashshop' : 'shop', itemId(item))!;
    const [key, name, price] = priceopt[option - 1];
    db.insert('shoporder', {
      place, shopid: idx, acctid: idOf(who), orderstate, priceopt: JSON.stringify([key, name, price]),
      createddate: daysFrom(now(), -days), updateddate: daysFrom(now(), -days / 2),
      ...(purchase && { ...details(who, purchase), pgcost: orderTotal(price, shipfee, purchase.spamt ?? 0) }),
    });
    return { buyer: idOf(who), host: hostid, price };
  };

  const details = (who: Buyer, { spamt = 0, to: [zipcode, address, shipnum = ''] = ['', ''], on, refundcmt = '' }: Words) => {
    const { nicknm2, talent }: Performer = performers[who];
    const realnm = talent?.[0] ?? nicknm2;
    const reserved = on ? `${daysFrom(now(), on[0]).slice(0, 10)} ${on[1]}:00` : '';
    const [phone, pgidx] = [`010${whole(1e7, 1e8 - 1)}`, `T-DEM${whole(1e12, 2e12)}`];
    return { realnm, phone, zipcode, address, shipnum, reserved, refundcmt, spamt, pgidx };
  };

  for (const line of applications) {
    const [, , , days, state] = line;
    const { buyer, host, price } = write(line, applicationState[state]);
    settle(ago(service, days), buyer, -price, reasons.requested, host);
    if (state === 'used') settle(ago(service, days / 2), host, price, reasons.used, buyer);
    if (state === 'cancelled') settle(ago(service, days / 2), buyer, price, reasons.cancelled, host);
  }
  for (const line of purchases) {
    const [, , , days, state, words = {}] = line;
    const { buyer, host } = write(line, orderState[state], words);
    if (words.spamt) settle(ago(service, days), buyer, -words.spamt, reasons.requested, host);
  }
};
