import { type Db, type Sql, sql } from '../../base/database';
import { daysFrom } from '../../base/seoul';
import { idOf } from '../../people/demo/cast';
import { performers } from '../../people/demo/performers';
import { happened } from './happened';
import { inTheirLanguage, messages } from './team';

/** So many of each kind are still there. */
const most = 4;

const all = (parts: readonly Sql[]) => parts.reduce((whole, part) => sql`${whole} union all ${part}`);

/** Tells everybody the last few things of each kind, one of each thing; those since yesterday are unread. */
const tellAll = (db: Db, now: Date) => {
  const events = Object.entries(happened).map(([kind, what]) => sql`select ${Number(kind)} as tagtype, * from (${what})`);
  db.run`
    insert into notification (acctid, tagtype, tagid, tagname, tagimg, tagext, date, readflg)
    select owner, tagtype, tagid, coalesce(au.title, i.title, who.nicknm, ''),
      coalesce(au.photo, i.mainimg, replace(s.photo, '.mp4', '.jpg'), who.avatar, ''), coalesce(who.nicknm, ''), date,
      case when date > ${daysFrom(now, -1)} then 1 else 2 end
    from (
      select *, row_number() over (partition by owner, tagtype order by date desc) as recent from (
        select *, row_number() over (partition by owner, tagtype, tagid order by (who * 7919 + tagid * 104729) % 1009) as one from (${all(events)})
        where who <> owner and date < ${daysFrom(now, 0)}
      ) where one = 1
    )
    left join account who on who.acctid = who
    left join audition au on au.idx = tagid and tagtype between 20 and 25
    left join shopitem i on i.idx = tagid and tagtype between 60 and 89
    left join story s on s.idx = tagid and tagtype = 13
    where recent <= ${most} order by date`;
};

/** Fills everybody's notifications with what others have done, and with what the team has to say. */
export const deliver = (db: Db, now: Date) => {
  tellAll(db, now);
  const people = Object.entries(performers);
  db.insertAll(
    'notification',
    messages.flatMap(({ kind, days, words }) =>
      people.map(([name, { country }]) => ({
        acctid: idOf(name), tagtype: kind, tagname: inTheirLanguage(country, words), date: daysFrom(now, -days), readflg: 2,
      })),
    ),
  );
};
