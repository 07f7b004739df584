import { stages } from '@app/common/records/challenges';
import { moveOf } from '../../entries/rank-move';

type Challenge = { tround?: number; tstate?: number };
type Ranked = { rank?: number; rank_prev?: number };

const endings: Record<number, string> = { 1: 'st', 2: 'nd', 3: 'rd' };
/** 21st, but 11th. */
const endingOf = (rank: number) => (Math.floor(rank / 10) % 10 === 1 ? undefined : endings[rank % 10]);

/**
 * Where an entry stands in a survival challenge, how its rank ends in English, and whether it has gone up since the last count.
 * While the next round takes entries, the ranking is still that of the round before.
 */
export const survivalPlace = ({ tround = 0, tstate }: Challenge, { rank = 0, rank_prev = 0 }: Ranked) => {
  if (!tround || !rank) return undefined;
  const round = tround > 1 && Number(tstate) === stages.uploading ? tround - 1 : tround;
  return { round, rank, ending: endingOf(rank), move: moveOf({ rank, rank_prev }) };
};
