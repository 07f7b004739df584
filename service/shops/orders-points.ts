import { reasons } from '@app/core/mail';
import { applicationState, noneLeft } from '@app/core/order';
import { balance, tooFew } from '../inbox/star-pieces';
import { member } from '../people/people';
import { done, gone, type Handlers, list, refuse, type Service, type Topic } from '../topic';
import { orderAll } from './demo/orders';
import { advance, book, choice, isThere, type Order, orderOf, ordersOf, orderTables, saleOf, salesOf, settle, tellOf } from './orders';

const { applied, confirmed, used, cancelling, cancelled } = applicationState;
const isOpen = ({ orderstate }: Order) => [applied, confirmed, cancelling].includes(orderstate);

/** The notifications of it. */
const told = { applied: 60, confirmed: 61, cancelling: 62, cancelled: 63 };

const already = refuse(409);
const soldOut = refuse(noneLeft);

const cancel = (service: Service, order: Order) => {
  const { acctid, hostid, priceopt } = order;
  advance(service, order, cancelled);
  settle(service, acctid, priceopt[2], reasons.cancelled, hostid);
  return done;
};

/** Who asks again for what is done already, because the reply got lost, gets the same answer. */
const answers = (service: Service) => {
  const { db } = service;
  return {
    /** Star pieces leave the buyer with the application. Once the service was used they are the host's. */
    send_shop_order_request: (asked) =>
      db.transaction(() => {
        const chosen = choice(db, 'shop', asked);
        if (!chosen) return gone;
        const { buyer: { acctid }, item, option } = chosen;
        if (ordersOf(db, 'shop', acctid).some((order) => order.shopid === item.idx && isOpen(order))) return already;
        if (!isThere(db, item)) return soldOut;
        if (!settle(service, acctid, -option[2], reasons.requested, item.hostid)) return tooFew;
        book(service, acctid, item, option, applied);
        tellOf(service, { ...item, shopid: item.idx }, acctid, item.hostid, told.applied);
        return balance(service, acctid);
      }),

    send_shop_cancel_request: (asked) =>
      db.transaction(() => {
        const order = orderOf(db, 'shop', asked);
        if (order?.orderstate === cancelling) return done;
        if (!order || ![applied, confirmed].includes(order.orderstate)) return gone;
        // A host who has left can't confirm it any more.
        if (!member(db, order.hostid)) return cancel(service, order);
        advance(service, order, cancelling);
        tellOf(service, order, order.acctid, order.hostid, told.cancelling);
        return done;
      }),

    send_shop_order_confirm_for_host: (asked) =>
      db.transaction(() => {
        const order = saleOf(db, 'shop', asked);
        const next = Number(asked.type);
        if (!order || ![confirmed, used].includes(next) || ![next - 1, next].includes(order.orderstate)) return gone;
        const { acctid, hostid, orderstate, priceopt } = order;
        if (orderstate !== next) {
          advance(service, order, next);
          if (next === used) settle(service, hostid, priceopt[2], reasons.used, acctid);
          else tellOf(service, order, hostid, acctid, told.confirmed);
        }
        return balance(service, hostid);
      }),

    send_shop_order_cancel_for_host: (asked) =>
      db.transaction(() => {
        const order = saleOf(db, 'shop', asked);
        if (!order || ![cancelling, cancelled].includes(order.orderstate)) return gone;
        if (order.orderstate === cancelling) {
          cancel(service, order);
          tellOf(service, order, order.hostid, order.acctid, told.cancelled);
        }
        return balance(service, order.hostid);
      }),

    send_shop_buy_history_for_user: ({ acctid }) => list(ordersOf(db, 'shop', acctid)),
    send_shop_sell_list_for_host: ({ acctid, idx }) => list(salesOf(db, 'shop', acctid, idx)),
  } satisfies Handlers;
};

/** What users order of hosts for star pieces. */
export const pointsOrders: Topic = { tables: orderTables, seed: orderAll, commands: answers };
