import { entries } from './entries';
import { type Db, sql } from '../base/database';
import { member } from '../people/people';
import { admitted, ranked, roundsOf, ranking, standing, uploading } from './rounds';
import { seoul } from '../base/seoul';
import { done, list, pageFrom, StatusError, type Topic } from '../topic';

/** The status while the votes of a round are counted. */
const stillCounted = 345;

/** Pages of survival lists are longer than others. */
const pageSize = 30;

const posted = 2;
const missed = 1;

/** The challengers of a round, whether they have posted yet or not. */
const challengers = (db: Db, clgidx: number, round: number) => {
  const current = roundsOf(db, clgidx).find((one) => one.round === Number(round));
  if (!current) return [];
  const entered = new Map(ranked(db, clgidx, current.round).map((one) => [one.acctid, one]));
  return admitted(db, clgidx, current).map((acctid) => ({ acctid, entry: entered.get(acctid) }));
};

const named = (db: Db, acctid: number) => {
  const { nicknm, avatar, update } = member(db, acctid)!;
  return { acctid, nicknm, avatar, updateddate: update };
};

/** Who fell out before a round: those ranked too low, and those who were let in but posted nothing. */
const dropouts = (db: Db, clgidx: number, before: number) =>
  roundsOf(db, clgidx)
    .filter(({ round }) => round < before)
    .flatMap(({ round }) => {
      const next = new Set(challengers(db, clgidx, round + 1).map(({ acctid }) => acctid));
      const low = ranked(db, clgidx, round).filter(({ acctid }) => !next.has(acctid));
      const silent = challengers(db, clgidx, round).filter(({ entry }) => !entry);
      return [
        ...low.map(({ idx, acctid, rank }) => ({
          ...named(db, acctid),
          drop_round: round,
          upload_state: posted,
          rank_prev: rank,
          postid: idx,
        })),
        ...silent.map(({ acctid }) => ({
          ...named(db, acctid),
          drop_round: round,
          upload_state: missed,
          rank_prev: 0,
          postid: '',
        })),
      ];
    });

/** The lists of survival challenges: who is in, who leads, who fell out. */
export const survivals: Topic = {
  tables: '',
  commands: ({ db, now }) => ({
    send_tournament_usr_list: ({ idx, round }) => ({
      ...done,
      lists: challengers(db, idx, round).map(({ acctid, entry }) => ({
        ...named(db, acctid),
        postid: entry?.idx ?? 0,
        upload: entry ? posted : missed,
      })),
    }),

    /** The ranking of the current round, or of the one before while nobody can be picked yet. */
    send_tournament_rank_list: ({ acctid, idx, page }) => {
      const { tround, tstate } = standing(roundsOf(db, idx), seoul(now()));
      if (tstate === ranking) throw new StatusError(stillCounted);
      const round = tstate === uploading && tround > 1 ? tround - 1 : tround;
      const before = new Map(round > 1 ? ranked(db, idx, round - 1).map((one) => [one.acctid, one]) : []);
      const places = new Map(ranked(db, idx, round).map((one) => [one.idx, one]));
      const shown = entries(db, acctid, sql`clgidx = ${idx} and round = ${round}`)
        .map((entry) => {
          const { rank, acctid: author } = places.get(entry.idx)!;
          const previous = before.get(author);
          return { ...entry, rank, rank_prev: previous?.rank ?? 0, like_prev: previous?.picks ?? 0 };
        })
        .sort((a, b) => a.rank - b.rank);
      return list(shown.slice(Number(page), Number(page) + pageSize));
    },

    send_tournament_round_post_list: ({ acctid, idx, round, page }) =>
      list(entries(
        db,
        acctid,
        sql`clgidx = ${idx} and round = ${Number(round) || standing(roundsOf(db, idx), seoul(now())).tround} order by e.idx desc ${pageFrom(page, pageSize)}`,
      )),

    send_tournament_drop_list: ({ idx, round }) => list(dropouts(db, idx, Number(round))),

    send_tournament_total_rank_list: ({ clgid }) =>
      list(db.all`
        select clgidx as clgid, e.acctid, nicknm, avatar, group_concat(e.idx) as postid, sum(picks) as total_like,
          rank() over (order by sum(picks) desc) as ranking
        from (select *, (select count(*) from liked where place = 'entry' and placeidx = entry.idx) as picks from entry) e
        join member a on a.acctid = e.acctid where clgidx = ${clgid} group by e.acctid order by ranking`),
  }),
};
