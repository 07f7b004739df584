import { orderState, type StoreOrder, type StoreSale } from '@app/core/order';
import type { TextKey } from '@app/core/language/text-key';
import { delivered, reserved } from '@app/core/shop-item';
import { splitShipnum } from './carriers';
import type { Fact } from './facts';
import { offered, type OrderView } from './order-card';

const { reserving, booked, paid, ready, over, refunding, refundRefused, refunded } = orderState;

type State = NonNullable<OrderView['state']> & {
  /** What the host reads who has brought an order there. */
  done?: TextKey;
};

const states: Record<number, State | undefined> = {
  [reserving]: { text: 'Cash_Order_State_2', tone: 'open' },
  [booked]: { text: 'Cash_Order_State_3', tone: 'open', done: 'Cash_Order_State_3_Done' },
  [paid]: { text: 'Cash_Order_State_5', tone: 'open' },
  [ready]: { text: 'Cash_Order_State_6B', tone: 'open', done: 'Cash_Order_State_6B_Done' },
  [over]: { text: 'Cash_Order_State_7B', tone: 'over', done: 'Cash_Order_State_7B_Done' },
  [refunding]: { text: 'Cash_Order_State_8', tone: 'asks' },
  [refundRefused]: { text: 'Cash_Order_State_9', tone: 'over', done: 'Cash_Order_State_9_Done' },
  [refunded]: { text: 'Cash_Order_State_10', tone: 'over', done: 'Cash_Order_State_10_Done' },
};
/** The same where a parcel brings the item. */
const parcelStates: Record<number, State | undefined> = {
  [ready]: { text: 'Cash_Order_State_6A', tone: 'open', done: 'Cash_Order_State_6A_Done' },
  [over]: { text: 'Cash_Order_State_7A', tone: 'over', done: 'Cash_Order_State_7A_Done' },
};

export const storeState = (orderstate: number, shoptype?: number) =>
  (shoptype === delivered && parcelStates[orderstate]) || states[orderstate];

/** What an order itself tells of its item's kind: only parcels go somewhere. */
export const kindOf = ({ zipcode, shipnum }: Pick<Told, 'zipcode' | 'shipnum'>) => (zipcode || shipnum ? delivered : undefined);

/** Orders that were never paid are nobody's business. */
export const isListed = ({ orderstate }: { orderstate: number }) => !!states[orderstate];

/** Stands where the tracking service has no name for who carries a parcel. */
const unknownCarrier = '–';

const won = (amount: number) => `₩\u00a0${Number(amount).toLocaleString()}`;

type Told = Omit<StoreOrder | StoreSale, 'pgcost'> & Partial<Pick<StoreOrder, 'pgcost'>>;
export type Touched = {
  /** The parcel, and the date. */
  doShipNum: () => unknown;
  doCalAdd: () => unknown;
};

/** The lines of an order. Only its buyer reads what was charged in the end. */
export const storeFacts = (order: Told, shoptype: number | undefined, { doShipNum, doCalAdd }: Touched): Fact[] => {
  const { pgidx, priceopt: [, option, price], pgcost, realnm, phone, zipcode, address, shipnum, orderstate } = order;
  const { number, company } = splitShipnum(shipnum);
  const isReserved = shoptype === reserved;
  return [
    { name: 'PG_Idx', value: pgidx },
    { name: isReserved ? 'Reserve_Option' : 'Buy_Option', value: option },
    { name: 'P_Cost', value: won(price) },
    { name: 'PG_Cost', value: Number(pgcost) ? won(Number(pgcost)) : '' },
    { name: isReserved ? 'Name_Reserve' : 'Name_Buyer', value: realnm },
    { name: 'Phone_Num', value: phone },
    { name: 'Zipcode', value: zipcode },
    { name: 'Address', value: address },
    { name: 'Ship_Num', value: number, open: doShipNum },
    { name: 'Ship_Company', value: company || (shipnum && unknownCarrier), open: doShipNum },
    { name: [reserving, paid].includes(orderstate) ? 'Reserve_Request' : 'Reserved', value: order.reserved, open: doCalAdd },
  ];
};

/** Once it is under way, both sides can follow the parcel and keep the date. */
export const isUnderWay = ({ orderstate }: Pick<Told, 'orderstate'>) => [ready, over].includes(orderstate);
export const storeLooks = (order: Told, { doShipNum, doCalAdd }: Touched) =>
  offered(
    isUnderWay(order) && !!order.shipnum && { text: 'Shipnum_Search', does: doShipNum, leads: true, wide: true },
    isUnderWay(order) && !!order.reserved && { text: 'Reserve_Calendar', does: doCalAdd, leads: true, wide: true },
  );
