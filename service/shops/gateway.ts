import type { Db } from '../base/database';
import { randomNumber } from '../hosted/sign-in';
import type { Topic } from '../topic';

/** A payment as the gateway keeps it: opened by the app, then paid, or closed for good. */
export type Payment = {
  merchant_uid: string;
  imp_uid: string;
  name: string;
  amount: number;
  buyer_name: string;
  buyer_tel: string;
  state: 'open' | 'paid' | 'closed';
};

export const paymentOf = (db: Db, merchant_uid: unknown) => db.get<Payment>`select * from payment where merchant_uid = ${String(merchant_uid)}`;

/** The buyer begins to pay. An order number is good for one payment. */
export const openPayment = (db: Db, { merchant_uid, name, amount, buyer_name, buyer_tel }: Omit<Payment, 'imp_uid' | 'state'>) =>
  !!db.run`insert or ignore into payment (merchant_uid, name, amount, buyer_name, buyer_tel)
    values (${merchant_uid}, ${name}, ${amount}, ${buyer_name}, ${buyer_tel})`.changes;

/** The gateway takes the money, once. */
export const takePayment = (db: Db, merchant_uid: string) =>
  !!db.run`update payment set state = 'paid', imp_uid = ${`imp_${randomNumber()}`} where merchant_uid = ${merchant_uid} and state = 'open'`.changes;

/** What was taken goes back to the buyer, and nothing can be paid under this number any more. */
export const closePayment = (db: Db, merchant_uid: string) => db.run`update payment set state = 'closed' where merchant_uid = ${merchant_uid}`;

/** The payment gateway: another company, which knows nothing of orders. */
export const gateway: Topic = {
  tables: `
    create table payment (
      merchant_uid text primary key,
      imp_uid text not null default '',
      name text not null default '',
      amount integer not null default 0,
      buyer_name text not null default '',
      buyer_tel text not null default '',
      state text not null default 'open' check (state in ('open', 'paid', 'closed'))
    );
  `,
  commands: () => ({}),
};
