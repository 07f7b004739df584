import { blocking, following } from './demo/crowd';
import { notify } from '../inbox/notify';
import { member, sender } from './people';
import { seoul } from '../base/seoul';
import { done, gone, list, type Topic } from '../topic';

type Kind = 'usr' | 'biz';

/** A notification: an agency keeps an eye on somebody. */
const noticed = 45;

/** Who is a fan of whom, which agency keeps an eye on whom, and who wants to see nothing of whom. */
export const relations: Topic = {
  tables: `
    create table follow (
      acctid integer not null,
      targetid integer not null,
      date text not null,
      primary key (acctid, targetid)
    ) without rowid;
    create index follow_target on follow (targetid);
    create table block (
      acctid integer not null,
      targetid integer not null,
      date text not null,
      primary key (acctid, targetid)
    ) without rowid;
  `,

  seed: ({ db, now }) => {
    db.insertAll('follow', following(now()));
    db.insertAll('block', blocking(now()));
  },

  commands: (service) => {
    const { db, now } = service;
    /** Both scraps and both ways of being a fan are one thing: an account follows another of a certain kind. */
    const follow = (from: Kind, to: Kind) => (asked: Record<string, unknown>) => {
      const { acctid, accttype } = sender(db, Number(asked['acctid']));
      const targetid = Number(asked['fromacctid']);
      // Also those who have left meanwhile.
      if (asked['flag'] === 'D') db.run`delete from follow where acctid = ${acctid} and targetid = ${targetid}`;
      else if (accttype !== from || member(db, targetid)?.accttype !== to || targetid === acctid) return gone;
      else {
        const { changes } = db.run`insert or ignore into follow values (${acctid}, ${targetid}, ${seoul(now())})`;
        if (changes && from === 'biz') notify(service, targetid, { tagtype: noticed });
      }
      return done;
    };
    const followed = (acctid: number, kind: Kind) => db.all`
      select a.*, nicknm as name, avatar as photo, "update" as updateddate from follow f join member a on a.acctid = f.targetid
      where f.acctid = ${acctid} and a.accttype = ${kind} order by f.date desc`;

    return {
      send_usr_scrap_usr: follow('usr', 'usr'),
      send_usr_scrap_biz: follow('usr', 'biz'),
      send_biz_scrap_usr: follow('biz', 'usr'),
      send_usr_scrap_list_usr: ({ acctid }) => followed(acctid, 'usr'),
      send_usr_scrap_list_biz: ({ acctid }) => followed(acctid, 'biz'),
      send_biz_scrap_list_usr: ({ acctid }) => followed(acctid, 'usr'),
      send_usr_scrap_list_myfan: ({ acctid }) =>
        db.all`select a.* from follow f join member a on a.acctid = f.acctid
          where f.targetid = ${acctid} and a.accttype = 'usr' order by f.date desc`,

      send_acct_block: ({ acctid, targetid, statecd }) => {
        const me = sender(db, acctid).acctid;
        if (me === Number(targetid)) return gone;
        if (statecd === 'D') db.run`delete from block where acctid = ${me} and targetid = ${targetid}`;
        else db.run`insert or ignore into block values (${me}, ${targetid}, ${seoul(now())})`;
        return done;
      },
      send_acct_block_list: ({ acctid }) =>
        list(db.all`select a.acctid, accttype as type, nicknm as name from block b join member a on a.acctid = b.targetid
          where b.acctid = ${acctid} order by b.date desc`),
    };
  },
};
