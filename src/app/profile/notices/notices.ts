import { inject, Injectable } from '@angular/core';
import { liveFeed } from '@app/common/records/live-feed';
import { LiveRecords } from '@app/common/records/live-records';
import { pictures } from '@app/common/records/pictures';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { RecordOf } from '@app/core/api/layout';
import type { BizNoticeRow } from '@app/core/api/rows';
import type { Notice } from '@app/core/company';
import { DatahelperProvider } from '@app/core/session/datahelper';

type Row = RecordOf<typeof BizNoticeRow>;

/** One whose last picture was taken away has none. */
const preparedNotice = (row: Row): Notice => ({ ...row, image: undefined, imageX: undefined, ...pictures(row.photo, 'notice') });

/** What agencies and hosts tell their visitors: `notices.take(row)` answers the live record that all pages share. */
@Injectable({ providedIn: 'root' })
export class Notices extends LiveRecords<Row, Notice> {
  override readonly key = ({ idx }: Notice) => idx;
  protected override readonly prepared = preparedNotice;
}

/** A company's notices for a page, the latest first. They come in one go. */
export const noticeFeed = (acctid: () => number) => {
  const httpSendProvider = inject(HttpSendProvider);
  const load = async () => (await httpSendProvider.send_notice_biz_list(acctid())).lists;
  const { isMe } = inject(DatahelperProvider);
  return liveFeed(Notices, { load, gains: () => isMe(acctid()), pageSize: Infinity });
};
