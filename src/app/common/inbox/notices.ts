import { Injectable } from '@angular/core';
import type { RecordOf } from '@app/core/api/layout';
import type { NoticeTabRow } from '@app/core/api/rows';
import type { PersonalNotice } from '@app/core/notice';
import { LiveRecords } from '../records/live-records';

/** What `readflg` says of one that nobody has opened. */
export const unread = 1;

/** What people are told: `notices.take(row)` answers the live record. Each kind of record has numbers of its own. */
@Injectable({ providedIn: 'root' })
export class PersonalNotices extends LiveRecords<RecordOf<typeof NoticeTabRow>, PersonalNotice, string> {
  override readonly key = ({ tabtype, idx }: PersonalNotice) => `${tabtype} ${idx}`;
  protected override readonly prepared = (row: RecordOf<typeof NoticeTabRow>): PersonalNotice => ({
    ...row,
    newmark: Number(row.readflg) === unread ? 1 : 0,
  });
}
