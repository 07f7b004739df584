import type { Db } from '../base/database';

/** The stages of a survival round. */
export const uploading = 1;
export const voting = 2;
export const ranking = 3;
const ended = 4;

export type Round = {
  clgidx: number;
  round: number;
  maxusr: number;
  mission: string;
  mission_en: string;
  type: number;
  /** Ends of the upload stage and of the vote, and the publication of the ranking. */
  uploaddate: string;
  rounddate: string;
  rankdate: string;
};

export const roundsOf = (db: Db, clgidx: number) =>
  db.all<Round>`select * from clground where clgidx = ${clgidx} order by round`;

/** Where a survival challenge stands at a time: its dates decide, nobody has to move it on. */
export const standing = (rounds: Round[], time: string) => {
  const round = rounds.find(({ rankdate }) => time < rankdate);
  if (!round) return { tround: rounds.length, tstate: ended };
  const tstate = time < round.uploaddate ? uploading : time < round.rounddate ? voting : ranking;
  return { tround: round.round, tstate };
};

type Standing = { idx: number; acctid: number; picks: number; rank: number };

/** The entries of a round, most picked first; of two with the same picks the earlier one. */
export const ranked = (db: Db, clgidx: number, round: number) =>
  db.all<Standing>`
    select e.idx, e.acctid, count(l.acctid) as picks, row_number() over (order by count(l.acctid) desc, e.idx) as rank
    from entry e join member a on a.acctid = e.acctid
    left join liked l on l.place = 'entry' and l.placeidx = e.idx
    where clgidx = ${clgidx} and round = ${round} group by e.idx order by rank`;

/** Who may take part in a round: everyone in the first one, then the best of the round before. */
export const admitted = (db: Db, clgidx: number, { round, maxusr }: Round) =>
  ranked(db, clgidx, Math.max(1, round - 1))
    .slice(0, maxusr)
    .map(({ acctid }) => acctid);
