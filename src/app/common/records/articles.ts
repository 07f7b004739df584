import { Injectable } from '@angular/core';
import type { Article, ArticleRow } from '@app/core/article';
import { AppEnvironment } from '@env';
import { LiveRecords } from './live-records';
import { addresses } from './pictures';

/** A magazine article with its pictures and videos in both languages. */
const preparedArticle = (article: ArticleRow): Article => {
  const { url_magazine_s, url_magazine_m, url_magazine_l } = AppEnvironment;
  const { thumb, thumb_en, image, image_en, video, video_en } = article;
  return {
    ...article,
    thumbX: thumb ? addresses(thumb, url_magazine_s) : undefined,
    thumb_enX: thumb_en ? addresses(thumb_en, url_magazine_s) : undefined,
    imageX: image ? addresses(image, url_magazine_l) : undefined,
    image_enX: image_en ? addresses(image_en, url_magazine_l) : undefined,
    videoX: video ? url_magazine_m + video : undefined,
    video_enX: video_en ? url_magazine_m + video_en : undefined,
  };
};

/** The magazine: `articles.take(row)` answers the live record that all pages share. */
@Injectable({ providedIn: 'root' })
export class Articles extends LiveRecords<ArticleRow, Article> {
  override readonly key = ({ idx }: Article) => idx;
  protected override readonly prepared = preparedArticle;
}
