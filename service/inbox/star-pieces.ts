import { PostboxRow, SpHistoryRow, SponsorMsgRow } from '@app/core/api/rows';
import { ago } from '../demo/ago';
import { gifts, welcomes } from './demo/gifts';
import { member, sender } from '../people/people';
import { daysFrom, seoul } from '../base/seoul';
import { switches } from '../start';
import { done, gone, list, pageFrom, refused, type Service, type Topic } from '../topic';

/** Why star pieces move. Mails and the ledger show it. */
export const reasons = {
  ranking: 1, gift: 2, referral: 3, team: 4, checkIn: 5, answer: 6, used: 7, cancelled: 8, requested: 9,
} as const;

export const tooFew = refused(402);
const notToday = refused(409);

/** So many check-ins fill a card; the next one begins another. */
const cells = 28;
const smallestGift = 50;
const largestGift = 50_000;

type Move = { rewardtype: number; targetid?: number; targetnm?: string; params?: string; msg?: string };

/**
 * Moves star pieces to an account, or away from it with an amount below zero: what an account has is the sum of its
 * entries. Answers false, and writes nothing, when the account has too few.
 */
export const move = ({ db, now }: Service, acctid: number, amount: number, why: Move) => {
  if ((member(db, acctid)?.spamt ?? 0) + amount < 0) return false;
  const ledger = { statecd: amount < 0 ? 'O' : 'I', spdeltaamt: Math.abs(amount), createddate: seoul(now()) };
  db.insert('spledger', { acctid, ...ledger, targetid: 0, targetnm: '', params: '', msg: '', ...why });
  return true;
};

export const balance = ({ db }: Service, acctid: number) => ({ ...done, myspamt: member(db, acctid)?.spamt ?? 0 });

type Mail = { rewardtype: number; itemcnt?: number; senderid?: number; toidx?: number; msg?: string; photo?: string };

/** Puts a mail into someone's mailbox. Star pieces in it are theirs once they collect them. */
export const post = ({ db, now, push }: Service, acctid: number, { msg = '', senderid = 0, ...mail }: Mail) => {
  const from = member(db, senderid);
  db.insert('postbox', { acctid, ...mail, senderid, msg, createddate: seoul(now()) });
  if (!from) return;
  const body = [mail.itemcnt && `+${mail.itemcnt} SP`, msg].filter(Boolean).join(' · ');
  push(member(db, acctid)?.['pushkey'] as string, { type: 'postbox', id: acctid, title: from.nicknm, body });
};

const give = (service: Service, from: number, to: number, amount: number, msg: string) => {
  const { db } = service;
  const [giver, receiver] = [sender(db, from), member(db, to)];
  const users = giver.accttype === 'usr' && receiver?.accttype === 'usr' && giver.acctid !== receiver.acctid;
  if (!users || !Number.isInteger(amount) || amount < smallestGift || amount > largestGift) return gone;
  return db.transaction(() => {
    const { acctid: targetid, nicknm: targetnm, avatar: params } = receiver;
    const { gift: rewardtype } = reasons;
    if (!move(service, giver.acctid, -amount, { rewardtype, targetid, targetnm, params, msg })) return tooFew;
    post(service, targetid, { rewardtype, itemcnt: amount, senderid: giver.acctid, msg });
    return balance(service, giver.acctid);
  });
};

type Waiting = { rewardtype: number; itemcnt: number; senderid: number; msg: string; sendernm: string; params: string };

const collect = (service: Service, acctid: number, idx: number) =>
  service.db.transaction(() => {
    const { db, now } = service;
    const mail = db.get<Waiting>`select * from mail where idx = ${idx} and acctid = ${acctid} and recvdate = ''`;
    if (!mail) return gone;
    const { rewardtype, itemcnt, senderid: targetid, sendernm: targetnm, params, msg } = mail;
    db.run`update postbox set recvdate = ${seoul(now())} where idx = ${idx}`;
    move(service, acctid, itemcnt, { rewardtype, targetid, targetnm, params, msg });
    return balance(service, acctid);
  });

