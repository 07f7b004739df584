import { type Db, type Sql, sql } from '../../base/database';
import { daysFrom } from '../../base/seoul';
import { reasons } from '../star-pieces';
import { idOf } from '../../people/demo/cast';
import { challengeId } from '../../challenges/demo/compete';
import { performers } from '../../people/demo/performers';

/** What happened to whose things: the kind of notification, what people did, and what they did it to. */
const happened = (tagtype: number, did: Sql, things: Sql) => sql`
  select things.acctid as owner, ${tagtype} as tagtype, things.idx as tagid, did.acctid as who, did.date
  from (${did}) did join ${things} things on things.idx = did.placeidx`;

const likes = (place: string) => sql`select placeidx, acctid, date from liked where place = ${place}`;
const comments = (place: string) => sql`select placeidx, acctid, ddate as date from comment where place = ${place}`;
const applications = sql`select idx as placeidx, acctid, date from application`;

/** Tells everybody the last few things of each kind; those since yesterday are unread. */
const notifyOwners = (db: Db, now: Date) => db.run`
  insert into notification (acctid, tagtype, tagid, tagname, tagimg, tagext, date, readflg)
  select owner, tagtype, tagid, coalesce(title, nicknm), coalesce(audition.photo, avatar), nicknm, date,
    case when date > ${daysFrom(now, -1)} then 1 else 2 end
  from (
    select *, row_number() over (partition by owner, tagtype order by date desc) as recent from (
      ${happened(10, likes('story'), sql`story`)} union all ${happened(11, comments('story'), sql`story`)}
      union all ${happened(50, likes('entry'), sql`entry`)} union all ${happened(51, comments('entry'), sql`entry`)}
      union all ${happened(20, comments('audition'), sql`audition`)} union all ${happened(23, applications, sql`audition`)}
    ) where who <> owner
  )
  join account on account.acctid = who left join audition on audition.idx = tagid and tagtype in (20, 23)
  where recent <= 6 order by date`;

/** Fills notifications, and puts what the team sends into mailboxes: a greeting, and the prizes of the last challenge. */
export const deliver = (db: Db, now: Date) => {
  notifyOwners(db, now);
  const greetings = Object.keys(performers).map((name) => ({
    acctid: idOf(name),
    rewardtype: reasons.team,
    itemcnt: 300,
    msg: '8초의 무대와 함께해요',
    createddate: daysFrom(now, -3.4),
  }));
  const best = db.all<{ acctid: number }>`
    select entry.acctid from entry join liked on place = 'entry' and placeidx = entry.idx
    where clgidx = ${challengeId('firstline')} group by entry.idx order by count(*) desc limit 3`;
  const prizes = best.map(({ acctid }, k) => ({
    acctid,
    rewardtype: reasons.ranking,
    itemcnt: [3000, 2000, 1000][k],
    msg: '',
    createddate: daysFrom(now, -4),
  }));
  db.insertAll('postbox', [...greetings, ...prizes]);
};
