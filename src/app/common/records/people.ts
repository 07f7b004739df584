import type { DatahelperProvider } from '@app/core/session/datahelper';
import { categoryTitle } from './auditions';
import { pictures } from './pictures';

type Business = { photo?: string | null; genre?: string | number | null };
type User = { avatar?: string | null; genre?: string | number | null; birth?: string | number | null; update: string };

/** A business with its pictures and the names of its categories. */
export const preparedBusiness = <T extends Business>(business: T) => ({
  ...business,
  ...pictures(business.photo, 'profile_biz'),
  ...(hasValue(business.genre) && categories(String(business.genre))),
});

/** A user with their pictures, main category and age group. */
export const preparedUser = <T extends User>(user: T, dates: DatahelperProvider) => ({
  ...user,
  date: dates.getDateStringAgo2(user.update),
  ...pictures(user.avatar, 'profile_usr'),
  ...(hasValue(user.genre) && { genrefm: Number(String(user.genre).split(',')[0]) }),
  ...(user.birth && { age: dates.getAgeString(Number(user.birth)) }),
});

const categories = (genre: string) => {
  const genres = genre.split(',').map(Number);
  return { genre, genres, genrenms: genres.map(categoryTitle).filter((title) => title !== undefined) };
};

/** Category 0 is one too. */
const hasValue = (genre: unknown) => genre !== undefined && genre !== null && genre !== '';
