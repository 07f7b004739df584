import type { TextKey } from '@app/core/language/text-key';
import { AppAssets } from '@app/core/static/app-assets';

const named = (idx: string | number) => AppAssets.category_list.find((one) => one.idx === Number(idx));

export const categoryTitle = (idx: string | number) => named(idx)?.title;

/** A record's category: its icon, for artists another one than for auditions, and the key of its name. */
export const category = (
  idx: string | number,
  icon: 'image' | 'image3' = 'image',
): { genreimg?: string; genrenm?: TextKey } => {
  const found = named(idx);
  return found ? { genreimg: found[icon], genrenm: found.title } : {};
};
