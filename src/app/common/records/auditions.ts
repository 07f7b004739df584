import type { DatahelperProvider } from '@app/core/session/datahelper';
import { category } from './categories';
import { pictures } from './pictures';
import { withFields } from './with-fields';

type Audition = { enddate: string; genre: string | number; photo?: string | null };
type Curation = { enddate: string; genre: string | number; image?: string | null };

/** An audition with its pictures, its category and the days that are left. */
export const preparedAudition = <T extends Audition>(audition: T, dates: DatahelperProvider) => ({
  ...audition,
  ...ending(audition, dates),
  ...pictures(audition.photo, 'audition'),
});

/** An audition that is held elsewhere. */
export const preparedCuration = <T extends Curation>(curation: T, dates: DatahelperProvider) => {
  const { image, imageX } = pictures(curation.image, 'curation');
  return withFields(curation, { ...ending(curation, dates), image, imageX });
};

const ending = ({ enddate, genre }: { enddate: string; genre: string | number }, dates: DatahelperProvider) => ({
  dday: dates.getRemainTimes(enddate, 'day'),
  ...category(genre),
});
