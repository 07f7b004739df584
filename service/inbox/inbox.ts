import { deliver } from './demo/deliver';
import { done, list, type Topic } from '../topic';

/** What a person is told. */
export const inbox: Topic = {
  tables: `
    create table notification (
      idx integer primary key autoincrement,
      acctid integer not null,
      tagtype integer not null,
      tagid integer not null default 0,
      tagname text not null default '',
      tagimg text not null default '',
      tagext text not null default '',
      date text not null,
      readflg integer not null default 1,
      tabtype integer not null default 1
    );
    create index notification_owner on notification (acctid, date);
  `,

  seed: ({ db, now }) => deliver(db, now()),

  commands: ({ db }) => ({
    send_notice_tab_list: ({ acctid }) =>
      list(db.all`select * from notification where acctid = ${acctid} order by date desc, idx desc limit 300`),
    send_notice_tab_read: ({ acctid, targetid }) => {
      db.run`update notification set readflg = 2 where idx = ${targetid} and acctid = ${acctid}`;
      return done;
    },
  }),
};
