import { NoticeTabRow, PostboxRow } from '@app/core/api/rows';
import { seoul } from './seoul';
import { done, list, pageSize, type Service, type Topic } from './topic';

type Notification = { tagtype: number; tagid?: number; tagname?: string; tagimg?: string; tagext?: string };

/** Tells someone that something happened; nobody is told of their own doing. */
export const notify = ({ db, now }: Service, acctid: number, { tagid = 0, ...what }: Notification, by?: number) => {
  if (acctid !== by) db.insert('notification', { acctid, tagid, ...what, date: seoul(now()) });
};

/** What waits for one person: notifications, and a mailbox with star pieces to collect. */
export const inbox: Topic = {
  tables: `
    create table notification (
      idx integer primary key,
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
    create table postbox (
      idx integer primary key,
      acctid integer not null,
      rewardtype integer not null,
      senderid integer not null default 0,
      sendernm text not null default '',
      itemcd text not null default 'SP',
      itemcnt integer not null default 0,
      params text not null default '',
      createddate text not null,
      msg text not null default '',
      recvdate text not null default ''
    );
    create index postbox_owner on postbox (acctid);
  `,

  commands: ({ db }) => ({
    send_notice_tab_list: ({ acctid }) =>
      list(NoticeTabRow, db.all`select * from notification where acctid = ${acctid} order by date desc, idx desc limit 300`),
    send_notice_tab_read: ({ acctid, targetid }) => {
      db.run`update notification set readflg = 2 where idx = ${targetid} and acctid = ${acctid}`;
      return done;
    },
    send_postbox_list: ({ acctid, page }) =>
      list(
        PostboxRow,
        db.all`select * from postbox where acctid = ${acctid} and recvdate = ''
          order by createddate desc, idx desc limit ${pageSize} offset ${page}`,
      ),
  }),
};
