import type { RecordOf } from './api/layout';
import type { NoticeTabRow } from './api/rows';

/** What somebody is told, such as that a story of theirs was liked. */
export type PersonalNotice = RecordOf<typeof NoticeTabRow> & {
  /** 1 until it is opened. */
  newmark: 0 | 1;
};
