import type { ShopItem, ShopItemRow } from '@app/core/shop-item';
import { AppEnvironment } from '@env';
import { addresses, pictures } from '../records/pictures';

/** An item of either shop with its pictures, its videos and its host's picture. */
export const preparedShopItem = (item: ShopItemRow): ShopItem => {
  const { url_shop_sub_l, url_shop_sub_m, url_profile_biz_s } = AppEnvironment;
  return {
    ...item,
    ...pictures(item.mainimg, 'shop_main'),
    ...(item.subimg && { image2: addresses(item.subimg, url_shop_sub_l) }),
    ...(item.subimg_en && { image2_en: addresses(item.subimg_en, url_shop_sub_l) }),
    ...(item.avatar && { hostimg: addresses(item.avatar, url_profile_biz_s) }),
    ...(item.video && { video: url_shop_sub_m + item.video }),
    ...(item.video_en && { video_en: url_shop_sub_m + item.video_en }),
    reviewcnt2: 0,
    qnacnt2: 0,
  };
};
