import type { ContestKey } from '../../challenges/demo/contests';
import { itemId } from '../../shops/demo/stock';

type Words = [headline: string, line: string];

/** A banner: what it says in which language, who is on it, and what it opens. */
export type Banner = {
  key: string;
  place: 'home' | 'challenge' | 'store' | 'missions';
  cover: string;
  words: { ko?: Words; en?: Words; ja?: Words; zh?: Words; es?: Words };
  /** Country codes it is made for; everybody without. */
  countries?: string[];
  opens: { challenge: ContestKey } | { item: string } | { article: number } | { audition: string } | { type: number; url?: string };
};

export const banners: Banner[] = [
  {
    key: 'eight', place: 'home', cover: 'stage-maya-belts', opens: { challenge: 'eight' },
    words: {
      ko: ['8초면\n충분해요', '8초의 무대 · 지금 참여하기'],
      en: ['Eight seconds\nis enough', 'Eight Seconds on Stage · join now'],
    },
  },
  {
    key: 'vote', place: 'home', cover: 'stage-yuki_gunwoo_maya-arms', opens: { type: 30 },
    words: {
      ko: ['일곱 명,\n한 무대', '별이 가까운 밤 · 지금 투표 중'],
      en: ['Seven stars,\none stage', 'The vote is on · pick yours'],
    },
  },
  {
    key: 'steps', place: 'home', cover: 'rooftop-khoa_chenwei-drops', opens: { challenge: 'steps' },
    words: {
      ko: ['누가 남을까,\n당신의 픽으로', '스텝 바이 스텝 · 2라운드 투표 중'],
      en: ['Who stays?\nYou pick.', 'Step by Step · round 2 vote is open'],
    },
  },
  {
    key: 'yeoul', place: 'home', cover: 'studio-seoah-sings', opens: { audition: '여울 공개 오디션 : 숨' },
    words: {
      ko: ['떨어져도\n이유를 드려요', '여울 엔터테인먼트 공개 오디션'],
      en: ['Even a no\ncomes with a why', 'Open audition · Yeoul Entertainment'],
    },
  },
  {
    key: 'reasons', place: 'home', cover: 'filmset-hyunjae-reads', opens: { article: 1 },
    words: {
      ko: ['48번\n떨어진 노트', '매거진 · 배우 강현재를 만나다'],
      en: ['A notebook\nof 48 no’s', 'Magazine · meet Hyunjae Kang'],
    },
  },
  {
    key: 'stars', place: 'home', cover: 'ticket', opens: { type: 1 },
    words: {
      ko: ['별조각,\n이렇게 모아요', '출석 · 픽 · 선물 한눈에 보기'],
      en: ['How to earn\nstar pieces', 'Check-ins, picks and gifts at a glance'],
    },
  },
  {
    key: 'hajimete', place: 'home', cover: 'street-ren_yuki-plays', countries: ['JP'], opens: { type: 14 },
    words: { ja: ['日本の仲間が\n待っています', 'ストーリーをのぞいてみる'] },
  },
  {
    key: 'taipei', place: 'home', cover: 'cafe-yating-plays', countries: ['TW', 'HK', 'MO'], opens: { type: 14 },
    words: { zh: ['今晚\n唱給誰聽？', '看看大家的故事'] },
  },
  {
    key: 'hola', place: 'home', cover: 'river-ximena_diego-arms', countries: ['MX', 'ES', 'CO', 'AR', 'PE', 'CL'],
    opens: { type: 14 },
    words: { es: ['Tu gente\nya está aquí', 'Descubre sus historias'] },
  },
  {
    key: 'verse', place: 'challenge', cover: 'booth-seoah-sings', opens: { challenge: 'verse' },
    words: {
      ko: ['마지막 한 소절', '1라운드 참가자 모집 중'],
      en: ['The last verse', 'Round 1 is open to everyone'],
    },
  },
  {
    key: 'loved', place: 'challenge', cover: 'stage-gunwoo_haneul-drops', opens: { type: 13, url: '1' },
    words: {
      ko: ['이번 주\n가장 많은 픽', '이어서 보기'],
      en: ['Most picked\nthis week', 'Watch them in a row'],
    },
  },
  {
    key: 'paper', place: 'challenge', cover: 'backstage-yerin-reads', opens: { type: 25 },
    words: {
      ko: ['무대 뒤의\n이야기', '매거진 보러 가기'],
      en: ['Stories from\nbackstage', 'Read the magazine'],
    },
  },
  {
    key: 'portraits', place: 'store', cover: 'filmset-minseo-stands', opens: { item: 'profile' },
    words: {
      ko: ['오디션 프로필,\n세 컷이면 돼요', '사진관 오후 · 17% 할인'],
      en: ['Three pictures\nwill do', 'For your audition profile · 17% off'],
    },
  },
  {
    key: 'pieces', place: 'store', cover: 'booth-taeo-plays', opens: { type: 21 },
    words: {
      ko: ['별조각으로도\n살 수 있어요', '별조각센터 구경하기'],
      en: ['Or pay with\nstar pieces', 'Look around the Star Piece Center'],
    },
  },
  {
    key: 'firstlive', place: 'store', cover: 'stage-yuki_ren-plays', opens: { type: 29, url: `${itemId('halfday')}` },
    words: {
      ko: ['첫 공연이면\n20% 싸게', '요코하마 80석 공연장'],
      en: ['Your first show\ncosts a fifth less', 'An 80-seat hall in Yokohama'],
    },
  },
  {
    key: 'support', place: 'missions', cover: 'street-haneul_gunwoo-arms', opens: { type: 0 },
    words: {
      ko: ['내 스타의\n이름이 걸려요', '카페, 지하철역, 그리고 광장 전광판'],
      en: ['Your star,\nup there', 'In cafés, in a station, on the big screen'],
    },
  },
];
