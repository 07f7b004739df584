import type { Fields } from './api/fields';
import type { RecordOf, RowOf } from './api/layout';
import type { CandidateRow, ElectionRow } from './api/rows';

/** Elections are held in Korean, English and Japanese. */
type InThreeLanguages<K extends string> = K | `${K}_en` | `${K}_jp`;

/** An election in the list, with the seconds until it starts and ends; negative afterwards. */
export type Election = RecordOf<typeof ElectionRow> & {
  startmin: number;
  endmin: number;
  /** 1 not started, 2 ended. */
  timeflg: 0 | 1 | 2;
};

/**
 * What an election says about itself. `joinnum` is how many candidates one vote holds; `vote_cast` and `votedate` are there
 * once this person has voted.
 */
export type ElectionDetails = Partial<
  Fields<
    'joinnum' | 'startdate' | 'enddate' | 'vote_cast' | 'votedate' | InThreeLanguages<'datestring' | 'content' | 'content2' | 'content3'>
  >
> & { candidate_list?: readonly RowOf<typeof CandidateRow>[] };

/** Somebody to vote for. */
export type Candidate = RecordOf<typeof CandidateRow>;
