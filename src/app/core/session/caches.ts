import type { RecordOf } from '../api/layout';
import type {
  CashShopRow, ElectionRow, HashtagRankRow, MagazineRow, NoticeTabRow, PostboxRow, ShopRow,
} from '../api/rows';
import type { Live } from '../live';
import type { Loose } from '../loose';
import type { Talk, TalkRow } from '../talk/talk';
import type { Challenge } from '../challenge';
import type { Entry } from '../entry';
import { list, Values } from './value';

/** Whether a notification was read; the notifications page updates the entry itself. */
export interface NoticeState {
  id: number;
  type: number;
  readflg: number;
}

/** Lists that several pages show, kept after the first of them has loaded them. */
export class Caches extends Values {
  readonly chall_list = list<Challenge>();
  /** Recommended entries, ready for the viewer. */
  readonly clgpost1 = list<Live<Entry>>();
  readonly clgpost2 = list<Live<Entry>>();
  readonly shop_list = list<RecordOf<typeof ShopRow> & Loose>();
  readonly cash_shop_list = list<RecordOf<typeof CashShopRow> & Loose>();
  readonly magazine_data = list<RecordOf<typeof MagazineRow> & Loose>();
  readonly vote_list = list<RecordOf<typeof ElectionRow> & Loose>();
  readonly hashtag_list_all = list<RecordOf<typeof HashtagRankRow>>();
  readonly notice_tab = list<RecordOf<typeof NoticeTabRow> & Loose>();
  readonly noticetab_data = list<NoticeState>();
  readonly mail_tab = list<RecordOf<typeof PostboxRow> & Loose>();
  readonly chat_tab = list<TalkRow>();
  /** Talks by kind; only kind 0, one-to-one talks, is ever filled. */
  readonly chatlist = list<readonly Talk[]>();
}
