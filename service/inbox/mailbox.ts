import { reasons } from '@app/core/mail';
import { daysFrom, seoul } from '../base/seoul';
import { ago } from '../demo/ago';
import { idOf } from '../people/demo/cast';
import { member, sender } from '../people/people';
import { switches } from '../start';
import { done, gone, list, pageFrom, refuse, type Service, type Topic } from '../topic';
import { gifts, welcomes } from './demo/gifts';
import { checkedIn, mails } from './demo/mails';
import { balance, move, tooFew } from './star-pieces';

const notToday = refuse(409);

/** So many check-ins fill a card; the next one begins another. */
const cells = 28;
const smallestGift = 50;
const largestGift = 50_000;
const longestWords = 500;

/** The app's fields take no more. */
const wordsOf = (msg: unknown) => String(msg ?? '').slice(0, longestWords);

export type Mail = {
  rewardtype: number;
  itemcnt?: number;
  senderid?: number;
  /** What it is for, where nobody sends it. */
  about?: string;
  toidx?: number;
  msg?: string;
  photo?: string;
};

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
  const { acctid: targetid, nicknm: targetnm, avatar: params } = receiver;
  const { gift: rewardtype } = reasons;
  if (!move(service, giver.acctid, -amount, { rewardtype, targetid, targetnm, params, msg })) return tooFew;
  post(service, targetid, { rewardtype, itemcnt: amount, senderid: giver.acctid, msg });
  return balance(service, giver.acctid);
};

type Waiting = { rewardtype: number; itemcnt: number; senderid: number; msg: string; sendernm: string; params: string };

/** Answers a gift; its star pieces are collected by a command of their own. */
const answer = (service: Service, acctid: number, toidx: number, msg: string, photo = '') => {
  const gift = service.db.get<{ senderid: number }>`
    select senderid from postbox where idx = ${toidx} and acctid = ${acctid} and rewardtype = ${reasons.gift}`;
  if (!gift || !(msg || photo)) return gone;
  post(service, gift.senderid, { rewardtype: reasons.answer, senderid: acctid, toidx, msg, photo });
  return done;
};

const collect = (service: Service, acctid: number, idx: number) => {
  const { db, now } = service;
  const mail = db.get<Waiting>`select * from mail where idx = ${idx} and acctid = ${acctid} and recvdate = ''`;
  if (!mail) return gone;
  const { rewardtype, itemcnt, senderid: targetid, sendernm: targetnm, params, msg } = mail;
  db.run`update postbox set recvdate = ${seoul(now())} where idx = ${idx}`;
  move(service, acctid, itemcnt, { rewardtype, targetid, targetnm, params, msg });
  return balance(service, acctid);
};

/** What waits for people: rewards of the daily check-in and of the team, gifts, and the answers to them. */
export const mailbox: Topic = {
  tables: `
    create table postbox (
      idx integer primary key autoincrement,
      acctid integer not null,
      rewardtype integer not null,
      senderid integer not null default 0,
      itemcd text not null default 'SP',
      itemcnt integer not null default 0,
      about text not null default '',
      toidx integer not null default 0,
      msg text not null default '',
      photo text not null default '',
      createddate text not null,
      recvdate text not null default ''
    );
    create index postbox_owner on postbox (acctid);
    create view mail as
      select p.*, coalesce(a.nicknm, about) as sendernm, coalesce(a.avatar, '') as params
      from postbox p left join account a on a.acctid = p.senderid;
  `,

  seed: (service) => {
    const { db, now } = service;
    for (const { acctid, amount, days, msg } of welcomes) move(ago(service, days), acctid, amount, { rewardtype: reasons.team, msg });
    for (const { acctid, days, ...mail } of mails(db)) post(ago(service, days), acctid, mail);
    for (const [name, attendcnt] of Object.entries(checkedIn)) {
      db.update('account', idOf(name), { attendcnt, attenddate: daysFrom(now(), -1).slice(0, 10) }, 'acctid');
    }
    for (const { from, to, amount, days, msg, answer: reply } of gifts) {
      give(ago(service, days), from, to, amount, msg);
      if (!reply) continue;
      const { idx } = db.get<{ idx: number }>`select max(idx) as idx from postbox`!;
      answer(ago(service, reply.days), to, idx, reply.msg, reply.photo);
      collect(ago(service, reply.days), to, idx);
    }
    const old = db.all<{ idx: number; acctid: number }>`
      select * from postbox where createddate < ${daysFrom(now(), -7)} and recvdate = '' and rewardtype <> ${reasons.checkIn}`;
    for (const { idx, acctid } of old) collect(service, acctid, idx);
  },

  commands: (service) => {
    const { db, now } = service;
    return {
      send_check_attendance: ({ acctid }) => {
        if (!switches.checkIn) return notToday;
        const today = seoul(now()).slice(0, 10);
        const { changes } = db.run`
          update account set attenddate = ${today}, attendcnt = attendcnt % ${cells} + 1
          where acctid = ${sender(db, acctid).acctid} and accttype = 'usr' and attenddate <> ${today}`;
        if (!changes) return notToday;
        post(service, acctid, { rewardtype: reasons.checkIn, itemcnt: switches.checkInReward });
        return { ...done, attendcnt: member(db, acctid)?.['attendcnt'] };
      },

      send_sponsor: ({ acctid, targetid, spamt, msg }) =>
        give(service, acctid, targetid, Number(spamt), wordsOf(msg)),

      send_postbox_list: ({ acctid, page }) =>
        list(db.all`select * from mail where acctid = ${acctid} and recvdate = '' order by createddate desc, idx desc
          ${pageFrom(page)}`),
      send_postbox_recv: ({ acctid, idx }) => collect(service, sender(db, acctid).acctid, idx),
      send_postbox_info: ({ acctid, idx }) =>
        db.get`select *, params as avatar, createddate as createdate, recvdate <> '' as deleted
          from mail where idx = ${idx} and acctid = ${acctid}` ?? gone,

      send_sponsor_msg: ({ acctid, msg, photo, toidx }) => answer(service, acctid, toidx, wordsOf(msg), photo),
      /** The newest messages between two people, as they were said. */
      send_sponsor_msg_list: ({ acctid, targetid, page }) =>
        list(db.all`
          select m.idx, senderid as acctid, sendernm as nicknm, params as avatar, toidx, a.acctid as toacctid,
            a.nicknm as tonicknm, msg, m.photo, m.createddate
          from mail m join account a on a.acctid = m.acctid
          where rewardtype in (${reasons.gift}, ${reasons.answer}) and
            ((m.acctid = ${acctid} and senderid = ${targetid}) or (m.acctid = ${targetid} and senderid = ${acctid}))
          order by m.createddate desc, m.idx desc ${pageFrom(page)}`.reverse()),
    };
  },
};
