import { daysFrom } from '../../base/seoul';
import { idOf } from '../../people/demo/cast';
import type { Offer, Ware } from './offer';
import { points } from './points';
import { store } from './store';

const kinds: Record<Ware['kind'], number> = { online: 1, delivered: 2, reserved: 3 };
const categories: Record<Ware['category'], number> = { lesson: 1, beauty: 2, production: 3, other: 4 };

/** Everything that the demo community's hosts offer; the item at place k has the id k + 1. */
export const offers: readonly (Offer | Ware)[] = [...points, ...store];

export const itemId = (key: string) => {
  const found = offers.findIndex((offer) => offer.key === key);
  if (found < 0) throw new Error(`no item is called ${key}`);
  return found + 1;
};

const files = (names: string) => names.split(' ').map((name) => `${name}.jpg`).join(',');

const weekdays = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'];
/** "10-19 x" for Monday and Tuesday: "mon:10:00-19:00,tue:x". */
const week = (hours = '') =>
  hours && hours.split(' ').map((span, k) => `${weekdays[k]}:${span.replace(/(\d+)-(\d+)/, '$1:00-$2:00')}`).join(',');

const row = (offer: Offer, now: Date) => {
  const { key, host, title, options, keys, at = ['', 1000, 1000], video, leaflet } = offer;
  const [, price, price_old = 0] = [...options].sort(([, one], [, other]) => one - other)[0];
  const [location, latitude, longitude] = at;
  return {
    idx: itemId(key),
    hostid: idOf(host),
    title: title[0],
    title_en: title[1],
    content: offer.content,
    mainimg: files(offer.pictures),
    subimg: leaflet ? `leaflet-${key}-ko.jpg` : '',
    subimg_en: leaflet ? `leaflet-${key}-en.jpg` : '',
    video: video ? `clip-${video}-0.mp4` : '',
    price,
    price_old,
    priceopt: JSON.stringify(options.map(([name, cost, before = 0], k) => [keys?.[k] ?? k + 1, name, cost, before])),
    location,
    lat: `${longitude}`,
    lng: `${latitude}`,
    viewcnt: offer.views,
    createdate: daysFrom(now, -offer.days),
  };
};

/** The same as rows of the shops. */
export const stock = (now: Date) => [
  ...points.map((offer) => ({ ...row(offer, now), place: 'shop', shoptype: 0, category: 0, shipfee: 0, reserve: '' })),
  ...store.map((ware) => ({
    ...row(ware, now),
    place: 'cashshop',
    shoptype: kinds[ware.kind],
    category: categories[ware.category],
    shipfee: ware.fee ?? 0,
    reserve: week(ware.hours),
  })),
];
