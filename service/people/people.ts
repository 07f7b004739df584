import { type Db, sql } from '../base/database';
import { accounts } from './demo/cast';
import { seoul } from '../base/seoul';
import { done, gone, StatusError, type Topic, unknownAccount } from '../topic';

/** The status for someone who has left. */
const leftAccount = 342;

export type Account = {
  acctid: number;
  accttype: 'usr' | 'biz' | 'host';
  masterid: string;
  email: string;
  /** A user's ID, an agency's or a host's name. */
  nicknm: string;
  /** The face of a user, the emblem of an agency or a host. */
  avatar: string;
  country: string;
  /** The review of their profile: 1 not handed in, 2 under review, 3 approved, 4 to be changed. */
  authflg: number;
  /** Their star pieces. */
  spamt: number;
  [column: string]: string | number;
};

/** Someone who is still here, by id. */
export const member = (db: Db, acctid: number) => db.get<Account>`select * from member where acctid = ${acctid}`;

/** The account that a command is sent for; a command without one ends here. */
export const sender = (db: Db, acctid: number): Account => {
  const found = member(db, acctid);
  if (found) return found;
  const left = db.get`select acctid from account where acctid = ${acctid}`;
  throw new StatusError(left ? leftAccount : unknownAccount);
};

/** Keeps out whom the viewer has blocked. The account shown is `a` in every statement. */
export const notBlocked = (viewer: number) => sql`a.acctid not in (select targetid from block where acctid = ${viewer})`;

/** Moves someone up where people are listed by what they did last. */
export const touch = (db: Db, acctid: number, now: Date) =>
  db.run`update account set "update" = ${seoul(now)} where acctid = ${acctid}`;

const follows = (db: Db, acctid: number, targetid: number) =>
  db.get`select 1 from follow where acctid = ${acctid} and targetid = ${targetid}` ? 2 : 1;

/** What an agency or a host tells everybody. Who leads it, its phone and its number in the register are for itself. */
const company = (db: Db, acctid: number, kind: 'biz' | 'host', viewer: number) => {
  const one = db.get<{ acctid: number }>`
    select acctid, nicknm as name, avatar as photo, comment, country, coalesce(nullif(genre, ''), 'na') as genre, address,
      homepage, year, authflg, scrapcnt, "update"
    from member where acctid = ${acctid} and accttype = ${kind}`;
  const own = one?.acctid === viewer && db.get`select ceo, phone, regnum from member where acctid = ${acctid}`;
  return one && { ...one, ...own };
};

/** Where the review of a profile or an audition stands, by its `authflg`. */
export const [underReview, approved, toBeChanged] = [2, 3, 4];

const isApprovedAgency = (account?: Account) => account?.accttype === 'biz' && account.authflg === approved;

