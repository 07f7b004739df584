import type { hosts } from '../../people/demo/companies';
import type { Thing } from '../../media/pictures/stills';

type Words = readonly [korean: string, english: string];
/** A place with its latitude and longitude. A "/" begins a second line. */
type Place = readonly [text: string, latitude: number, longitude: number];

/** What a host of the demo community offers. */
export type Offer = {
  key: string;
  host: keyof typeof hosts;
  /** Days since it was put up. */
  days: number;
  views: number;
  /** How many who say only a few words have reviewed it. */
  crowd?: number;
  title: Words;
  /** Markup. Hosts write for all whom they hope to see. */
  content: string;
  /** The names of its pictures, as the painter knows them. */
  pictures: string;
  /** The ways to buy it: a name, what it costs, and what it cost before. */
  options: readonly (readonly [name: string, price: number, before?: number])[];
  /** How orders call them, in the same order, when the host has sorted them anew. Otherwise by their place. */
  keys?: readonly number[];
  at?: Place;
  /** Whose video shows it. */
  video?: string;
  /** The large picture that explains it: a headline and three lines, with a thing at its foot. */
  leaflet?: Leaflet;
};

type Leaflet = { thing: Thing; ko: readonly string[]; en: readonly string[] };

/** In the store it has a kind and a category, a fee for its delivery or hours in which it can be had. */
export type Ware = Offer & {
  kind: 'online' | 'delivered' | 'reserved';
  category: 'lesson' | 'beauty' | 'production' | 'other';
  /** In won; 1 is for the carrier to take. */
  fee?: number;
  /** From Monday on: "10-19 x 10-19". */
  hours?: string;
};

export const lab: Place = ['서울 서초구 방배로 19길 8/2층, 초록 문', 37.4836, 126.9966];
export const loft: Place = ['서울 중구 을지로 14길 22/3층', 37.5659, 126.9912];
export const studio: Place = ['서울 마포구 성미산로 153/지하 1층', 37.5638, 126.9193];
export const shopfront: Place = ['부산 수영구 수영로 510번길 12', 35.1631, 129.1132];
export const hall: Place = ['横浜市中区海岸通3-9', 35.4503, 139.6438];
