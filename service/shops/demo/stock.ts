import { daysFrom } from '../../base/seoul';
import { idOf } from '../../people/demo/cast';
import { points } from './points';
import { store } from './store';

type Words = readonly [korean: string, english: string];

/** What a host of the demo community offers. */
export type Offer = {
  host: string;
  /** Days since it was put up. */
  days: number;
  title: Words;
  content: string;
  /** The names of its pictures, as the painter knows them. */
  pictures: string;
  /** The ways to buy it: a name, what it costs, and what it cost before. */
  options: readonly (readonly [name: string, price: number, before?: number])[];
  /** Where it is, with latitude and longitude. A "/" begins a second line. */
  at?: readonly [place: string, latitude?: number, longitude?: number];
  /** Whose video shows it. */
  video?: string;
  views: number;
};

/** In the store it has a kind and a category, a fee for its delivery or hours in which it can be had. */
export type Ware = Offer & {
  kind: keyof typeof kinds;
  category: keyof typeof categories;
  fee?: number;
  hours?: string;
};

const kinds = { online: 1, delivered: 2, reserved: 3 };
const categories = { lesson: 1, beauty: 2, production: 3, other: 4 };

const files = (names: string) => names.split(' ').map((name) => `${name}.jpg`).join(',');

const weekdays = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'];
/** "10-19 x …" for the days from Monday on: "mon:10:00-19:00,tue:x,…". */
const week = (hours: string) =>
  hours
    .split(' ')
    .map((span, k) => `${weekdays[k]}:${span.replace(/(\d+)-(\d+)/, '$1:00-$2:00')}`)
    .join(',');

const row = ({ host, days, title, content, pictures, options, at = [''], video, views }: Offer, now: Date) => {
  const [cheapest] = [...options].sort(([, one], [, other]) => one - other);
  const [location, latitude = 1000, longitude = 1000] = at;
  return {
    hostid: idOf(host),
    title: title[0],
    title_en: title[1],
    content,
    mainimg: files(pictures),
    video: video ? `clip-${video}-0.mp4` : '',
    price: cheapest[1],
    price_old: cheapest[2] ?? 0,
    priceopt: JSON.stringify(options.map(([name, price, before = 0], k) => [k + 1, name, price, before])),
    location,
    lat: `${longitude}`,
    lng: `${latitude}`,
    viewcnt: views,
    createdate: daysFrom(now, -days),
  };
};

/** All that the demo community's hosts offer, the oldest first in each shop. */
export const stock = (now: Date) => [
  ...points.map((offer) => ({ ...row(offer, now), place: 'shop', shoptype: 0, category: 0, shipfee: 0, reserve: '' })),
  ...store.map((ware) => ({
    ...row(ware, now),
    place: 'cashshop',
    shoptype: kinds[ware.kind],
    category: categories[ware.category],
    shipfee: ware.fee ?? 0,
    reserve: ware.hours ? week(ware.hours) : '',
  })),
];