/** Star pieces: the daily check-in, gifts with their messages, the mailbox and the ledger. */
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
    create table postbox (
      idx integer primary key autoincrement,
      acctid integer not null,
      rewardtype integer not null,
      senderid integer not null default 0,
      itemcd text not null default 'SP',
      itemcnt integer not null default 0,
      toidx integer not null default 0,
      msg text not null default '',
      photo text not null default '',
      createddate text not null,
      recvdate text not null default ''
    );
    create index postbox_owner on postbox (acctid);
    create view mail as
      select p.*, coalesce(a.nicknm, '') as sendernm, coalesce(a.avatar, '') as params
      from postbox p left join account a on a.acctid = p.senderid;
  `,

  seed: (service) => {
    const { db, now } = service;
    for (const { acctid, amount, daysAgo } of welcomes) move(ago(service, daysAgo), acctid, amount, { rewardtype: reasons.team });
    for (const { from, to, amount, daysAgo, msg } of gifts) give(ago(service, daysAgo), from, to, amount, msg);
    const old = db.all<{ idx: number; acctid: number }>`select * from postbox where createddate < ${daysFrom(now(), -7)}`;
    for (const { idx, acctid } of old) collect(service, acctid, idx);
  },

  commands: (service) => {
    const { db, now } = service;
    return {
      send_check_attendance: ({ acctid }) => {
        if (!switches.checkIn) return notToday;
        const today = seoul(now()).slice(0, 10);
        return db.transaction(() => {
          const { changes } = db.run`
            update account set attenddate = ${today}, attendcnt = attendcnt % ${cells} + 1
            where acctid = ${sender(db, acctid).acctid} and accttype = 'usr' and attenddate <> ${today}`;
          if (!changes) return notToday;
          post(service, acctid, { rewardtype: reasons.checkIn, itemcnt: switches.checkInReward });
          return { ...done, attendcnt: member(db, acctid)?.['attendcnt'] };
        });
      },

      send_sponsor: ({ acctid, targetid, spamt, msg }) =>
        give(service, acctid, targetid, Number(spamt), String(msg ?? '').slice(0, 500)),

      send_sp_history_list: ({ acctid, page }) =>
        list(
          SpHistoryRow,
          db.all`select * from spledger where acctid = ${acctid} order by createddate desc, idx desc
            ${pageFrom(page)}`,
        ),

      send_postbox_list: ({ acctid, page }) =>
        list(
          PostboxRow,
          db.all`select * from mail where acctid = ${acctid} and recvdate = '' order by idx desc ${pageFrom(page)}`,
        ),
      send_postbox_recv: ({ acctid, idx }) => collect(service, sender(db, acctid).acctid, idx),
      send_postbox_info: ({ acctid, idx }) =>
        db.get`select *, params as avatar, createddate as createdate, recvdate <> '' as deleted
          from mail where idx = ${idx} and acctid = ${acctid}` ?? gone,

      /** Answers a gift; its star pieces are collected by a command of their own. */
      send_sponsor_msg: ({ acctid, msg, photo, toidx }) => {
        const gift = db.get<{ senderid: number }>`
          select senderid from postbox where idx = ${toidx} and acctid = ${acctid} and rewardtype = ${reasons.gift}`;
        if (!gift || !(msg || photo)) return gone;
        post(service, gift.senderid, { rewardtype: reasons.answer, senderid: acctid, toidx, msg, photo });
        return done;
      },
      /** The newest messages between two people, as they were said. */
      send_sponsor_msg_list: ({ acctid, targetid, page }) =>
        list(
          SponsorMsgRow,
          db.all`
            select m.idx, senderid as acctid, sendernm as nicknm, params as avatar, toidx, a.acctid as toacctid,
              a.nicknm as tonicknm, msg, m.photo, m.createddate
            from mail m join account a on a.acctid = m.acctid
            where (m.acctid = ${acctid} and senderid = ${targetid}) or (m.acctid = ${targetid} and senderid = ${acctid})
            order by m.idx desc ${pageFrom(page)}`.reverse(),
        ),
    };
  },
};
