import { several, written } from '../base/forms';
import { type Account, sender, touch } from '../people/people';
import { isProven } from '../people/phones';
import { handIn } from '../people/reviews';
import { isFree, tidyName, nameTaken, registered } from '../people/sign-up';
import { done, gone, refuse, type Service, StatusError, type Topic } from '../topic';

/** How the fields of the three editors are stored. */
const basics = {
  avatar: several, nicknm: tidyName, nicknm2: String, comment: String, birth: Number, sex: String, country: String,
  look: String, genre: String, hashtag: several,
};
const talent = {
  lang: String, phone: String, realnm: String, job: String, height: Number, weight: Number, location: String,
  special: String, career: String, military: String, photo: several, photo2: String,
};
const company = {
  comment: String, genre: String, homepage: String, ceo: String, address: String, phone: String, regnum: String, year: Number,
};

type Form = Record<string, unknown>;

/** The status for a phone number of which nobody has shown that it is theirs. */
const notProven = 363;

/** What people change on their own profile. What agencies and performers rely on is looked through again. */
export const profileEditing: Topic = {
  tables: '',

  commands: (service) => ({
    send_profile_modify_usr_basic: (form) => {
      const me = sender(service.db, form['acctid']);
      if (me.accttype !== 'usr') return gone;
      return save(service, me, written(basics, form));
    },

    send_profile_modify_usr: (form) => {
      const me = sender(service.db, form['acctid']);
      if (me.accttype !== 'usr') return gone;
      const changes = written(talent, form);
      const { phone } = changes;
      if (phone && phone !== me['phone'] && !isProven(service.db, me.masterid, `+${phone}`)) throw new StatusError(notProven);
      return reviewed(service, me, save(service, me, changes));
    },

    send_profile_modify_biz: (form) => saveCompany(service, 'biz', form),
    send_profile_modify_host: (form) => saveCompany(service, 'host', form),
  }),
};

/** The editors of companies speak of a name and a photo where accounts have a nickname and an avatar. */
const saveCompany = (service: Service, kind: 'biz' | 'host', form: Form) => {
  const me = sender(service.db, Number(form['acctid']));
  if (me.accttype !== kind) return gone;
  const names = written({ nicknm: tidyName, avatar: several }, { nicknm: form['name'], avatar: form['photo'] });
  return reviewed(service, me, save(service, me, { ...written(company, form), ...names }));
};

const save = (service: Service, { acctid, accttype }: Account, changes: Record<string, string | number | undefined>) => {
  const { db, now } = service;
  const { nicknm, regnum } = changes;
  if (nicknm !== undefined && !isFree(service, nicknm, accttype, acctid)) return refuse(nameTaken);
  const known = regnum && db.get`select 1 from member where regnum = ${regnum} and acctid <> ${acctid}`;
  if (known) return refuse(registered);
  db.update('account', acctid, changes, 'acctid');
  touch(db, acctid, now());
  return done;
};

const reviewed = (service: Service, { acctid }: Account, answer: { result: number }) => {
  if (answer === done) handIn(service, 'profile', acctid);
  return answer;
};
