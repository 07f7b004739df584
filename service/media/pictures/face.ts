import * as lorelei from '@dicebear/lorelei';
import { createAvatar } from '@dicebear/core';
import { performers } from '../../people/demo/performers';
import { random, seedOf } from '../../demo/random';

export type Looks = {
  skin: string;
  hair: string;
  top: string;
  trousers: string;
  shoes: string;
  skirt: boolean;
  /** The head as SVG on a square of 980, looking a little to the right. */
  head: string;
};

const hairstyles = {
  female: [10, 13, 14, 15, 16, 17, 18, 19, 23, 24, 26, 29, 30, 31, 32, 33, 35, 38, 42, 46, 48],
  male: [1, 2, 3, 4, 5, 6, 7, 8, 9, 11, 12, 20, 22, 36, 37, 39, 43, 47],
};
const mouths = [1, 3, 4, 5, 6];
const eyes = [4, 6, 10, 11, 14, 16, 17, 18, 20, 21, 23, 24];
const eyebrows = [7, 9, 10];

const skins = ['f9dcc4', 'f5cfae', 'eec19b', 'd9a07a', 'b87a55', '8d5637'];
const darker: Record<string, [number, number]> = {
  US: [0, 5],
  BR: [2, 5],
  MX: [2, 4],
  PH: [2, 3],
  TH: [1, 3],
  VN: [0, 2],
  ID: [2, 4],
  ES: [0, 3],
};
const own: Record<string, number> = { maya: 5, jordan: 1 };
const hairs = ['17131c', '17131c', '221a1e', '3a2420', '54301f'];
const dyed = ['e86a92', '7a5cf0', 'c9b38c', '2f8f8a', 'd9623b'];
const tops = [
  'f4f1ea',
  '2b2540',
  'ff6b6b',
  'ffb84d',
  '5b5be0',
  '2fa38f',
  'f28bb1',
  '8fb7ff',
  'd9d4ff',
  '3c3c46',
  'c9e265',
];
const bottoms = ['2b2540', '4a5a8a', '7f97c9', 'd8cbb8', 'f4f1ea', '5d5768', '3c3c46'];
const soles = ['ffffff', '17131c', 'ff6b6b', 'ffd166', 'd9d4ff'];

const variants = (numbers: number[]) => numbers.map((n) => `variant${String(n).padStart(2, '0')}`);

/** How somebody looks: the same in every picture of theirs. */
export const looksOf = (name: string): Looks => {
  const known = name in performers ? performers[name as keyof typeof performers] : undefined;
  const { next, pick, whole } = random(seedOf(`${name}!`));
  const sex = known?.sex ?? pick(['female', 'male']);
  const [from, to] = darker[known?.country ?? pick(['KR', 'KR', 'US', 'BR', 'TH'])] ?? [0, 1];
  const skin = skins[own[name] ?? whole(from, to)];
  const hair = next() < 0.22 ? pick(dyed) : pick(hairs);
  const [top, trousers, shoes] = [pick(tops), pick(bottoms), pick(soles)];
  const skirt = sex === 'female' && next() < 0.3;
  const head = createAvatar(lorelei, {
    seed: name,
    hair: variants([pick(hairstyles[sex])]) as never,
    hairColor: [hair],
    skinColor: [skin],
    eyes: variants([pick(eyes)]) as never,
    eyebrows: variants([pick(eyebrows)]) as never,
    mouth: [`happy${String(pick(mouths)).padStart(2, '0')}`] as never,
    head: ['variant04'],
    beardProbability: 0,
    glassesProbability: 14,
    earringsProbability: sex === 'female' ? 35 : 8,
    frecklesProbability: 12,
    hairAccessoriesProbability: 0,
  })
    .toString()
    .replace(/^[\s\S]*<\/mask>/, '')
    .replace(' mask="url(#viewboxMask)"', '')
    .replace(/<\/svg>$/, '');
  return {
    skin: `#${skin}`,
    hair: `#${hair}`,
    top: `#${top}`,
    trousers: `#${trousers}`,
    shoes: `#${shoes}`,
    skirt,
    head,
  };
};

/** Somebody's head and shoulders, as on a square of 1000, going on below it. */
export const bust = (name: string) => {
  const { top, head } = looksOf(name);
  return `
    <path d="M90 1040 C100 900 220 862 350 828 H668 C800 862 905 900 920 1040 V2000 H90Z" fill="${top}" stroke="#17131c"
    stroke-width="9"/>
    <g transform="translate(76 26) scale(.88)">${head}</g>`;
};
