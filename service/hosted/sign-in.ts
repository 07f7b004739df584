import { createHash, randomBytes, randomInt, scryptSync, timingSafeEqual } from 'node:crypto';
import type { Db } from '../base/database';
import { idOf } from '../people/demo/cast';
import { kitOf } from '../people/demo/sign-ins';
import { done, refuse, type Service, type Topic } from '../topic';
import type { Kit } from './kits';

/** Someone who can sign in, by e-mail and password or with one of the kits. */
export type SignIn = {
  uid: string;
  provider: 'email' | Kit;
  /** Who they are to their kit. */
  kitid: string;
  name: string;
  email: string;
  photo: string;
  verified: number;
};

/** The password of all demo people who sign in by e-mail. */
export const demoPassword = 'zelvoria';

/** Hashing is slow on purpose; tests make many services. */
let demoHash: string | undefined;

type NewSignIn = Pick<SignIn, 'uid' | 'provider' | 'name' | 'email'> & {
  /** As `hashed` makes it; only for a sign-in by e-mail. */
  password?: string;
  /** The address of their picture. */
  photo?: string;
  verified?: boolean;
};

/**
 * Adds someone who can sign in. Their `uid` is the `masterid` of their account. It has no hyphen, since two of them
 * joined by one name a talk; with Kakao or Naver it is "KAKAO" or "NAVER" and a number.
 */
export const addSignIn = (db: Db, { password = '', verified = true, ...person }: NewSignIn) => {
  const { uid, provider, email } = person;
  const [, kitid] = /^(?:KAKAO|NAVER)(\d+)$/.exec(uid) ?? [];
  const named = provider === 'kakao' || provider === 'naver';
  if (!/^[\w.]+$/.test(uid) || (named && !kitid)) throw new Error(`not a ${provider} user id: ${uid}`);
  db.insert('sign_in', {
    ...person,
    kitid: kitid ?? randomNumber(),
    email: email.toLowerCase(),
    password,
    verified,
  });
};

export const newUid = () => randomBytes(14).toString('hex');
export const randomNumber = () => String(randomInt(1e9, 1e10));

const scrypt = (password: string, salt: string) => scryptSync(password, salt, 32);

export const hashed = (password: string) => {
  const salt = randomBytes(16).toString('hex');
  return `${salt}:${scrypt(password, salt).toString('hex')}`;
};

export const isPassword = (password: string, hash: string) => {
  const [salt, expected] = hash.split(':');
  return timingSafeEqual(scrypt(password, salt), Buffer.from(expected, 'hex'));
};

export const signInOf = (db: Db, uid: string | undefined) => db.get<SignIn>`select * from sign_in where uid = ${uid}`;

/** What a ticket lets its bearer do. A kit's name stands for the kit's own access token. */
type Purpose = 'session' | 'custom' | 'verify' | 'reset' | Kit;

const hour = 3_600_000;

/** Makes a secret that stands for someone; only its hash is kept. Sessions last until the sign-out. */
export const ticket = ({ db, now }: Service, purpose: Purpose, uid: string) => {
  const code = randomBytes(24).toString('hex');
  const until = purpose === 'session' ? Number.MAX_SAFE_INTEGER : now().getTime() + hour;
  db.insert('ticket', { code: digest(code), purpose, uid, until });
  return code;
};

/** Whom a ticket stands for. */
export const bearer = ({ db, now }: Service, purpose: Purpose, code: unknown) => {
  const found = db.get<{ uid: string }>`
    select uid from ticket where code = ${digest(code)} and purpose = ${purpose} and until > ${now().getTime()}`;
  return signInOf(db, found?.uid);
};

export const spend = (db: Db, code: unknown) => db.run`delete from ticket where code = ${digest(code)}`;

const digest = (code: unknown) => createHash('sha256').update(String(code)).digest('hex');

/** Exchanges a kit's access token for a token of the hosted sign-in. */
const exchange = (service: Service, kit: Kit, token: unknown) => {
  const person = bearer(service, kit, token);
  if (!person) return refuse(500);
  return { ...done, token: ticket(service, 'custom', person.uid) };
};

/** Everyone who can sign in, and what proves it. */
export const signIn: Topic = {
  tables: `
    create table sign_in (
      uid text primary key,
      provider text not null,
      kitid text not null,
      name text not null,
      email text not null,
      photo text not null default '',
      password text not null,
      verified integer not null
    );
    create unique index sign_in_email on sign_in (email) where provider = 'email';
    create table ticket (code text primary key, purpose text not null, uid text not null, until integer not null);
  `,

  seed: ({ db }) => {
    const password = (demoHash ??= hashed(demoPassword));
    const kits = new Map(Object.entries(kitOf).map(([name, kit]) => [idOf(name), kit]));
    const all = db.all<{ acctid: number; uid: string; name: string; email: string; avatar: string }>`
      select acctid, masterid uid, nicknm name, email, avatar from account order by acctid`;
    for (const { acctid, uid, name, email, avatar } of all) {
      const kit = kits.get(acctid);
      if (kit) addSignIn(db, { uid, name, email, provider: kit, photo: `/service/media/profile-usr/s/${avatar}` });
      else addSignIn(db, { uid, name, email: email || `${name}@example.com`, provider: 'email', password });
    }
  },

  commands: (service) => ({
    send_naver_credential: ({ token }) => exchange(service, 'naver', token),
    send_kakao_credential: ({ token }) => exchange(service, 'kakao', token),
  }),
};

/** The people one can sign in as, for whoever has just started everything. */
export const whoCanSignIn = (db: Db) => {
  const [agency, host] = ['biz', 'host'].map(
    (accttype) => db.get<{ email: string }>`
      select sign_in.email from sign_in join account on masterid = uid where accttype = ${accttype} order by acctid`!,
  );
  return [
    `  an agency    ${agency.email}, password ${demoPassword}`,
    `  a host       ${host.email}, password ${demoPassword}`,
    '  a performer  any button of the login page: choose one of those it offers, or be someone new',
  ].join('\n');
};
