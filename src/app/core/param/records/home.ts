import type { Curation, ListedAudition } from '../../audition';
import type { TextKey } from '../../language/text-key';
import type { User } from '../../user';
import type { From } from './from';

/** What home has loaded, in its order. */
export interface HomeMore {
  /** 2 auditions, 3 artists. */
  flg: number;
  audi_data1?: readonly ListedAudition[];
  audi_data2?: readonly ListedAudition[];
  user_data?: readonly User[];
  other_data?: readonly Curation[];
}
export const homeMore: HomeMore = { flg: 0 };

export interface Search extends Partial<From> {
  /** 1 an agency searches, 2 a user or host, 3 a guest. */
  flag: number;
  auditionlist?: readonly ListedAudition[];
  artistlist?: readonly User[];
}
export const search: Search = { flag: 0, prev: '' };

export interface OneCategory extends Partial<From> {
  category: { idx: number; title: TextKey | ''; image: string; image2: string };
}
export const oneCategory: OneCategory = { category: { idx: -1, title: '', image: '', image2: '' }, prev: '' };
