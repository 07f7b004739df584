import { type Db, sql } from '../base/database';
import { daysFrom } from '../base/seoul';
import { challengeId, startSprint } from '../challenges/demo/compete';
import { challenges } from '../challenges/demo/contests';
import { castings } from '../auditions/demo/hire';
import { beginCampaign, campaignOf } from '../events/campaign';

/**
 * Moves the events of the demo community on by the days since its data was made, so that something is always running,
 * ending and over. What people wrote keeps its time. The shortest challenge begins anew at every start, and a mission
 * campaign when the last one is over.
 */
export const renew = (db: Db, now: Date) => {
  const { days } = db.get<{ days: number }>`
    select cast(julianday(${daysFrom(now, challenges.eight.from)}) - julianday(startdate) as integer) as days
    from challenge where idx = ${challengeId('eight')}` ?? { days: 0 };
  const later = `+${days} days`;
  db.transaction(() => {
    startSprint(db, now);
    if (!campaignOf(db, now)) beginCampaign(db, now);
    if (days < 1) return;
    const others = sql`<> ${challengeId('sprint')}`;
    db.run`update challenge set startdate = datetime(startdate, ${later}), enddate = datetime(enddate, ${later})
      where idx ${others}`;
    db.run`update clground set uploaddate = datetime(uploaddate, ${later}), rounddate = datetime(rounddate, ${later}),
      rankdate = datetime(rankdate, ${later}) where clgidx ${others}`;
    db.run`update audition set enddate = date(enddate, ${later}) where idx <= ${castings().length}`;
    db.run`update curation set enddate = date(enddate, ${later})`;
    db.run`update election set startdate = datetime(startdate, ${later}), enddate = datetime(enddate, ${later})`;
    db.run`update ballot set votedate = datetime(votedate, ${later}) where phone = ''`;
  });
};
