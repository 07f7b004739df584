import { applicationState, orderState } from '@app/core/order';
import { client } from '../client';
import { idOf } from '../people/demo/cast';
import { itemId } from './demo/stock';
import { openPayment, paymentOf, takePayment } from './gateway';

const { confirmed, used } = applicationState;
const { booked, paying, paid, ready, over, refundRefused, refunded, unpaid } = orderState;
const [aoi, andrei, ohhu, sorimaru, backstage] = ['aoi', 'andrei', 'ohhu', 'sorimaru', 'backstage'].map(idOf);

/** Shops of their own for each test, with what people see and do there, and nobody who was told anything before. */
const open = (options = {}) => {
  const { send, service } = client(options);
  const { db } = service;
  db.run`delete from notification`;
  const pieces = async (acctid: number) => (await send('send_login', acctid, 'usr', 0, 'en')).spamt!;
  const told = async (acctid: number) => (await send('send_notice_tab_list', acctid)).lists[0]?.tagtype;
  const orders = async (acctid: number) => (await send('send_shop_buy_history_for_user', acctid)).lists;
  const bought = async (acctid: number) => (await send('send_cashshop_buy_history_for_user', acctid)).lists;
  return { send, service, db, item: itemId, pieces, told, orders, bought };
};

it('takes star pieces for a service once, and brings them to its host or back', async () => {
  const { send, db, item, pieces, told, orders } = open();
  const poor = db.get<{ acctid: number }>`select acctid from member where accttype = 'usr' and spamt = 0`!.acctid;
  const [cat, camera] = [item('cat'), item('onepicture')];
  const before = { aoi: await pieces(aoi), ohhu: await pieces(ohhu), sorimaru: await pieces(sorimaru) };
  for (const [who, what, option] of [[aoi, camera, 9], [ohhu, camera, 1], [aoi, item('shoe'), 1], [poor, camera, 1]]) {
    expect((await send('send_shop_order_request', who, what, option)).result).not.toBe(200);
  }
  expect(await send('send_shop_order_request', aoi, camera, 1)).toEqual({ result: 200, myspamt: before.aoi - 500 });
  expect((await send('send_shop_order_request', aoi, camera, 1)).result).toBe(409);
  expect(await send('send_shop_info', aoi, camera)).toMatchObject({ orderstate: applicationState.applied, sellcnt: 0 });
  const [{ buyidx, priceopt }] = await orders(aoi);
  expect([priceopt, await told(ohhu)]).toEqual([[1, '1컷 · 1 picture', 500], 60]);

  const host = (type: number, who = ohhu) => send('send_shop_order_confirm_for_host', who, buyidx, type);
  expect([(await host(used)).result, (await host(confirmed, sorimaru)).result]).toEqual([404, 404]);
  for (const type of [confirmed, confirmed]) expect(await host(type)).toEqual({ result: 200, myspamt: before.ohhu });
  for (const type of [used, used]) expect(await host(type)).toEqual({ result: 200, myspamt: before.ohhu + 500 });
  expect((await send('send_shop_cancel_request', aoi, camera, 1, buyidx)).result).toBe(404);

  await send('send_shop_order_request', aoi, cat, 1);
  const { buyidx: second } = (await orders(aoi)).find(({ shopid }) => shopid === cat)!;
  expect((await send('send_shop_order_cancel_for_host', sorimaru, second)).result).toBe(404);
  expect((await send('send_shop_cancel_request', andrei, cat, 1, second)).result).toBe(404);
  expect((await send('send_shop_cancel_request', aoi, cat, 1, second)).result).toBe(200);
  for (const host of [sorimaru, sorimaru]) expect(await send('send_shop_order_cancel_for_host', host, second)).toEqual({ result: 200, myspamt: before.sorimaru });
  expect([await pieces(aoi), (await orders(aoi))[0].orderstate, await told(aoi)]).toEqual([before.aoi - 500, applicationState.cancelled, 63]);
});

