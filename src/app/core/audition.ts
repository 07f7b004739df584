import type { Fields } from './api/fields';
import type { RecordOf } from './api/layout';
import type { AuditionGenreRow, CurationRow } from './api/rows';
import type { TextKey } from './language/text-key';
import type { Pictures } from './pictures';

/** Whether an audition takes applications, by its `statecd`. */
export const auditionState = { open: 'A', closed: 'D' };

/** All that the back end tells of an audition. `joinflg` and `scrapflg` 2 say that this person has applied, or keeps it in mind. */
export type AuditionRow = Fields<
  | 'idx' | 'acctid' | 'title' | 'content' | 'comment' | 'guide1' | 'guide2' | 'mission1' | 'mission2' | 'mission3' | 'photo'
  | 'genre' | 'enddate' | 'statecd' | 'authflg' | 'joinflg' | 'scrapflg' | 'applycnt' | 'scrapcnt'
>;

type Shown = Pictures & {
  /** The days until its end; they are negative afterwards. */
  dday: number;
  /** The icon of its category, and the key of its name. */
  genreimg?: string;
  genrenm?: TextKey;
};

/** An audition as its page shows it. */
export type Audition = AuditionRow & Shown;

/** An audition in a list. */
export type ListedAudition = RecordOf<typeof AuditionGenreRow> & Shown & { genre: string | number };

/** An audition that is held elsewhere. */
export type Curation = Omit<RecordOf<typeof CurationRow>, 'image'> & Shown;
