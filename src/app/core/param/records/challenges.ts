import { signal } from '@angular/core';
import type { ChallengerRow } from '../../api/replies';
import type { Challenge, ChallengeDetails } from '../../challenge';
import type { Entry } from '../../entry';
import type { Live } from '../../live';
import type { OneOf } from '../../one-of';
import type { From } from './from';

/** As much of a challenge as its entries tell. */
export type ChallengeOfEntries = Partial<Challenge> & { idx: number; clgtitle?: string };

/** What a viewer of entries shows. Openers don't always know that an entry belongs to a survival challenge. */
export const modes = {
  entry: 1, list: 2, challenge: 3, person: 4,
  // Of a survival challenge:
  vote: 5, thisRound: 6, earlierRound: 7, ranking: 8, droppedOut: 9, own: 10, survivalList: 11,
} as const;

/** The four viewers of entries read the same. */
export interface EntryViewer extends From {
  /** The entry to begin with; a challenge in the modes `challenge` and `vote`, which show its own lists. */
  data: Live<Entry> | Challenge;
  /** Where `data` stands in `challenge_post_list`. */
  index: number;
  flg: OneOf<typeof modes> | 0;
  /** The round of a survival challenge. */
  round?: number;
  challenge_data?: ChallengeOfEntries;
  /** The list that the entry stands in. Where a challenge's own lists are shown, it comes before them. */
  challenge_post_list?: readonly Live<Entry>[];
  /** Of a challenge's own lists, the newest entries and not the most picked ones. */
  newest?: boolean;
  /** Opened from a push message or a notification. */
  push?: boolean;
}
const entry = signal({ idx: 0 } as Entry);
const challenge = { idx: 0 } as Challenge;
export const noEntry: EntryViewer = { data: entry, prev: '', index: 0, flg: 0 };

export interface SurvivalChallenge extends From {
  data: Challenge;
}
export const noSurvival: SurvivalChallenge = { data: challenge, prev: '' };

export interface SurvivalRanking extends Partial<From> {
  data: readonly Live<Entry>[];
  challenge_data: ChallengeOfEntries;
}
export const noRanking: SurvivalRanking = { data: [], challenge_data: challenge };

/** Who takes part in a round. */
export type Challenger = ChallengerRow & { avatarX?: string[] };
export interface Challengers extends Partial<From> {
  data: readonly Challenger[];
  challdata: Challenge;
}
export const noChallengers: Challengers = { data: [], challdata: challenge, prev: '' };

export interface NewEntry extends Partial<From> {
  /** The challenge that it enters. */
  data: ChallengeOfEntries;
  /** What its opener does next. Lists follow by themselves. */
  add_callback?: () => unknown;
}
export const newEntry: NewEntry = { data: challenge, prev: '' };

export interface ChangedEntry extends Partial<From> {
  data: Live<Entry>;
  chall_data: ChallengeOfEntries;
}
export const changedEntry: ChangedEntry = { data: entry, chall_data: challenge, prev: '' };

/** What the popup about a challenge reads. */
export interface ChallengeInfo {
  data: ChallengeOfEntries;
  /** Takes what the popup fetches, so that it is there at once the next time. */
  learned?: (details: ChallengeDetails) => void;
}
