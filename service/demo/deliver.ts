import type { Db } from '../database';
import { daysFrom } from '../seoul';
import { reasons } from '../star-pieces';
import { idOf } from './cast';
import { challengeId } from './compete';
import { performers } from './performers';

/** Kinds of notifications. */
const kinds = { liked: 10, commented: 11, picked: 50, commentedEntry: 51, asked: 20, applied: 23 };

/** What has happened to everybody's things lately: the last few of each kind, unread when newer than yesterday. */
const notifyOwners = (db: Db, now: Date) => db.run`
  insert into notification (acctid, tagtype, tagid, tagname, tagimg, tagext, date, readflg)
  select owner, tagtype, tagid, coalesce(au.title, nicknm), coalesce(au.photo, avatar), nicknm, date, case when date > ${daysFrom(now, -1)} then 1 else 2 end
  from (
    select *, row_number() over (partition by owner, tagtype order by date desc) as recent from (
      select s.acctid as owner, ${kinds.liked} as tagtype, s.idx as tagid, l.acctid as who, l.date, 0 as audition
        from liked l join story s on s.idx = l.placeidx where place = 'story'
      union all select s.acctid, ${kinds.commented}, s.idx, c.acctid, c.ddate, 0 from comment c join story s on s.idx = c.placeidx where place = 'story'
      union all select e.acctid, ${kinds.picked}, e.idx, l.acctid, l.date, 0 from liked l join entry e on e.idx = l.placeidx where place = 'entry'
      union all select e.acctid, ${kinds.commentedEntry}, e.idx, c.acctid, c.ddate, 0 from comment c join entry e on e.idx = c.placeidx where place = 'entry'
      union all select u.acctid, ${kinds.asked}, u.idx, c.acctid, c.ddate, u.idx from comment c join audition u on u.idx = c.placeidx where place = 'audition'
      union all select u.acctid, ${kinds.applied}, u.idx, p.acctid, p.date, u.idx from application p join audition u on u.idx = p.idx
    ) where who <> owner
  )
  join account on account.acctid = who left join audition au on au.idx = audition where recent <= 6 order by date`;

/** Fills notifications, and puts what the team sends into mailboxes: a greeting, and the prizes of the last challenge. */
export const deliver = (db: Db, now: Date) => {
  notifyOwners(db, now);
  const greetings = Object.keys(performers).map((name) => ({
    acctid: idOf(name), rewardtype: reasons.team, itemcnt: 300, msg: '8초의 무대와 함께해요', createddate: daysFrom(now, -3.4),
  }));
  const best = db.all<{ acctid: number }>`
    select entry.acctid from entry join liked on place = 'entry' and placeidx = entry.idx
    where clgidx = ${challengeId('firstline')} group by entry.idx order by count(*) desc limit 3`;
  const prizes = best.map(({ acctid }, k) => ({
    acctid, rewardtype: reasons.ranking, itemcnt: [3000, 2000, 1000][k], msg: '', createddate: daysFrom(now, -4),
  }));
  db.insertAll('postbox', [...greetings, ...prizes]);
};
