import type { RecordOf } from './api/layout';
import type { ChallengeReply } from './api/replies';
import type { ChallengeRow } from './api/rows';
import type { Pictures } from './pictures';

/** What a challenge says about itself once it has been asked, and in a survival challenge its rounds. */
export type ChallengeDetails = Omit<ChallengeReply, 'result'> & { type?: string | number };

/** A challenge as pages show it, with its pictures for Korean and for the other languages. */
export type Challenge = RecordOf<typeof ChallengeRow> &
  Omit<ChallengeDetails, keyof RecordOf<typeof ChallengeRow>> &
  Pictures & {
    image_en?: string[];
    imageX_en?: string[];
    /** Days and seconds until it starts and ends; negative afterwards. */
    sday: number;
    dday: number;
    sdaymin: number;
    ddaymin: number;
    /** 1 not started, 2 ended. */
    timeflg?: 1 | 2;
  };
