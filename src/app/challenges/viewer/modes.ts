import { survival } from '@app/common/records/challenges';
import { modes } from '@app/core/param/records/challenges';

const inSurvival: Record<number, number> = {
  [modes.entry]: modes.thisRound, [modes.list]: modes.survivalList, [modes.challenge]: modes.vote, [modes.person]: modes.survivalList,
};

/** Openers don't always know that an entry belongs to a survival challenge. */
export const modeIn = (flg: number, challenge: { clgtype?: number }) =>
  (Number(challenge.clgtype) === survival && inSurvival[flg]) || flg;

const only = (...some: number[]) => (mode: number) => some.includes(mode);
const not = (...some: number[]) => (mode: number) => !some.includes(mode);

/** What each mode offers. */
export const offers = {
  /** The options of an entry, and sharing it. */
  options: not(modes.earlierRound, modes.droppedOut),
  pick: not(modes.person),
  enter: only(modes.entry, modes.list, modes.challenge),
  /** The title leads to the latest entries of the challenge. */
  latest: only(modes.entry, modes.list, modes.challenge, modes.person),
  rank: only(modes.vote, modes.ranking),
} as const;

/** All entries of a challenge, or of its round. */
export const isWhole = only(modes.challenge, modes.vote);
/** One entry by itself. */
export const isAlone = only(modes.entry, modes.thisRound, modes.earlierRound, modes.droppedOut, modes.own);
/** After one entry of a round come the others. */
export const leadsToRound = only(modes.thisRound, modes.earlierRound, modes.droppedOut);
/** After an opener's list come entries of other challenges. */
export const leadsToOthers = only(modes.list, modes.survivalList);

export type Route = 'chall' | 'chall2' | 'chall3' | 'chall4';

/** The viewers can stand on each other. What differs between them: whom the author's picture leads to, and what is on top. */
export const viewers: Record<Route, { author: 'profile' | 'close'; lists: boolean }> = {
  chall: { author: 'profile', lists: true },
  chall2: { author: 'profile', lists: false },
  chall3: { author: 'close', lists: false },
  chall4: { author: 'close', lists: false },
};
