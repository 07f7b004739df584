import type { RecordOf } from '../../api/layout';
import type { BannerRow } from '../../api/rows';
import type { Curation } from '../../audition';

/** A banner with its pictures for Korean and for the other languages. */
export type Banner = Partial<Omit<RecordOf<typeof BannerRow>, 'image' | 'image_en'>> &
  Partial<Record<'image' | 'imageX' | 'image_en' | 'imageX_en', string[]>>;

/** What stands behind a home banner (1), a curation (2) or a challenge banner (3), or what star pieces are for (4). */
export type LandingModal = { flag: 0 | 4; data: null } | { flag: 1 | 3; data: Banner } | { flag: 2; data: Curation };
