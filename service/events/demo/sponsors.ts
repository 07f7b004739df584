import { hosts } from '../../people/demo/companies';

type Words = [headline: string, line: string];

/** The hosts of the demo community that advertise, each with a picture in two languages. */
export const sponsors: Partial<Record<keyof typeof hosts, { cover: string; ko: Words; en: Words }>> = {
  voicelab: {
    cover: 'booth-seoah-sings',
    ko: ['소리보다\n숨부터', '보컬랩 숨 · 첫 수업이 안 맞으면 전액 환불'],
    en: ['Breathe\nfirst', 'Voice Lab Soom · lessons that fit'],
  },
  minatohall: {
    cover: 'stage-ren_yuki-plays',
    ko: ['첫 공연은\n바다 옆에서', 'Minato Hall · 요코하마의 80석 공연장'],
    en: ['Your first gig,\nby the sea', 'Minato Hall · 80 seats in Yokohama'],
  },
};

/** A film says the same in every language. */
const films: Partial<Record<keyof typeof hosts, string>> = { backstage: 'clip-gunwoo-1.mp4' };

const linkOf = (host: string) => hosts[host as keyof typeof hosts].homepage;

/** The ads as rows: pictures in Korean (1) and in English (3), films for both (2 and 4). */
export const ads = [
  ...Object.keys(sponsors).flatMap((host) => [
    { adtype: 1, image: `sponsor-${host}-ko.jpg`, url: linkOf(host) },
    { adtype: 3, image: `sponsor-${host}-en.jpg`, url: linkOf(host) },
  ]),
  ...Object.entries(films).flatMap(([host, image]) => [2, 4].map((adtype) => ({ adtype, image, url: linkOf(host) }))),
];
