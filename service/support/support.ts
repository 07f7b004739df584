import type { Talk } from '@app/core/talk/talk';
import { removed } from '@app/hosted/query';
import { several } from '../base/forms';
import { daysFrom, seoul } from '../base/seoul';
import { notify } from '../inbox/notify';
import { type Account, sender } from '../people/people';
import { done, gone, refuse, type Service, type Topic } from '../topic';
import { letters } from './demo/letters';

const incomplete = refuse(400);

/** Notifications: an inquiry and a report have arrived. */
const [inquired, reported] = [102, 103];

type Form = Record<string, unknown>;

/** Keeps what somebody wrote to the team, shows it in the terminal, and says that it has arrived. */
const receive = (service: Service, tagtype: number, form: Form, about = '') => {
  const { db, now, say } = service;
  const { acctid, nicknm } = sender(db, Number(form['acctid']));
  const comment = String(form['comment'] ?? '').trim();
  if (!comment) return incomplete;
  db.insert('letter', { acctid, tagtype, about, comment, image: several(form['image']), date: seoul(now()) });
  say(`${tagtype === reported ? 'Report' : 'Inquiry'} of ${nicknm}${about && ` about ${about}`}: ${comment}`);
  notify(service, acctid, { tagtype });
  return done;
};

/** Takes an account out of its talks: it may do nothing there itself any more. One that nobody takes part in goes for good. */
const leaveTalks = ({ documents }: Service, acctid: number) => {
  for (const { id, data } of documents.list<Talk>({ collection: 'chats', contains: { field: 'users', value: acctid } })) {
    const talk = `chats/${id}`;
    const messages = () => documents.list({ collection: `${talk}/msgs` }).map((message) => `${talk}/msgs/${message.id}`);
    if (data.users!.length > 1) documents.merge(talk, { users: removed(acctid) });
    else for (const path of [...messages(), talk]) documents.delete(path);
  }
};

/** Whoever leaves is gone from every list at once, and gets no more messages. */
const leave = (service: Service, accttype: Account['accttype'], acctid: number) => {
  const { db, now } = service;
  const me = sender(db, acctid);
  if (me.accttype !== accttype) return gone;
  db.run`update account set leftdate = ${seoul(now())}, pushkey = '' where acctid = ${me.acctid}`;
  leaveTalks(service, me.acctid);
  return done;
};

/** What people tell the team, and how they leave. */
export const support: Topic = {
  tables: `
    create table letter (
      idx integer primary key autoincrement,
      acctid integer not null,
      tagtype integer not null,
      about text not null,
      comment text not null,
      image text not null,
      date text not null
    );
  `,

  seed: ({ db, now }) => {
    for (const [tagtype, all] of [[inquired, letters.inquiries], [reported, letters.reports]] as const) {
      db.insertAll('letter', all.map(({ days, ...letter }) => ({ ...letter, tagtype, image: '', date: daysFrom(now(), -days) })));
    }
  },

  commands: (service) => ({
    send_cs_report: (form) => receive(service, inquired, form),
    send_report: (form) => receive(service, reported, form, `${form['tagname']} (${form['tagtype']}, ${form['tagid']})`),
    send_delete_account_usr: ({ acctid }) => leave(service, 'usr', acctid),
    send_delete_account_biz: ({ acctid }) => leave(service, 'biz', acctid),
    send_delete_account_host: ({ acctid }) => leave(service, 'host', acctid),
  }),
};
