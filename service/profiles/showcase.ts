import { BizNoticeRow, HighlightRow } from '@app/core/api/rows';
import { decorate } from './demo/decorate';
import { list, type Topic } from '../topic';

/** What people put on their own profile: highlights, and the notices of businesses and hosts. */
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

  commands: ({ db }) => ({
    send_highlight_list: ({ acctid }) =>
      list(HighlightRow, db.all`select * from highlight where acctid = ${acctid} order by idx`),
    send_notice_biz_list: ({ acctid }) =>
      list(BizNoticeRow, db.all`select * from biznotice where acctid = ${acctid} order by idx desc`),
  }),
};
