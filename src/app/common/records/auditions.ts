import type { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { pictures } from './pictures';

type Audition = { enddate: string; genre: string | number; photo?: string | null };

/** An audition with its pictures, its last day and its category's name. */
export const preparedAudition = <T extends Audition>(audition: T, dates: DatahelperProvider) => ({
  ...audition,
  edate2: dates.getDateStringWithoutTZDue2(audition.enddate),
  dday: dates.getRemainTimes(audition.enddate, 'day'),
  genrenm: categoryTitle(audition.genre),
  ...pictures(audition.photo, 'audition'),
});

export const categoryTitle = (idx: string | number) =>
  AppAssets.category_list.find((category) => category.idx === Number(idx))?.title;
