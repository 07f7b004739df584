import { reasons } from '@app/core/mail';
import { orderState } from '@app/core/order';
import { textOf } from '../base/forms';
import { balance } from '../inbox/star-pieces';
import { member } from '../people/people';
import { done, gone, list, type Service, type Topic } from '../topic';
import { closePayment } from './gateway';
import { advance, type Changes, type Order, orderOf, ordersOf, saleOf, salesOf, settle, tellOf } from './orders';

const { reserving, booked, paying, paid, ready, over, refunding, refundRefused, refunded, unpaid } = orderState;

/** From where an order gets into each state: by its host's work, by the host's answer to a buyer, and by the buyer. */
const work: Ways = { [booked]: [reserving], [ready]: [paid], [over]: [paid, ready] };
const decisions: Ways = { [refundRefused]: [refunding], [refunded]: [refunding] };
const requests: Ways = { [refunding]: [paid, over, refundRefused] };
type Ways = Record<number, readonly number[]>;

/** Which notification each state brings the buyer, and the host. */
const toldBuyer: Record<number, number> = { [booked]: 81, [ready]: 83, [over]: 84, [refunded]: 86 };
const toldHost: Record<number, number> = { [refunding]: 85 };

const longestMessage = 500;

/** Star pieces and money go back to the buyer. */
const refund = (service: Service, { acctid, hostid, spamt, pgidx }: Order) => {
  if (spamt) settle(service, acctid, spamt, reasons.cancelled, hostid);
  closePayment(service.db, pgidx);
};

/** Brings an order into a state if one of the ways leads there. Who asks again, after a lost reply, may have other words by then. */
const step = (service: Service, order: Order | undefined, ways: Ways, to: number, changes: Changes) => {
  if (!order || !ways[to] || ![to, ...ways[to]].includes(order.orderstate)) return gone;
  advance(service, order, to, changes);
  if (order.orderstate === to) return done;
  const { acctid, hostid } = order;
  if (to === refunded) refund(service, order);
  if (toldBuyer[to]) tellOf(service, order, hostid, acctid, toldBuyer[to]);
  if (toldHost[to]) tellOf(service, order, acctid, hostid, toldHost[to]);
  return done;
};

/** Whoever hasn't paid tells the host nothing of themselves. */
const withoutStranger = (order: Order) =>
  [paying, unpaid].includes(order.orderstate) ? { ...order, realnm: '', phone: '', zipcode: '', address: '' } : order;

/** What buyers and hosts do with orders of the store once they are paid. */
export const storeOrders: Topic = {
  tables: '',
  commands: (service) => {
    const { db } = service;
    return {
      send_cashshop_cancel_request: (asked) =>
        db.transaction(() => {
          const order = orderOf(db, 'cashshop', asked);
          const refundcmt = textOf(asked.refundcmt, longestMessage);
          const answer = step(service, order, requests, refunding, { refundcmt });
          // A host who has left can't answer any more.
          if (answer !== done || member(db, order!.hostid)) return answer;
          return step(service, { ...order!, orderstate: refunding }, decisions, refunded, { refundcmt });
        }),

      /** What the host leaves empty stays as it was. */
      send_cashshop_order_confirm_for_host: (asked) =>
        db.transaction(() => {
          const order = saleOf(db, 'cashshop', asked);
          const [shipnum, reserved] = [textOf(asked.shipnum, longestMessage + '/00'.length), textOf(asked.reserved)];
          return step(service, order, work, Number(asked.orderstate), { ...(shipnum && { shipnum }), ...(reserved && { reserved }) });
        }),

      send_cashshop_order_cancel_for_host: (asked) =>
        db.transaction(() => {
          const order = saleOf(db, 'cashshop', asked);
          const answer = step(service, order, decisions, Number(asked.orderstate), { refundcmt: textOf(asked.refundcmt, longestMessage) });
          return answer === done ? balance(service, order!.hostid) : answer;
        }),

      send_cashshop_buy_history_for_user: ({ acctid }) => list(ordersOf(db, 'cashshop', acctid)),
      send_cashshop_sell_list_for_host: ({ acctid, idx }) => list(salesOf(db, 'cashshop', acctid, idx).map(withoutStranger)),
    };
  },
};