/** Accounts of every kind, and their own records. */
export const people: Topic = {
  tables: `
    create table account (
      acctid integer primary key autoincrement,
      accttype text not null check (accttype in ('usr', 'biz', 'host')),
      masterid text not null,
      email text not null default '',
      nicknm text not null,
      avatar text not null default '',
      comment text not null default '',
      country text not null default 'na',
      genre text not null default '',
      authflg integer not null default 1,
      phoneflg integer not null default 1,
      emailflg integer not null default 1,
      viewcnt integer not null default 0,
      attendcnt integer not null default 0,
      attenddate text not null default '',
      pushkey text not null default '',
      uuid text not null default '',
      authtype integer not null default 1,
      platform integer not null default 1,
      createddate text not null,
      "update" text not null,
      leftdate text not null default '',
      phone text not null default '',

      nicknm2 text not null default '',
      birth integer not null default 0,
      sex text not null default '0',
      look text not null default '',
      hashtag text not null default '',
      friend text not null default '',
      photo text not null default '',
      photo2 text not null default '',
      realnm text not null default '',
      job text not null default '',
      height integer not null default 0,
      weight integer not null default 0,
      location text not null default '',
      special text not null default '',
      career text not null default '',
      military text not null default '1',
      lang text not null default '',

      regnum text not null default '',
      ceo text not null default '',
      homepage text not null default '',
      address text not null default '',
      year integer not null default 0
    );
    create unique index account_master on account (masterid) where leftdate = '';
    create view member as
      select *, (select count(*) from follow where targetid = account.acctid) as scrapcnt,
        (select coalesce(sum(moved), 0) from spledger where acctid = account.acctid) as spamt
      from account where leftdate = '';
  `,

  seed: ({ db, now }) => {
    const { performers, companies, fans } = accounts(now());
    for (const row of [...performers, ...companies]) db.insert('account', row);
    db.insertAll('account', fans);
  },

  commands: ({ db, now }) => ({
    send_login: ({ acctid }, caller) => {
      const { accttype, nicknm, avatar, comment, country, attenddate } = sender(db, acctid);
      const record = db.get`
        select acctid, email, authflg, phoneflg, emailflg, spamt, attendcnt, country, pushkey, scrapcnt, genre
        from member where acctid = ${acctid}`;
      return {
        ...done,
        ...record,
        ...(accttype === 'usr' ? { nicknm, avatar } : { name: nicknm, photo: avatar }),
        attendflg: attenddate === seoul(now()).slice(0, 10) ? 1 : 0,
        countrycd: country === 'na' ? caller.country : country,
        comments: comment,
      };
    },

    send_check_firebase_uid: ({ masterid }) => {
      const found = db.get<Account>`select acctid, accttype from member where masterid = ${masterid}`;
      return found ? { ...done, flag: 1, ...found } : { ...done, flag: 0 };
    },

    send_profile_account_usr: ({ acctid }, caller) => {
      const one = db.get<{ acctid: number }>`
        select acctid, nicknm, nicknm2, avatar, comment, country, sex, look, birth, genre, hashtag, military, authflg,
          scrapcnt, viewcnt, "update"
        from member where acctid = ${acctid} and accttype = 'usr'`;
      if (!one) return gone;
      const flag = follows(db, caller.acctid, one.acctid);
      return { ...done, ...one, usrscrapflg: flag, scrapflg: flag };
    },

    send_profile_account_biz: ({ acctid, bizacctid }, caller) => {
      const one = company(db, bizacctid, 'biz', caller.acctid);
      return one ? { ...done, ...one, bizacctid: one.acctid, scrapflg: follows(db, acctid, one.acctid) } : gone;
    },

    send_profile_account_host: ({ targetid }, caller) => {
      const one = company(db, targetid, 'host', caller.acctid);
      return one ? { ...done, ...one, targetid: one.acctid, uid: member(db, one.acctid)!.masterid } : gone;
    },

    /** Name, phone number and measures are for their owner and for approved agencies; others only learn whom to talk to. */
    send_profile_extra_usr: ({ acctid, usracctid }) => {
      const one = member(db, usracctid);
      if (one?.accttype !== 'usr') return gone;
      const talent =
        (one.acctid === Number(acctid) || isApprovedAgency(member(db, acctid))) &&
        db.get`
          select photo, photo2, phone, realnm, job, height, weight, location, special, career, military, lang
          from member where acctid = ${usracctid}`;
      return { ...done, ...talent, uid: one.masterid, usracctid: one.acctid, scrapflg: follows(db, acctid, one.acctid) };
    },

    send_view_count: ({ acctid, targetid }) => {
      if (Number(acctid) !== Number(targetid))
        db.run`update account set viewcnt = viewcnt + 1 where acctid = ${targetid}`;
      return done;
    },

    send_gcm_token_reflect: ({ acctid, cur_token }) => {
      const one = sender(db, acctid);
      // A phone gets the messages of whoever signed in on it last.
      db.run`update account set pushkey = '' where pushkey = ${cur_token}`;
      db.run`update account set pushkey = ${cur_token} where acctid = ${one.acctid}`;
      return done;
    },

    /** Whoever signs out gets no more messages on this phone. */
    send_logout_account: ({ acctid }) => {
      db.run`update account set pushkey = '' where acctid = ${sender(db, acctid).acctid}`;
      return done;
    },

    /** The phone says that the address has been verified; the sign-in knows. */
    send_verify_email: ({ acctid }) => {
      const { masterid } = sender(db, acctid);
      const { changes } = db.run`
        update account set emailflg = 2 where acctid = ${acctid} and ${masterid} in (select uid from sign_in where verified)`;
      return changes ? done : gone;
    },
  }),
};
