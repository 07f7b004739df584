import type { RecordOf } from './api/layout';
import type { MagazineRow } from './api/rows';

export type ArticleRow = RecordOf<typeof MagazineRow>;

/**
 * An article of the magazine as pages show it, with the addresses of its files for Korean and for the other languages. Pages
 * share its live record, a `Live<Article>`, and change it there.
 */
export type Article = ArticleRow & {
  thumbX?: string[];
  thumb_enX?: string[];
  imageX?: string[];
  image_enX?: string[];
  videoX?: string;
  video_enX?: string;
};
