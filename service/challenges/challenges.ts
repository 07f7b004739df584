import type { Db } from '../base/database';
import { seoul } from '../base/seoul';
import { bannersFor } from '../content/content';
import { done, list, refuse, type Service, type Topic } from '../topic';
import { compete } from './demo/compete';
import { admitted, type Round, roundsOf, standing } from './rounds';

const survival = 2;

/** The challenge is closed, or there never was one. */
export const unavailable = refuse(366);

type Challenge = {
  idx: number;
  clgtype: number;
  /** 1 photos, 2 videos. */
  type: number;
  startdate: string;
  enddate: string;
  reviewflg: number;
  recruitflg: number;
  title: string;
};

/** Where a challenge stands now. Only survival challenges have a round. */
export const openChallenge = ({ db, now }: Service, idx: number) => {
  const challenge = db.get<Challenge>`select * from challenge where idx = ${idx}`;
  const time = seoul(now());
  if (!challenge || time < challenge.startdate || time > challenge.enddate) return undefined;
  if (challenge.clgtype !== survival) return { ...challenge, round: undefined, tstate: 0 };
  const rounds = roundsOf(db, idx);
  const { tround, tstate } = standing(rounds, time);
  return { ...challenge, round: rounds[tround - 1], tstate };
};

/** Challenges, as the team announces them. */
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
      video_en text not null default '',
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
  `,

  seed: ({ db, now }) => compete(db, now()),

  commands: ({ db, now }) => ({
    /** What runs comes first, then what is about to begin, then what is over. */
    send_challenge_list: ({ country }) => {
      const time = seoul(now());
      const all = db.all<Challenge>`
        select *, (
          select case clgtype when ${survival} then count(distinct acctid) else count(*) end from entry where clgidx = challenge.idx
        ) as cnt
        from challenge where country in ('GLOBAL', ${country}) order by enddate < ${time}, startdate > ${time}, enddate`;
      return list(all.map((one) => ({ ...one, ...(one.clgtype === survival && standing(roundsOf(db, one.idx), time)) })));
    },

    send_challenge_info: ({ acctid, idx }) => {
      const challenge = db.get<Challenge>`select * from challenge where idx = ${idx}`;
      if (!challenge) return unavailable;
      if (challenge.clgtype !== survival) return { ...done, ...challenge };
      const rounds = roundsOf(db, challenge.idx);
      const { tround, tstate } = standing(rounds, seoul(now()));
      const alltournament = rounds.map((round, k) => ({ ...round, nextmaxusr: rounds[k + 1]?.maxusr ?? 0 }));
      const tournament = { ...alltournament[tround - 1], uploadflg: uploadState(db, rounds[tround - 1], acctid) };
      return { ...done, ...challenge, tround, tstate, tournament, alltournament };
    },

    send_clg_banner_list: ({ country }) => list(bannersFor(db, 'challenge', country)),
  }),
};

/** What a viewer may do in the current round. */
export const uploadState = (db: Db, round: Round, acctid: number) => {
  const [open, uploaded, others, failed] = [1, 2, 3, 4];
  const mine = db.all<{ round: number }>`select round from entry where clgidx = ${round.clgidx} and acctid = ${acctid}`;
  if (mine.some((entry) => entry.round === round.round)) return uploaded;
  if (round.round === 1 || admitted(db, round.clgidx, round).includes(Number(acctid))) return open;
  return mine.length ? failed : others;
};
