import type { TextKey } from '../language/text-key';
/** A talent or a host's service. `title` is the Korean text and the key of its translations. */
export interface Category {
  readonly idx: number;
  readonly title: TextKey;
  /** The icons for agencies, for everyone and for artists. */
  readonly image: string;
  readonly image2: string;
  readonly image3: string;
}

export const everything: Category = { idx: -1, title: '전체', image: '', image2: '', image3: '' };

/** By code. `stage` names the picture and the white icon of home's category grid. */
export const talents = [
  { icon: 'singer', title: '가수', english: 'Singer', stage: 'singer' },
  { icon: 'actor', title: '배우', english: 'Actor', stage: 'actor' },
  { icon: 'model', title: '모델', english: 'Model', stage: 'model' },
  { icon: 'creator', title: '크리에이터', english: 'Creator', stage: 'creator' },
  { icon: 'dancer', title: '댄서', english: 'Dancer', stage: 'dancer' },
  { icon: 'theater', title: '연극', english: 'Theater', stage: 'singer' },
  { icon: 'musical', title: '뮤지컬', english: 'Musical', stage: 'singer' },
  { icon: 'voiceactor', title: 'MC / 성우', english: 'MC / Voice actor', stage: 'singer' },
] as const;

const services = ['트레이닝', '촬영', '뷰티', '음원제작', '홍보', '공연', '상품구매', '기타'] as const;

const category = (title: TextKey, idx: number): Category => {
  const icon = `assets/icon/category/appicon_cat_${talents[idx].icon}`;
  return { idx, title, image: `${icon}_biz.svg`, image2: `${icon}.svg`, image3: `${icon}_artist.svg` };
};

export const talentList = talents.map(({ title }, idx) => category(title, idx));
/** From singer to dancer: people choose among these. Records may hold the others too. */
export const offeredTalents: readonly Category[] = talentList.slice(0, 5);
export const serviceList = services.map(category);
