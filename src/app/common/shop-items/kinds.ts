import type { ParamProvider } from '@app/core/param/param';
import type { ShopItem } from '@app/core/shop-item';
import { AppAssets } from '@app/core/static/app-assets';

type Names = { readonly idx: number; readonly title: string; readonly title2: string };

/** What the store calls an item: its category and its kind, in the reader's language. Items of the points shop have neither. */
export const kindsOf = ({ shoptype, category }: Pick<ShopItem, 'shoptype' | 'category'>, param: Pick<ParamProvider, 'inLanguage'>) => {
  const name = (names: readonly Names[], idx = 0) => {
    const found = idx ? names.find((one) => one.idx === Number(idx)) : undefined;
    return found && param.inLanguage(found.title, found.title2);
  };
  return [name(AppAssets.cash_shop_category_list, category), name(AppAssets.cash_shop_type_list, shoptype)].filter(Boolean).join(' | ');
};
