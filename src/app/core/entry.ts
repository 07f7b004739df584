import type { RecordOf } from './api/layout';
import type { ClgPostRow, ClgRankRow, MyClgPostRow, RecoClgPostRow, TourRankRow } from './api/rows';
import type { Media } from './pictures';

/** Which entries the back end recommends: the most loved ones, those of new faces, or both. */
export const recommended = { mostLoved: 1, newFaces: 2, both: 100 } as const;

/** What lists of entries tell, and besides it what some of them do. */
type Told = Omit<RecordOf<typeof ClgPostRow>, 'playtm'>;
type Sometimes = Partial<
  RecordOf<typeof ClgRankRow> & RecordOf<typeof MyClgPostRow> & RecordOf<typeof RecoClgPostRow> & RecordOf<typeof TourRankRow>
>;
export type EntryRow = Told & Omit<Sometimes, keyof Told>;

/** What someone has entered in a challenge, as pages show it. Pages share its live record, a `Live<Entry>`, and change it there. */
export type Entry = Omit<EntryRow, 'avatar'> & Media & {
  /** The small and the large pictures of its performer. */
  avatar?: string[];
  avatarX?: string[];
  /** The cover of a video, where its performer has chosen one. */
  thumb_view?: string;
  /** While a translation is shown, `content_ori` keeps the performer's own words. */
  trans?: boolean;
  content_ori?: string;
};