it('gives the last piece to one of two, also while the other one pays', async () => {
  let now = new Date('2027-03-01T03:00:00Z');
  const { send, db, item } = open({ now: () => now });
  db.run`update shopitem set pieces = (select count(*) from sold where shopid = shopitem.idx) + 1`;
  const apply = async (who: number) => (await send('send_shop_order_request', who, item('cat'), 1)).result;
  expect(await Promise.all([apply(aoi), apply(andrei)])).toEqual([200, 410]);

  const pay = async (who: number) => (await send('send_cashshop_pay_request', who, ...shoes(item), 0)).result;
  expect([await pay(aoi), await pay(aoi), await pay(andrei)]).toEqual([200, 200, 410]);
  now = new Date('2027-03-01T03:16:00Z');
  expect(await pay(andrei)).toBe(200);
});

const shoes = (item: (picture: string) => number) =>
  [item('shoe'), 1, 'Kim', '서울 마포구 노을빛길 12', '04001', '01012345678', '', 2] as const;

const cost = 52000 + 3000 - 10 * 100;

/** What the gateway took, what the phone says then, and how that ends: the answer, the order and the money. */
it.each<[string, { amount?: number; buyer?: string; takes?: boolean }, object, [result: number, orderstate: number, money: string | undefined]]>([
  ['what was agreed', {}, {}, [200, paid, 'paid']],
  ['the same, and the phone has lost its number', {}, { pginfo: '' }, [200, paid, 'paid']],
  ['nothing', { takes: false }, {}, [402, paying, 'open']],
  ['less, because the price was changed on the phone', { amount: 100 }, { pgcost: 100 }, [409, unpaid, 'closed']],
  ['what was agreed, but the phone names another price', {}, { pgcost: 100 }, [409, unpaid, 'closed']],
  ['the money of somebody else', { buyer: 'Lee' }, {}, [402, paying, 'paid']],
  ['another payment', {}, { pginfo: 'imp_1' }, [402, paying, 'paid']],
])('books a payment only when the gateway took %s', async (_, { amount = cost, buyer = 'Kim', takes = true }, said, end) => {
  const { send, db, item, pieces, told, bought } = open();
  const before = await pieces(aoi);
  const { buyidx = 0, pgcost } = await send('send_cashshop_pay_request', aoi, ...shoes(item), 100);
  expect(pgcost).toBe(cost);
  const payment = { merchant_uid: 'T-ABC1', name: 'Shoes', amount, buyer_name: buyer, buyer_tel: '01012345678' };
  openPayment(db, payment);
  if (takes) takePayment(db, 'T-ABC1');
  const word = { pgcost: cost, pginfo: paymentOf(db, 'T-ABC1')!.imp_uid, ...said };
  const confirm = () => send('send_cashshop_pay_confirm', aoi, item('shoe'), 1, 'T-ABC1', word.pgcost, 100, word.pginfo, buyidx);
  const state = async () => [(await confirm()).result, (await bought(aoi))[0].orderstate, paymentOf(db, 'T-ABC1')!.state];
  expect([await state(), await state()]).toEqual([end, end]);
  const isPaid = end[0] === 200;
  expect([await pieces(aoi), await told(backstage) === 82]).toEqual([isPaid ? before - 100 : before, isPaid]);
});

it('books one order for one payment', async () => {
  const { send, db, item, bought } = open();
  const order = async () => Number((await send('send_cashshop_pay_request', aoi, ...shoes(item), 100)).buyidx);
  const [first, second] = [await order(), await order()];
  openPayment(db, { merchant_uid: 'T-ABC1', name: 'Shoes', amount: cost, buyer_name: 'Kim', buyer_tel: '01012345678' });
  takePayment(db, 'T-ABC1');
  const confirm = async (buyidx: number) => (await send('send_cashshop_pay_confirm', aoi, item('shoe'), 1, 'T-ABC1', cost, 100, '', buyidx)).result;
  expect([await confirm(first), await confirm(second), await confirm(first)]).toEqual([200, 402, 200]);
  expect((await bought(aoi)).filter(({ orderstate }) => orderstate === paid)).toHaveLength(1);
});

