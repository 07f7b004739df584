import type { PriceOption } from '@app/core/api/fields';
import type { ShopItem } from '@app/core/shop-item';

/** By how many percent a price has come down. Nothing when it hasn't, or by less than half a percent. */
export const cutOf = (price: number, before?: number) => {
  if (!price || !before) return undefined;
  const left = Math.round((price / before) * 100);
  return left < 100 ? 100 - left : undefined;
};

/** The ways to buy an item, three at most. */
export const optionsOf = ({ priceopt }: Pick<ShopItem, 'priceopt'>): readonly PriceOption[] =>
  (priceopt ?? []).filter((option) => Array.isArray(option) && option[0]).slice(0, 3);

/** The one that an order calls by this key, whatever its place among them. */
export const optionOf = (item: Pick<ShopItem, 'priceopt'>, key: number) => optionsOf(item).find((option) => Number(option[0]) === key);
