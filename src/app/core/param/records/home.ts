import type { Curation, ListedAudition } from '../../audition';
import type { TextKey } from '../../language/text-key';
import type { OneOf } from '../../one-of';
import type { User } from '../../user';
import type { From } from './from';

/** Which of home's lists are shown in full. */
export const homeLists = { auditions: 2, artists: 3 } as const;

/** What home has loaded, in its order. */
export interface HomeMore {
  flg: OneOf<typeof homeLists> | 0;
  audi_data1?: readonly ListedAudition[];
  audi_data2?: readonly ListedAudition[];
  user_data?: readonly User[];
  other_data?: readonly Curation[];
}
export const homeMore: HomeMore = { flg: 0 };

export interface Search extends Partial<From> {
  auditionlist?: readonly ListedAudition[];
  artistlist?: readonly User[];
}
export const search: Search = { prev: '' };

export interface OneCategory extends Partial<From> {
  category: { idx: number; title: TextKey | ''; image: string; image2: string };
}
export const oneCategory: OneCategory = { category: { idx: -1, title: '', image: '', image2: '' }, prev: '' };
