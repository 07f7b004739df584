import { stages } from '@app/common/records/challenges';
import { type ChallengeOfEntries, modes } from '@app/core/param/records/challenges';

type Stage = Pick<ChallengeOfEntries, 'tround' | 'tstate'>;

const { uploading, voting, counting } = stages;

export const survivalModes = (mode: number) => mode >= modes.vote;
const isPast = (mode: number) => mode === modes.earlierRound || mode === modes.droppedOut;

/** In a survival challenge people pick while a round is voted on, and only among its own entries. */
export const pickable = (mode: number, { tstate }: Stage) =>
  !survivalModes(mode) || (!isPast(mode) && Number(tstate) === voting);

export const editable = (mode: number, { tstate }: Stage) => !survivalModes(mode) || Number(tstate) === uploading;

/** Why there is no ranking of a survival challenge yet. */
export const unranked = ({ tround, tstate }: Stage) => {
  if (Number(tround) === 1 && Number(tstate) === uploading) return 'Tour_Rank_Uploading';
  return Number(tstate) === counting ? 'Tour_Rank_Uploading2' : undefined;
};
