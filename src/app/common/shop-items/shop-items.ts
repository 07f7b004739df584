import { Injectable } from '@angular/core';
import type { ShopItem, ShopItemRow } from '@app/core/shop-item';
import { AppEnvironment } from '@env';
import { Subject } from 'rxjs';
import { LiveRecords } from '../records/live-records';
import { addresses, pictures } from '../records/pictures';

/** An item of either shop with its pictures, its videos and its host's picture. Lists say less than the item itself. */
const preparedItem = (item: ShopItemRow): ShopItem => {
  const { url_shop_sub_l, url_shop_sub_m, url_profile_biz_s } = AppEnvironment;
  return {
    ...item,
    ...pictures(item.mainimg, 'shop_main'),
    ...(item.subimg && { image2: addresses(item.subimg, url_shop_sub_l) }),
    ...(item.subimg_en && { image2_en: addresses(item.subimg_en, url_shop_sub_l) }),
    ...(item.avatar && { hostimg: addresses(item.avatar, url_profile_biz_s) }),
    ...(item.video && { video: url_shop_sub_m + item.video }),
    ...(item.video_en && { video_en: url_shop_sub_m + item.video_en }),
    ...(item.reviewcnt !== undefined && { reviewcnt2: Number(item.reviewcnt) }),
    ...(item.qnacnt !== undefined && { qnacnt2: Number(item.qnacnt) }),
  };
};

/** What hosts offer for star pieces: `shopItems.take(row)` answers the live record that all pages share. */
@Injectable({ providedIn: 'root' })
export class ShopItems extends LiveRecords<ShopItemRow, ShopItem> {
  override readonly key = ({ idx }: ShopItem) => idx;
  protected override readonly prepared = preparedItem;

  /** An item that this person has just reviewed; the list of its reviews loads anew. */
  readonly reviewed = new Subject<number>();
}

/** The same for what they offer for money. */
@Injectable({ providedIn: 'root' })
export class StoreItems extends ShopItems {}
