import { countryList } from '@app/core/static/countries';
import { randomInt } from 'node:crypto';
import type { Db } from '../base/database';
import { pace } from '../base/pace';
import { done, refuse, StatusError, type Topic, unknownAccount } from '../topic';

const wrongCode = refuse(400);
const notSent = 429;

const minute = 60_000;
const codesAnHour = 5;
const triesACode = 5;

type Sent = { phone: string; code: string; until: number; tries: number };

export const isPhone = (phone: unknown) => /^\+\d{9,19}$/.test(String(phone));

/** Whether somebody has shown that they hold this phone. */
export const isProven = (db: Db, uid: string, phone: string) =>
  !!db.get`select 1 from provenphone where uid = ${uid} and phone = ${sameNumber(phone)}`;

/** Proves that a phone is in somebody's hands by a code in a text message. Codes live in memory only. */
export const phones: Topic = {
  tables: 'create table provenphone (uid text not null, phone text not null, primary key (uid, phone));',

  commands: ({ db, now, say }) => {
    const open = new Map<string, Sent>();
    const codes = pace(codesAnHour, 60 * minute);

    return {
      send_req_phone_twilio: ({ country, phone }, { uid }) => {
        if (!uid) throw new StatusError(unknownAccount);
        const time = now().getTime();
        if (!isPhone(phone) || codes.isOver(uid, now())) throw new StatusError(notSent);
        codes.count(uid, now());
        const code = String(randomInt(1e6)).padStart(6, '0');
        open.set(uid, { phone, code, until: time + 5 * minute, tries: 0 });
        say(`Text message to ${dialled(phone, country)}: your Zelvoria code is ${code}`);
        return done;
      },

      send_verify_phone_twilio: ({ phone, pincode }, { uid }) => {
        const sent = open.get(uid);
        if (!sent || sent.phone !== phone || sent.until < now().getTime() || sent.tries >= triesACode) return wrongCode;
        sent.tries += 1;
        if (sent.code !== pincode) return wrongCode;
        open.delete(uid);
        db.run`insert or ignore into provenphone values (${uid}, ${sameNumber(phone)})`;
        db.run`update account set phoneflg = 3 where masterid = ${uid} and leftdate = ''`;
        return done;
      },
    };
  },
};

/** People type their number as at home, with the 0 that doesn't follow a dial code: "+82010…". */
const dialled = (phone: string, country: string) => {
  const dial = countryList.find(({ code_str }) => code_str === country)?.code;
  return phone.replace(`+${dial}0`, `+${dial}`);
};

/** The same for every way of typing a number. */
export const sameNumber = (phone: string) =>
  dialled(phone, countryList.find(({ code }) => phone.startsWith(`+${code}0`))?.code_str ?? '');
