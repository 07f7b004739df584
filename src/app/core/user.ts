import type { Fields } from './api/fields';
import type { TextKey } from './language/text-key';
import type { Pictures } from './pictures';

type Told = Fields<'acctid' | 'nicknm' | 'avatar' | 'genre' | 'update'>;
type Sometimes = Fields<
  | 'nicknm2' | 'comment' | 'country' | 'sex' | 'look' | 'birth' | 'hashtag' | 'military' | 'authflg' | 'scrapcnt' | 'viewcnt'
  | 'usrscrapflg' | 'scrapflg'
>;
/** `complete` says that the profile itself has come; the sign-in and lists tell less. */
export type UserRow = Told & Partial<Sometimes> & { complete?: true };

/** A user's talent profile. */
export type TalentRow = Fields<'uid' | 'usracctid' | 'scrapflg'> &
  Partial<
    Fields<
      'photo' | 'photo2' | 'phone' | 'realnm' | 'job' | 'height' | 'weight' | 'location' | 'special' | 'career' | 'military' | 'lang'
    >
  >;

/**
 * A user as profiles show them. Pages share the live record, a `Live<User>`, and change it there: `usrscrapflg` 2 says
 * that this person is their fan, `scrapflg` 2 that this agency keeps them in mind.
 */
export type User = UserRow &
  Partial<Omit<TalentRow, keyof UserRow>> &
  Pictures & {
    /** The photos of their talent profile, and its video with its still. */
    image2?: string[];
    image2X?: string[];
    image3?: string[];
    image3X?: string[];
    /** The key of their age group. */
    age?: TextKey;
    /** Their main category: its number, its icon and the key of its name. */
    genrefm?: number;
    genreimg?: string;
    genrenm?: TextKey;
    /** When they were last here, in words. */
    date?: string;
  };
