import { moved } from '@app/core/mail';
import { seoul } from '../base/seoul';
import { member } from '../people/people';
import { done, list, pageFrom, refuse, type Service, type Topic } from '../topic';

export const tooFew = refuse(402);

type Move = { rewardtype: number; targetid?: number; targetnm?: string; params?: string; msg?: string };

/**
 * Moves star pieces to an account, or away from it with an amount below zero: what an account has is the sum of its
 * entries. Answers false, and writes nothing, when the account has too few.
 */
export const move = ({ db, now }: Service, acctid: number, amount: number, why: Move) => {
  if ((member(db, acctid)?.spamt ?? 0) + amount < 0) return false;
  const ledger = { statecd: amount < 0 ? moved.out : moved.in, spdeltaamt: Math.abs(amount), createddate: seoul(now()) };
  db.insert('spledger', { acctid, ...ledger, targetid: 0, targetnm: '', params: '', msg: '', ...why });
  return true;
};

export const balance = ({ db }: Service, acctid: number) => ({ ...done, myspamt: member(db, acctid)?.spamt ?? 0 });

/** The ledger of star pieces. */
export const starPieces: Topic = {
  tables: `
    create table spledger (
      idx integer primary key autoincrement,
      acctid integer not null,
      targetid integer not null,
      targetnm text not null,
      statecd text not null check (statecd in ('I', 'O')),
      rewardtype integer not null,
      spdeltaamt integer not null,
      params text not null,
      createddate text not null,
      msg text not null,
      moved integer as (case statecd when 'I' then spdeltaamt else -spdeltaamt end)
    );
    create index spledger_owner on spledger (acctid, moved);
  `,

  commands: ({ db }) => ({
    send_sp_history_list: ({ acctid, page }) =>
      list(db.all`select * from spledger where acctid = ${acctid} order by createddate desc, idx desc
        ${pageFrom(page)}`),
  }),
};
