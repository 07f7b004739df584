import { sql } from '../base/database';
import { textOf } from '../base/forms';
import { signInOf } from '../hosted/sign-in';
import type { Account } from './people';
import { daysFrom, seoul } from '../base/seoul';
import { done, refuse, type Service, type Topic } from '../topic';

type Kind = Account['accttype'];
type Form = Record<string, string>;

const unknownPerson = 404;
export const nameTaken = 204;
const deviceUsed = 217;
const leftLately = 218;
export const registered = 340;

/** A name as it is shown: what stands around it, a second space in it and signs without a width wouldn't be seen. */
export const tidyName = (name: unknown) => textOf(String(name ?? '').normalize().replace(/[\s\p{Default_Ignorable_Code_Point}]+/gu, ' '));

const restricted = /zelvoria|젤보리아|admin|official|관리자|운영자/i;

/** New accounts, the names that are free for them, and the address that a company signs in with. */
export const signUp: Topic = {
  tables: 'create index account_device on account (uuid);',

  commands: (service) => ({
    send_signup_usr: (form) => create(service, 'usr', form, user(form)),
    send_signup_biz: (form) => create(service, 'biz', form, company(form)),
    send_signup_host: (form) => create(service, 'host', form, company(form)),

    send_check_nicknm: ({ nicknm, accttype }) => (isFree(service, nicknm, accttype) ? done : refuse(nameTaken)),

    /** Registration numbers are public, so the address is only hinted at. */
    send_account_find_email_biz: ({ regnum }) => {
      const found = service.db.get<Account>`select email from member where regnum = ${regnum} and accttype <> 'usr'`;
      return { ...done, email: found?.email.replace(/(?<=^..).*(?=@)/, '***') ?? '' };
    },
  }),
};

type Profile = ReturnType<typeof user | typeof company>;

const user = ({ nicknm, avatar, birth, sex, friend, genre, look }: Form) => ({
  nicknm: tidyName(nicknm), avatar, sex, friend, birth: Number(birth), genre: chosen(genre), look: chosen(look),
});

const company = ({ name, photo, regnum, ceo, phone, address }: Form) => ({
  nicknm: tidyName(name), avatar: photo, regnum, ceo, phone, address,
});

/** "na" stands for nothing. */
const chosen = (list: string) => (list === 'na' ? '' : list);

/** Binds a new account to whoever is signed in. */
const create = (service: Service, accttype: Kind, form: Form, profile: Profile) => {
  const { db, now } = service;
  const { masterid, uuid, email, country = 'na', authtype, platform } = form;
  if (!signInOf(db, masterid)) return refuse(unknownPerson);
  // The reply to an earlier try may have been lost.
  const known = db.get<Account>`select acctid from member where masterid = ${masterid}`;
  if (known) return { ...done, acctid: known.acctid };

  const refusal = refusalOf(service, accttype, form, profile);
  if (refusal) return refuse(refusal);
  const today = seoul(now());
  const acctid = db.insert('account', {
    ...profile, accttype, masterid, uuid, email, country, authtype: Number(authtype), platform: Number(platform),
    createddate: today, update: today,
  });
  return { ...done, acctid };
};

const refusalOf = (service: Service, accttype: Kind, { masterid, uuid, email, regnum }: Form, { nicknm }: Profile) => {
  const { db, now } = service;
  const left = db.get`
    select 1 from account
    where leftdate > ${daysFrom(now(), -14)} and (masterid = ${masterid} or email = ${email})`;
  if (left) return leftLately;
  if (db.get`select 1 from account where uuid = ${uuid} and createddate > ${daysFrom(now(), -1)}`) return deviceUsed;
  if (!isFree(service, nicknm, accttype)) return nameTaken;
  if (regnum && db.get`select 1 from member where regnum = ${regnum}`) return registered;
  return undefined;
};

/** Users have names of their own; agencies and hosts share theirs. */
export const isFree = ({ db }: Service, wanted: unknown, accttype: Kind, except = 0) => {
  const name = tidyName(wanted);
  const kinds = accttype === 'usr' ? sql`accttype = 'usr'` : sql`accttype <> 'usr'`;
  return (
    !restricted.test(name) && !db.get`select 1 from member where lower(nicknm) = lower(${name}) and ${kinds} and acctid <> ${except}`
  );
};
