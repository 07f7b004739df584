import { several, written } from '../base/forms';
import { seoul } from '../base/seoul';
import { tellFans } from '../inbox/notify';
import { type Account, sender } from '../people/people';
import { done, gone, list, refuse, type Service, type Topic } from '../topic';
import { decorate } from './demo/decorate';

const incomplete = refuse(400);

/** A notification: an agency has posted something. */
const posted = 40;

type Form = Record<string, unknown>;
type Columns = Parameters<typeof written>[0];

/** What accounts keep on their own profile: they add to it, change it and take it away, and nobody else does. */
type Shelf = {
  table: string;
  dated: string;
  columns: Columns;
  /** These are never empty. */
  required: string;
  isFor: (account: Account) => boolean;
};

const highlights: Shelf = {
  table: 'highlight', dated: 'date', required: 'imgdata', isFor: () => true,
  columns: { imgtype: Number, imgdata: several, imgtxt: String },
};
const notices: Shelf = {
  table: 'biznotice', dated: 'createddate', required: 'title', isFor: ({ accttype }) => accttype !== 'usr',
  columns: { title: String, content: String, photo: several },
};

const keep = ({ db, now }: Service, { table, dated, columns, required, isFor }: Shelf) => {
  const ownerOf = (idx: unknown) => db.find<{ acctid: number }>(table, Number(idx))?.acctid;
  return {
    add: (form: Form) => {
      const me = sender(db, Number(form['acctid']));
      const record = written(columns, form);
      if (!isFor(me)) return gone;
      if (!record[required]) return incomplete;
      return { ...done, idx: db.insert(table, { ...record, acctid: me.acctid, [dated]: seoul(now()) }) };
    },
    /** A form without changes comes without its owner too. */
    change: (form: Form) => {
      const changes = written(columns, form);
      if (!Object.keys(changes).length) return done;
      if (ownerOf(form['idx']) !== sender(db, Number(form['acctid'])).acctid) return gone;
      if (changes[required] === '') return incomplete;
      db.update(table, Number(form['idx']), changes);
      return done;
    },
    remove: ({ idx, acctid }: Form) => {
      const owner = ownerOf(idx);
      // The owner's other phone was faster.
      if (!owner) return done;
      if (owner !== sender(db, Number(acctid)).acctid) return gone;
      db.delete(table, Number(idx));
      return done;
    },
  };
};

/** Highlights, and the notices of agencies and hosts. */
export const showcase: Topic = {
  tables: `
    create table highlight (
      idx integer primary key autoincrement,
      acctid integer not null,
      imgtype integer not null,
      imgdata text not null,
      imgtxt text not null default '',
      date text not null
    );
    create index highlight_owner on highlight (acctid);
    create table biznotice (
      idx integer primary key autoincrement,
      acctid integer not null,
      title text not null,
      photo text not null default '',
      content text not null,
      createddate text not null
    );
    create index biznotice_owner on biznotice (acctid);
  `,

  seed: ({ db, now }) => decorate(db, now()),

  commands: (service) => {
    const { db } = service;
    const [highlight, notice] = [keep(service, highlights), keep(service, notices)];
    return {
      send_highlight_create: highlight.add,
      send_highlight_modify: highlight.change,
      send_highlight_delete: highlight.remove,
      send_highlight_list: ({ acctid }) =>
        list(db.all`select * from highlight where acctid = ${acctid} order by idx`),
      send_notice_biz_create: (form) => {
        const answer = notice.add(form);
        const { acctid, accttype, nicknm, avatar } = sender(db, Number(form['acctid']));
        if (answer.result === done.result && accttype === 'biz') {
          tellFans(service, acctid, { tagtype: posted, tagid: acctid, tagname: nicknm, tagimg: avatar });
        }
        return answer;
      },
      send_notice_biz_modify: notice.change,
      send_notice_biz_delete: notice.remove,
      send_notice_biz_list: ({ acctid }) =>
        list(db.all`select * from biznotice where acctid = ${acctid} order by idx desc`),
    };
  },
};
