import fs from 'node:fs';
import path from 'node:path';
import { readCsv } from '@app/core/api/csv';
import { reasons } from '@app/core/mail';
import type { Db } from '../base/database';
import { daysFrom, seoul } from '../base/seoul';
import { nameOf } from '../people/demo/cast';
import { audience } from '../people/demo/crowd';
import { performers } from '../people/demo/performers';
import { sender } from '../people/people';
import { done, gone, refuse, type Topic } from '../topic';
import { banner, beginCampaign, type Campaign, campaignOf, goalcount, maxcount } from './campaign';

const [alreadyAsked, tooFewMissions, tooManyPeople] = [371, 439, 409].map(refuse);

/** How far a reward is: asked for, or on show. */
const [requested, delivered] = [2, 3];
/** How many days it takes to hang up. */
const delivery = 2;
/** The first level is reward type 4. */
const firstType = 4;

/** The missions and the artists of the campaign are files of the app. */
const table = (name: string) => readCsv(fs.readFileSync(path.resolve('src/assets', name), 'utf8'));
const missions = table('mission_list.csv').map(({ eventid, type, count }) => ({
  eventid: Number(eventid), type: Number(type), endcnt: Number(count),
}));
const artists = new Set(table('reward_list.csv').map(({ idx }) => idx));

/** What somebody has done since the campaign began, by the kind of mission. */
const deedsOf = (db: Db, acctid: number, { startdate }: Campaign) =>
  db.get<Record<number, number>>`
    select (select count(*) from postbox
        where acctid = ${acctid} and rewardtype = ${reasons.checkIn} and createddate >= ${startdate}) as "10",
      (select count(*) from comment where acctid = ${acctid} and place = 'article' and ddate >= ${startdate}) as "11",
      (select count(*) from liked where acctid = ${acctid} and place = 'entry' and date >= ${startdate}) as "5"`!;

const progressOf = (db: Db, acctid: number, campaign: Campaign) => {
  const deeds = deedsOf(db, acctid, campaign);
  return missions.map((mission) => ({ ...mission, progresscnt: Math.min(mission.endcnt, deeds[mission.type] ?? 0) }));
};

type Claim = { level: number; acctid: number; date: string };
const claimsOf = (db: Db, { idx }: Campaign) => db.all<Claim>`select level, acctid, date from claim where campaign = ${idx}`;
/** How many people have asked for each level's reward. */
const counted = (claims: Claim[]) => goalcount.map((_, level) => claims.filter((claim) => claim.level === level).length);

/** The mission campaign: everybody's progress, and the rewards that people ask for. */
export const missionCampaign: Topic = {
  tables: `
    create table campaign (
      idx integer primary key autoincrement,
      startdate text not null,
      enddate text not null
    );
    create table claim (
      campaign integer not null,
      level integer not null,
      acctid integer not null,
      artist text not null,
      date text not null,
      primary key (campaign, level, acctid)
    ) without rowid;
  `,

  seed: ({ db, now }) => {
    const campaign = beginCampaign(db, new Date(now().getTime() - 9 * 86_400_000));
    const date = daysFrom(now(), -1);
    // The performers, as whom people sign in, still have everything before them.
    const fans = audience('haneul', 'missions').filter((fan) => !(nameOf(fan) in performers));
    const ask = (level: number) => (acctid: number) => ({ campaign, level, acctid, artist: `${1 + (acctid % artists.size)}`, date });
    db.insertAll('claim', [61, 27, 8].flatMap((count, level) => fans.slice(0, count).map(ask(level))));
  },

  commands: ({ db, now }) => ({
    send_instant_mission_list: ({ acctid }) => {
      const { acctid: me } = sender(db, acctid);
      const campaign = campaignOf(db, now());
      if (!campaign) return { ...done, lists: [] };
      const claims = claimsOf(db, campaign);
      const stateOf = (claim?: Claim) => (!claim ? 0 : claim.date < daysFrom(now(), -delivery) ? delivered : requested);
      const state = goalcount.map((_, level) => stateOf(claims.find((claim) => claim.level === level && claim.acctid === me)));
      const lists = progressOf(db, me, campaign);
      return { ...done, state, curcount: counted(claims), maxcount, goalcount, banner, lists };
    },

    /** Each level is rewarded once a campaign, as long as there is room. */
    send_instant_mission_reward: ({ acctid, rewardtype, reward_cd }) => {
      const { acctid: me, accttype } = sender(db, acctid);
      const campaign = campaignOf(db, now());
      const level = Number(rewardtype) - firstType;
      if (!campaign || accttype !== 'usr' || !goalcount[level] || !artists.has(String(reward_cd))) return gone;
      const claims = claimsOf(db, campaign);
      if (claims.some((claim) => claim.level === level && claim.acctid === me)) return alreadyAsked;
      const points = progressOf(db, me, campaign).filter(({ progresscnt, endcnt }) => progresscnt >= endcnt).length;
      if (points < goalcount[level]) return tooFewMissions;
      if (counted(claims)[level] > maxcount[level]) return tooManyPeople;
      db.insert('claim', { campaign: campaign.idx, level, acctid: me, artist: String(reward_cd), date: seoul(now()) });
      return done;
    },
  }),
};
