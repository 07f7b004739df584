import type { RecordOf } from './api/layout';
import type { NoticeTabRow } from './api/rows';
import type { Pictures } from './pictures';

/** What somebody is told, such as that a story of theirs was liked, with pictures of what it is about. */
export type PersonalNotice = RecordOf<typeof NoticeTabRow> & Pictures & {
  /** 1 until it is read. */
  newmark: 0 | 1;
};
