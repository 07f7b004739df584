import { pictures } from './pictures';
import { withFields } from './with-fields';

type Banner = { image?: string | null; image_en?: string | null };

/** A banner with its pictures for Korean (`image`, `imageX`) and for the other languages (`image_en`, `imageX_en`). */
export const preparedBanner = <T extends Banner>(banner: T) => {
  const { image, imageX } = pictures(banner.image, 'banner');
  const english = pictures(banner.image_en, 'banner');
  return withFields(banner, { image, imageX, image_en: english.image, imageX_en: english.imageX });
};
