import type { Fields } from './api/fields';
import type { RecordOf } from './api/layout';
import type { CandidateRow, ElectionRow } from './api/rows';

/** Elections are held in Korean, English and Japanese. */
export type InThreeLanguages<K extends string> = K | `${K}_en` | `${K}_jp`;

/** An election in the list. `voteflg` 1 says that it takes votes. */
export type Election = RecordOf<typeof ElectionRow>;

/**
 * What an election says about itself. `joinnum` is how many candidates one vote holds; `vote_cast` and `votedate` are there
 * once this person has voted.
 */
export type ElectionDetails = Partial<
  Fields<
    'joinnum' | 'startdate' | 'enddate' | 'vote_cast' | 'votedate' | InThreeLanguages<'datestring' | 'content' | 'content2' | 'content3'>
  >
> & { candidate_list?: readonly (readonly unknown[])[] };

/** Somebody to vote for. */
export type Candidate = RecordOf<typeof CandidateRow>;
