import { computed } from '@angular/core';
import type { DatahelperProvider } from '@app/core/session/datahelper';
import { category, categoryTitle } from './categories';
import { pictures } from './pictures';

type Company = { photo?: string | null; genre?: string | number | null };
type User = { avatar?: string | null; genre?: string | number | null; birth?: string | number | null; update: string };

/** A company with its pictures and the names of its categories. */
export const preparedCompany = <T extends Company>(company: T) => ({
  ...company,
  ...pictures(company.photo, 'profile_biz'),
  ...(hasValue(company.genre) && categories(String(company.genre))),
});

/** A user with their pictures, main category and age group. */
export const preparedUser = <T extends User>(user: T, dates: DatahelperProvider) => ({
  ...user,
  ...pictures(user.avatar, 'profile_usr'),
  ...mainCategory(user.genre),
  ...(user.birth && { age: dates.getAgeString(Number(user.birth)) }),
});

/** The rows of people whom this person hasn't blocked: `rows.filter(notBlocked(this.datahelperProvider))`. */
export const notBlocked = ({ getAcctBlock }: Pick<DatahelperProvider, 'getAcctBlock'>) => {
  const blocked = computed(() => new Set(getAcctBlock()));
  return ({ acctid }: { acctid: number }) => !blocked().has(Number(acctid));
};

const categories = (genre: string) => {
  const genres = genre.split(',').map(Number);
  return { genre, genres, genrenms: genres.map(categoryTitle).filter((title) => title !== undefined) };
};

const mainCategory = (genre: User['genre']): { genrefm?: number } & ReturnType<typeof category> => {
  if (!hasValue(genre)) return {};
  const genrefm = Number(String(genre).split(',')[0]);
  return { genrefm, ...category(genrefm, 'image3') };
};

/** Category 0 is one too. */
const hasValue = (genre: unknown) => genre !== undefined && genre !== null && genre !== '';
