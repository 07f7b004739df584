import { inject, Injectable } from '@angular/core';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { RecordOf } from '@app/core/api/layout';
import type { HighlightRow } from '@app/core/api/rows';
import type { Highlight } from '@app/core/highlight';
import { photos, video } from '@app/core/pictures';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { liveFeed } from '../records/live-feed';
import { LiveRecords } from '../records/live-records';
import { media } from '../records/pictures';

type Row = RecordOf<typeof HighlightRow>;

const preparedHighlight = (row: Row): Highlight => ({
  ...row,
  ...media(row.imgdata, 'highlight', Number(row.imgtype) === video ? video : photos),
});

/** What people show of their talent: `highlights.take(row)` answers the live record that all pages share. */
@Injectable({ providedIn: 'root' })
export class Highlights extends LiveRecords<Row, Highlight> {
  override readonly key = ({ idx }: Highlight) => idx;
  protected override readonly prepared = preparedHighlight;
}

/** An account's highlights for a page. They come in one go, the oldest first. */
export const highlightFeed = (acctid: () => number, first: 'latest' | 'oldest' = 'latest') => {
  const httpSendProvider = inject(HttpSendProvider);
  const load = async () => {
    const { lists } = await httpSendProvider.send_highlight_list(acctid());
    return first === 'latest' ? lists.reverse() : lists;
  };
  const { isMe } = inject(DatahelperProvider);
  return liveFeed(Highlights, { load, gains: () => isMe(acctid()), pageSize: Infinity });
};
