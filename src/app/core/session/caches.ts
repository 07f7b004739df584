import type { RecordOf } from '../api/layout';
import type { HashtagRankRow } from '../api/rows';
import type { Article } from '../article';
import type { Challenge } from '../challenge';
import type { Entry } from '../entry';
import type { Live } from '../live';
import type { Mail } from '../mail';
import type { PersonalNotice } from '../notice';
import type { ShopItem } from '../shop-item';
import type { TalkRow } from '../talk/talk';
import { list, Values } from './value';

/** Lists that several pages show, kept after the first of them has loaded them. */
export class Caches extends Values {
  readonly chall_list = list<Challenge>();
  /** Recommended entries, ready for the viewer. */
  readonly clgpost1 = list<Live<Entry>>();
  readonly clgpost2 = list<Live<Entry>>();
  readonly shop_list = list<Live<ShopItem>>();
  readonly cash_shop_list = list<Live<ShopItem>>();
  readonly magazine_data = list<Live<Article>>();
  readonly hashtag_list_all = list<RecordOf<typeof HashtagRankRow>>();
  readonly notice_tab = list<Live<PersonalNotice>>();
  readonly mail_tab = list<Live<Mail>>();
  readonly chat_tab = list<TalkRow>();
}
