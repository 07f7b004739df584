import type { Fields, PriceOption } from './api/fields';
import type { RecordOf } from './api/layout';
import type { ShopReviewRow } from './api/rows';
import type { Pictures } from './pictures';

type Told = Fields<'idx' | 'hostid' | 'hostnm' | 'title' | 'title_en' | 'price' | 'price_old' | 'mainimg'>;
type Sometimes = Fields<'createdate' | 'reviewcnt' | 'qnacnt' | 'viewcnt'>;
/** Only the item itself tells this. `orderstate` is where this person's order of it stands, `sellcnt` is for its host. */
type Asked = Fields<
  | 'content' | 'content_en' | 'subimg' | 'subimg_en' | 'video' | 'video_en' | 'avatar' | 'comment' | 'location' | 'lat' | 'lng'
  | 'orderstate' | 'sellcnt'
> & { priceopt: readonly PriceOption[] };
/** The kinds of the store's items, by their `shoptype`. */
export const [online, delivered, reserved] = [1, 2, 3];

/** Only the store has these. `reserve` names the hours of each day of the week. */
type OfStore = Fields<'shoptype' | 'category' | 'rating' | 'shipfee' | 'reserve'>;

/** What a host offers: in the points shop for star pieces, in the store for money. */
export type ShopItemRow = Told & Partial<Sometimes & Asked & OfStore>;

/** An item of either shop as pages show it. They share its live record, a `Live<ShopItem>`, and change it there. */
export type ShopItem = ShopItemRow & Pictures & {
  /** The large picture that describes it, for Korean and for the other languages. */
  image2?: string[];
  image2_en?: string[];
  /** The pictures of its host. */
  hostimg?: string[];
  /** How many reviews and questions it has. Whoever writes one counts it here. */
  reviewcnt2?: number;
  qnacnt2?: number;
};

/** What a buyer thinks of an item. Only those of the store have a rating. */
export type ItemReview = Omit<RecordOf<typeof ShopReviewRow>, 'avatar'> & Partial<Fields<'rating'>> & Pictures & {
  /** The small pictures of who wrote it. */
  avatar?: string[];
};
