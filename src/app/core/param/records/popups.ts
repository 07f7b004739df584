import type { RecordOf } from '../../api/layout';
import type { BannerRow } from '../../api/rows';
import type { Curation } from '../../audition';

/** A banner with its pictures for Korean and for the other languages. */
export type Banner = Partial<Omit<RecordOf<typeof BannerRow>, 'image' | 'image_en'>> &
  Partial<Record<'image' | 'imageX' | 'image_en' | 'imageX_en', string[]>>;

/** What is shown in full: what stands behind a banner or a curation, or what star pieces are for. */
export const landings = { nothing: 0, homeBanner: 1, curation: 2, challengeBanner: 3, starPieces: 4 } as const;
type Landings = typeof landings;
export type BannerLanding = Landings['homeBanner' | 'challengeBanner'];

export type LandingModal =
  | { flag: Landings['nothing' | 'starPieces']; data: null }
  | { flag: BannerLanding; data: Banner }
  | { flag: Landings['curation']; data: Curation };