it('ends a payment that the phone has heard nothing of, unless it was made', async () => {
  const { send, db, item, pieces, bought } = open();
  const before = await pieces(aoi);
  const report = async (pgidx: string, takes: boolean) => {
    const { buyidx = 0 } = await send('send_cashshop_pay_request', aoi, ...shoes(item), 100);
    openPayment(db, { merchant_uid: pgidx, name: 'Shoes', amount: cost, buyer_name: 'Kim', buyer_tel: '01012345678' });
    if (takes) takePayment(db, pgidx);
    return send('send_cashshop_pay_state', aoi, item('shoe'), pgidx, buyidx, 'Closed');
  };
  expect(await report('T-ABC1', false)).toEqual({ result: 200 });
  expect([takePayment(db, 'T-ABC1'), (await bought(aoi))[0].orderstate]).toEqual([false, unpaid]);
  await report('T-ABC2', true);
  expect([(await bought(aoi))[0].orderstate, await pieces(aoi)]).toEqual([paid, before - 100]);
});

it('sends an order, and money and star pieces back to who asks for them', async () => {
  const { send, db, item, pieces, told, bought } = open();
  const before = await pieces(aoi);
  const { buyidx = 0 } = await send('send_cashshop_pay_request', aoi, ...shoes(item), 100);
  openPayment(db, { merchant_uid: 'T-ABC1', name: 'Shoes', amount: cost, buyer_name: 'Kim', buyer_tel: '01012345678' });
  takePayment(db, 'T-ABC1');
  const sales = async () => (await send('send_cashshop_sell_list_for_host', backstage, item('shoe'))).lists;
  expect((await sales())[0]).toMatchObject({ buyidx, orderstate: paying, realnm: '', phone: '', address: '' });
  await send('send_cashshop_pay_confirm', aoi, item('shoe'), 1, 'T-ABC1', cost, 100, '', buyidx);
  expect((await sales())[0]).toMatchObject({ orderstate: paid, realnm: 'Kim', phone: '01012345678', pgcost: cost });

  const ship = async (orderstate: number, shipnum: string) => (await send('send_cashshop_order_confirm_for_host', backstage, buyidx, orderstate, shipnum, '')).result;
  expect([await ship(booked, ''), await ship(refunded, ''), await ship(ready, '123/04'), await ship(ready, '124/04'), await ship(over, '')]).toEqual([404, 404, 200, 200, 200]);
  expect((await bought(aoi))[0]).toMatchObject({ orderstate: over, shipnum: '124/04' });

  const ask = (refundcmt: string) => send('send_cashshop_cancel_request', aoi, item('shoe'), 1, buyidx, 'T-ABC1', refundcmt);
  const decide = async (orderstate: number, who = backstage) =>
    (await send('send_cashshop_order_cancel_for_host', who, buyidx, 'T-ABC1', orderstate, 'Sorry')).result;
  expect([await decide(refunded), (await ask('Too small')).result, await decide(refunded, ohhu), await decide(refundRefused), (await ask('Please')).result]).toEqual([404, 200, 404, 200, 200]);
  expect([await decide(refunded), await decide(refunded), await told(aoi), await pieces(aoi), paymentOf(db, 'T-ABC1')!.state]).toEqual([200, 200, 86, before, 'closed']);
});

it('gives star pieces back at once when the host has left', async () => {
  const { send, item, pieces, orders } = open();
  const before = await pieces(aoi);
  await send('send_shop_order_request', aoi, item('cat'), 1);
  const [{ buyidx, shopid }] = await orders(aoi);
  await send('send_delete_account_host', sorimaru, '');
  await send('send_shop_cancel_request', aoi, shopid, 1, buyidx);
  expect([(await orders(aoi))[0].orderstate, await pieces(aoi)]).toEqual([applicationState.cancelled, before]);
});
