import { reasons } from '@app/core/mail';
import { moneyBack, noneLeft, orderState, unpaid } from '@app/core/order';
import { delivered, reserved as onDate } from '@app/core/shop-item';
import { mostStarPieces, orderTotal } from '@app/core/order-total';
import { textOf } from '../base/forms';
import { daysFrom } from '../base/seoul';
import { balance } from '../inbox/star-pieces';
import { done, gone, type Handlers, refuse, type Service, type Topic } from '../topic';
import { closePayment, paymentOf } from './gateway';
import { itemOf } from './items';
import { advance, book, choice, isThere, type Order, orderOf, settle, tellOf } from './orders';

/** The notification for the host. */
const paid = 82;

const incomplete = refuse(400);
const soldOut = refuse(noneLeft);

/** So long, in days, nobody else gets the last piece while someone pays for it. */
const patience = 15 / (24 * 60);

const isDate = (reserved: string) => /^\d{4}-\d\d-\d\d( \d\d:00)?$/.test(reserved);

/** What the host has to know of the buyer, or nothing when something is missing. */
const details = (form: Record<'realnm' | 'phone' | 'zipcode' | 'address' | 'reserved', unknown>, shoptype: number) => {
  const [realnm, phone, zipcode] = [textOf(form.realnm, 20), textOf(form.phone, 15), textOf(form.zipcode, 6)];
  const [address, reserved] = [textOf(form.address), textOf(form.reserved)];
  if (!realnm || !phone || (shoptype === delivered && !(zipcode && address))) return undefined;
  if (reserved ? !isDate(reserved) : shoptype === onDate) return undefined;
  return { realnm, phone, zipcode, address, reserved };
};

/** The payment that this order's buyer has begun, for nothing else. */
const paymentFor = ({ db }: Service, { buyidx, realnm, phone }: Order, pgidx: string) => {
  const payment = paymentOf(db, pgidx);
  const isTheirs = payment?.buyer_name === realnm && payment.buyer_tel === phone;
  return isTheirs && !db.get`select 1 from shoporder where pgidx = ${pgidx} and buyidx <> ${buyidx}` ? payment : undefined;
};

/**
 * The phone brings word of a payment, and the gateway says whether it is true. Whoever has paid has the order, or gets
 * the money back when it can't be had any more. Asked again, it answers the same.
 */
const conclude = (service: Service, order: Order, pgidx: string, pginfo = '', isAgreed = true) => {
  const { db } = service;
  const { acctid, hostid, orderstate, spamt } = order;
  if (![orderState.paying, orderState.unpaid].includes(orderstate) && order.pgidx === pgidx) return balance(service, acctid);
  const payment = paymentFor(service, order, pgidx);
  if (payment?.state === 'closed' && payment.imp_uid) return refuse(moneyBack);
  if (payment?.state !== 'paid' || (pginfo && pginfo !== payment.imp_uid)) return refuse(unpaid);

  const item = itemOf(db, 'cashshop', order.shopid);
  const canHave = isAgreed && orderstate === orderState.paying && payment.amount === order.pgcost && item && isThere(db, item);
  if (!canHave || (spamt && !settle(service, acctid, -spamt, reasons.requested, hostid))) {
    closePayment(db, pgidx);
    if (orderstate === orderState.paying) advance(service, order, orderState.unpaid, { pgidx });
    return { ...balance(service, acctid), ...refuse(moneyBack) };
  }
  advance(service, order, orderState.paid, { pgidx, pginfo: payment.imp_uid });
  tellOf(service, order, acctid, hostid, paid);
  return balance(service, acctid);
};

/** How an order of the store comes to be paid: it is opened, the gateway takes the money, and the phone tells so. */
export const paying = {
  tables: '',
  commands: (service) => {
    const { db, now } = service;
    return {
      send_cashshop_pay_request: (asked) =>
        db.transaction(() => {
          const chosen = choice(db, 'cashshop', asked);
          if (!chosen) return gone;
          const { buyer, item, option } = chosen;
          const form = details(asked, item.shoptype);
          const spamt = Number(asked.spamt);
          if (!form || !Number.isInteger(spamt) || spamt < 0 || spamt > mostStarPieces(option[2], buyer.spamt)) return incomplete;
          const others = db.all`
            select 1 from shoporder where shopid = ${item.idx} and acctid <> ${buyer.acctid}
              and orderstate = ${orderState.paying} and createddate > ${daysFrom(now(), -patience)}`;
          if (!isThere(db, item, others.length)) return soldOut;
          const pgcost = orderTotal(option[2], item.shipfee, spamt);
          return { ...done, buyidx: book(service, buyer.acctid, item, option, orderState.paying, { ...form, spamt, pgcost }), pgcost };
        }),

      send_cashshop_pay_confirm: (asked) =>
        db.transaction(() => {
          const order = orderOf(db, 'cashshop', asked);
          if (!order) return refuse(unpaid);
          const { pgcost, spamt, shopid, priceopt: [priceoptidx] } = order;
          const isAgreed = Object.entries({ pgcost, spamt, shopid, priceoptidx }).every(([field, value]) => Number(asked[field]) === value);
          return conclude(service, order, textOf(asked.pgidx), textOf(asked.pginfo), isAgreed);
        }),

      /** The phone has heard of no payment. One that was taken all the same counts; otherwise none can follow. */
      send_cashshop_pay_state: (asked) =>
        db.transaction(() => {
          const order = orderOf(db, 'cashshop', asked);
          if (order?.orderstate !== orderState.paying) return done;
          const pgidx = textOf(asked.pgidx);
          if (conclude(service, order, pgidx).result === done.result) return done;
          if (paymentFor(service, order, pgidx)) closePayment(db, pgidx);
          advance(service, order, orderState.unpaid, { pgidx, log: textOf(asked.log, 500) });
          return done;
        }),
    } satisfies Handlers;
  },
} satisfies Topic;
