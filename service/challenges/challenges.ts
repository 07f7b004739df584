import {
  ClgCommentRow,
  ChallengeRow,
  ClgPostRow,
  ClgRankRow,
  MyClgPostRow,
  RecoClgPostRow,
  RecoNextClgPostRow,
  TitledBannerRow,
} from '@app/core/api/rows';
import { bannersFor } from '../content/content';
import { type Db, type Sql, sql } from '../base/database';
import { compete } from './demo/compete';
import { notBlocked } from '../people/people';
import { comments, likers, reactions } from '../people/reactions';
import { admitted, type Round, roundsOf, standing } from './rounds';
import { seoul } from '../base/seoul';
import { done, gone, list, pageFrom, refused, rows, type Topic } from '../topic';

const survival = 2;
/** The challenge is closed, or there never was one. */
const unavailable = 366;

type Challenge = { idx: number; clgtype: number; [column: string]: string | number };

/** Entries with their challenge's name, as a viewer sees them. */
export const entries = (db: Db, viewer: number, which: Sql) => db.all<{ idx: number; acctid: number }>`
  select e.*, nicknm, avatar, c.title as clgtitle, ${reactions('entry', sql`e.idx`, viewer)}
  from entry e join member a on a.acctid = e.acctid join challenge c on c.idx = e.clgidx
  where ${notBlocked(viewer)} and ${which}`;

const from = (country: string) => (country && country !== 'GLOBAL' ? sql`a.country = ${country}` : sql`true`);

/** Challenges and what people enter into them. */
export const challenges: Topic = {
  tables: `
    create table challenge (
      idx integer primary key autoincrement,
      photo text not null,
      photo_en text not null default '',
      startdate text not null,
      enddate text not null,
      type integer not null,
      title text not null,
      title_en text not null default '',
      content text not null,
      content_en text not null default '',
      content2 text not null default '',
      content2_en text not null default '',
      video text not null default '',
      clgtype integer not null default 1,
      reviewflg integer not null default 1,
      recruitflg integer not null default 1,
      recruitmsg text not null default '',
      recruitmsg_en text not null default '',
      country text not null default 'GLOBAL'
    );
    create table clground (
      clgidx integer not null,
      round integer not null,
      maxusr integer not null,
      mission text not null,
      mission_en text not null,
      type integer not null,
      uploaddate text not null,
      rounddate text not null,
      rankdate text not null,
      primary key (clgidx, round)
    ) without rowid;
    create table entry (
      idx integer primary key autoincrement,
      clgidx integer not null,
      round integer not null default 1,
      acctid integer not null,
      photo text not null,
      content text not null default '',
      createddate text not null,
      playtm integer not null default 0,
      thumb text not null default ''
    );
    create index entry_challenge on entry (clgidx, round);
    create index entry_author on entry (acctid);
  `,

  seed: ({ db, now }) => compete(db, now()),

  commands: ({ db, now }) => ({
    send_challenge_list: ({ country }) => {
      const time = seoul(now());
      const all = db.all<Challenge>`
        select *, (select count(distinct acctid) from entry where clgidx = challenge.idx) as cnt from challenge
        where country in ('GLOBAL', ${country}) order by enddate < ${time}, startdate > ${time}, enddate`;
      const shown = all.map((one) => ({
        ...one,
        ...(one.clgtype === survival && standing(roundsOf(db, one.idx), time)),
      }));
      return list(ChallengeRow, shown);
    },

    send_challenge_info: ({ acctid, idx }) => {
      const challenge = db.get<Challenge>`select * from challenge where idx = ${idx}`;
      if (!challenge) return refused(unavailable);
      if (challenge.clgtype !== survival) return { ...done, ...challenge };
      const rounds = roundsOf(db, challenge.idx);
      const { tround, tstate } = standing(rounds, seoul(now()));
      const alltournament = rounds.map((round, k) => ({ ...round, nextmaxusr: rounds[k + 1]?.maxusr ?? 0 }));
      const tournament = { ...alltournament[tround - 1], uploadflg: uploadState(db, rounds[tround - 1], acctid) };
      return { ...done, ...challenge, tround, tstate, tournament, alltournament };
    },

    send_clg_post_list: ({ idx, acctid, page, country }) =>
      list(
        ClgPostRow,
        entries(
          db,
          acctid,
          sql`clgidx = ${idx} and ${from(country)} order by createddate desc, e.idx desc ${pageFrom(page)}`,
        ),
      ),

    send_clg_post_rank_list: ({ acctid, idx, country }) => {
      const best = entries(db, acctid, sql`clgidx = ${idx} and ${from(country)} order by "like" desc, e.idx`);
      return list(
        ClgRankRow,
        best.map((entry, k) => ({ ...entry, rank: k + 1 })),
      );
    },

    send_clg_post_info: ({ acctid, idx }) => {
      const [entry] = entries(db, acctid, sql`e.idx = ${idx}`);
      return entry ? { ...done, ...entry } : gone;
    },

    send_my_clgpost_list: ({ acctid, page }, caller) =>
      list(
        MyClgPostRow,
        entries(
          db,
          caller.acctid,
          sql`e.acctid = ${acctid} order by createddate desc, e.idx desc ${pageFrom(page)}`,
        ),
      ),

    /** Two rows for home: what is picked most this month, and the newest post of each whom few know yet. */
    send_recommend_clgpost_list: ({ acctid, type }) => {
      const loved = entries(db, acctid, sql`c.enddate > ${seoul(now())} order by "like" desc limit 20`);
      const known = new Set(loved.map(({ idx }) => idx));
      const ofNewFaces = entries(db, acctid, sql`c.enddate > ${seoul(now())} order by a.scrapcnt, createddate limit 100`);
      const newest = new Map(ofNewFaces.map((entry) => [entry.acctid, entry]));
      const both = [
        ...loved.map((entry) => ({ ...entry, types: 1 })),
        ...[...newest.values()]
          .filter(({ idx }) => !known.has(idx))
          .slice(0, 20)
          .map((entry) => ({ ...entry, types: 2 })),
      ];
      const titles = [
        ['지금 가장 많이 픽한 무대', 'Most picked right now'],
        ['처음 만나는 얼굴들', 'New faces to discover'],
      ] as const;
      return {
        ...list(
          RecoClgPostRow,
          both.filter(({ types }) => Number(type) === 100 || types === Number(type)),
        ),
        titles,
      };
    },

    /** One order for each seed, so that the pages of a viewer follow each other without repeats. */
    send_recommend_clgpost_list2: ({ acctid, page, seed }) =>
      list(
        RecoNextClgPostRow,
        entries(
          db,
          acctid,
          sql`true order by (e.idx * ${Number(seed) || 1} * 7919) % 10007, e.idx ${pageFrom(page)}`,
        ),
      ),

    send_clg_post_comment_list: ({ idx, acctid }) => rows(ClgCommentRow, comments(db, 'entry', idx, acctid)),
    send_clg_post_like_list: ({ idx }) => likers(db, 'entry', idx),
    send_clg_banner_list: ({ country }) => list(TitledBannerRow, bannersFor(db, 'challenge', country)),
  }),
};

/** What a viewer may do in the current round. */
const uploadState = (db: Db, round: Round, acctid: number) => {
  const [open, uploaded, others, failed] = [1, 2, 3, 4];
  const mine = db.all<{ round: number }>`select round from entry where clgidx = ${round.clgidx} and acctid = ${acctid}`;
  if (mine.some((entry) => entry.round === round.round)) return uploaded;
  if (round.round === 1 || admitted(db, round.clgidx, round).includes(Number(acctid))) return open;
  return mine.length ? failed : others;
};
