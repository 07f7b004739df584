import { inject, Injectable } from '@angular/core';
import type { Audition, AuditionRow } from '@app/core/audition';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { category } from './categories';
import { LiveRecords } from './live-records';
import { pictures } from './pictures';
import { withFields } from './with-fields';

type Ending = { enddate: string; genre: string | number; photo?: string | null };
type Curation = { enddate: string; genre: string | number; image?: string | null };

/** An audition with its pictures, its category and the days that are left. */
export const preparedAudition = <T extends Ending>(audition: T, dates: DatahelperProvider) => ({
  ...audition,
  ...ending(audition, dates),
  ...pictures(audition.photo, 'audition'),
});

/** Auditions whose pages are open: `auditions.take(row)` answers the live record that all pages share. */
@Injectable({ providedIn: 'root' })
export class Auditions extends LiveRecords<AuditionRow, Audition> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  override readonly key = ({ idx }: Audition) => idx;
  protected override readonly prepared = (row: AuditionRow) => preparedAudition(row, this.datahelperProvider);
}

/** An audition that is held elsewhere. */
export const preparedCuration = <T extends Curation>(curation: T, dates: DatahelperProvider) => {
  const { image, imageX } = pictures(curation.image, 'curation');
  return withFields(curation, { ...ending(curation, dates), image, imageX });
};

const ending = ({ enddate, genre }: { enddate: string; genre: string | number }, dates: DatahelperProvider) => ({
  dday: dates.getRemainTimes(enddate, 'day'),
  ...category(genre),
});
