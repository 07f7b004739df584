import { type Db, type Sql, sql } from '../base/database';
import { seoul } from '../base/seoul';
import { notBlocked } from '../people/people';
import { comments, likers, reactions } from '../people/reactions';
import { done, gone, list, pageFrom, type Topic } from '../topic';

export type Entry = { idx: number; clgidx: number; round: number; acctid: number; photo: string };

/** Entries with their challenge's name, as a viewer sees them. */
export const entries = (db: Db, viewer: number, which: Sql) => db.all<Entry>`
  select e.*, nicknm, avatar, c.title as clgtitle, ${reactions('entry', sql`e.idx`, viewer)}
  from entry e join member a on a.acctid = e.acctid join challenge c on c.idx = e.clgidx
  where ${notBlocked(viewer)} and ${which}`;

const from = (country: string) => (country && country !== 'GLOBAL' ? sql`e.country = ${country}` : sql`true`);
/** What people can pick now: in a survival challenge the entries of the round that is voted on. */
const pickable = (time: string) => sql`
  ${time} between c.startdate and c.enddate and (c.clgtype = 1 or e.round in (
    select r.round from clground r where r.clgidx = c.idx and r.uploaddate <= ${time} and r.rounddate > ${time}))`;

const newestFirst = sql`order by createddate desc, e.idx desc`;

/** What people enter into challenges. */
export const entryLists: Topic = {
  tables: `
    create table entry (
      idx integer primary key autoincrement,
      clgidx integer not null,
      round integer not null default 1,
      acctid integer not null,
      country text not null default 'na',
      photo text not null,
      content text not null default '',
      createddate text not null,
      playtm integer not null default 0,
      thumb text not null default ''
    );
    create index entry_challenge on entry (clgidx, round);
    create index entry_author on entry (acctid);
  `,

  commands: ({ db, now }) => ({
    send_clg_post_list: ({ idx, acctid, page, country }) =>
      list(entries(db, acctid, sql`clgidx = ${idx} and ${from(country)} ${newestFirst} ${pageFrom(page)}`)),

    send_clg_post_rank_list: ({ acctid, idx, country }) => {
      const best = entries(db, acctid, sql`clgidx = ${idx} and ${from(country)} order by "like" desc, e.idx`);
      return list(best.map((entry, k) => ({ ...entry, rank: k + 1 })));
    },

    send_clg_post_info: ({ acctid, idx }) => {
      const [entry] = entries(db, acctid, sql`e.idx = ${idx}`);
      return entry ? { ...done, ...entry } : gone;
    },

    send_my_clgpost_list: ({ acctid, page }, caller) =>
      list(entries(db, caller.acctid, sql`e.acctid = ${acctid} ${newestFirst} ${pageFrom(page)}`)),

    /** Two rows for home: what is picked most this month, and the newest entry of each whom few know yet. */
    send_recommend_clgpost_list: ({ acctid, type }) => {
      const offered = pickable(seoul(now()));
      const loved = entries(db, acctid, sql`${offered} order by "like" desc limit 20`);
      const known = new Set(loved.map(({ idx }) => idx));
      const ofNewFaces = entries(db, acctid, sql`${offered} order by a.scrapcnt, createddate limit 100`);
      const newest = new Map(ofNewFaces.map((entry) => [entry.acctid, entry]));
      const discovered = [...newest.values()].filter(({ idx }) => !known.has(idx)).slice(0, 20);
      const both = [
        ...loved.map((entry) => ({ ...entry, types: 1 })),
        ...discovered.map((entry) => ({ ...entry, types: 2 })),
      ];
      const titles = [
        ['지금 가장 많이 픽한 무대', 'Most picked right now'],
        ['처음 만나는 얼굴들', 'New faces to discover'],
      ] as const;
      const asked = both.filter(({ types }) => Number(type) === 100 || types === Number(type));
      return { ...list(asked), titles };
    },

    /** One order for each seed, so that the pages of a viewer follow each other without repeats. */
    send_recommend_clgpost_list2: ({ acctid, page, seed }) =>
      list(entries(
        db,
        acctid,
        sql`true order by (e.idx * ${Number(seed) || 1} * 7919) % 10007, e.idx ${pageFrom(page)}`,
      )),

    send_clg_post_comment_list: ({ idx, acctid }) => comments(db, 'entry', idx, acctid),
    send_clg_post_like_list: ({ idx }) => likers(db, 'entry', idx),
  }),
};
