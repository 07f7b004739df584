import fs from 'node:fs/promises';
import type { Painter } from '../media';
import { challenges, type ContestKey } from '../../challenges/demo/contests';
import { castings } from '../../auditions/demo/hire';
import { type Article, articles } from '../../content/demo/articles';
import { sponsors } from '../../events/demo/sponsors';
import { random, seedOf } from '../../demo/random';
import { dataFile } from '../../demo/written';
import { emblem, isCompany } from './emblems';
import { bust, looksOf } from './face';
import { figure, type Pose, type PoseName, poses } from './figure';
import { leaflet } from './leaflet';
import { letters, wrap } from './lettering';
import { articleCard, openingPage, readingPage } from './magazine';
import { bannerOf, billboard, headline, lettered } from './posters';
import { type Canvas, type SceneName, scenes } from './scenes';
import { isThing, still } from './stills';

/** Height for width, by folder; everything else is square. */
const shapes: Record<string, number> = { clgpost: 4 / 3, audition: 1.4, 'profile-usrx': 4 / 3, allnotice: 9 / 16, chats: 1.25 };

const colours = [
  ['#ffd6e0', '#ff9eb5'],
  ['#d9d4ff', '#a99bff'],
  ['#c9ecff', '#86c8f7'],
  ['#ffe3b8', '#ffb870'],
  ['#cdf3dc', '#86d9ae'],
  ['#ffd2c2', '#ff9a7d'],
  ['#e9f2a6', '#c3d65c'],
  ['#3b2f63', '#7a4fc4'],
];

/** Head and shoulders before a light of their own. */
const face = (name: string) => {
  const [light, dark] = random(seedOf(`${name}light`)).pick(colours);
  return `
    <radialGradient id="light" cy=".35" r=".8"><stop stop-color="${light}"/><stop offset="1"
    stop-color="${dark}"/></radialGradient>
    <rect width="1000" height="1000" fill="url(#light)"/>${bust(name)}`;
};

/** How much of a person is in the picture: all, down to the knees, or head and shoulders. */
const views = { all: 1, half: 0.72, near: 0.46 };

/** People in a place, in the given poses or each in one of their own. */
export const scene = (
  place: SceneName,
  names: string[],
  doings: readonly Pose[] | undefined,
  canvas: Canvas,
  view: keyof typeof views,
) => {
  const { back, front = '', floor, size = 1 } = scenes[place](canvas);
  const gap = 230 * size;
  const people = names.map((name, k) => {
    const x = 500 + (k - (names.length - 1) / 2) * gap;
    const doing = doings?.[k % doings.length] ?? canvas.chance.pick(Object.values<Pose>(poses));
    return `<g transform="translate(${x} ${floor + (k % 2) * 14}) scale(${size})">${figure(looksOf(name), doing)}</g>`;
  });
  const part = views[view];
  const [width, height] = [1000 * part, canvas.height * part];
  // A tall picture is often shown cut to a square from its middle: the head belongs into it.
  const above = Math.max(0, (height - width) / 2);
  const top = Math.min(Math.max(0, floor - 870 * size - above), canvas.height - height);
  return `<svg viewBox="${500 - width / 2} ${top} ${width} ${height}" width="1000"
    height="${canvas.height}">${back}${people.join('')}${front}</svg>`;
};

const isScene = (name: string): name is SceneName => name in scenes;
const isPose = (name: string): name is PoseName => name in poses;

type Drawing = { height: number; drawn: string };

/** People in a place or a thing on a table, from a name such as `stage-haneul_gunwoo-drops-half` or `coffee-2`. */
const photo = (name: string, height: number): string | undefined => {
  const [what, who = '', how = '', ...more] = name.split('-');
  const canvas = { height, chance: random(seedOf(name)) };
  if (isThing(what)) return still(what, canvas);
  if (!isScene(what)) return undefined;
  const view =
    (['all', 'half', 'near'] as const).find((one) => more.includes(one)) ?? canvas.chance.pick(['all', 'half']);
  const drawn = scene(what, who.split('_'), isPose(how) ? [poses[how]] : undefined, canvas, view);
  return more.includes('turned') ? `<g transform="translate(1000) scale(-1 1)">${drawn}</g>` : drawn;
};

/** A picture of the magazine: `article-1` for the list, `opening-1-ko` the first page, `page-1-2-ko` one to read. */
const printed = (article: Article, kind: string, idx: number, more: string[]) => {
  const language = more.at(-1) === 'en' ? 'en' : 'ko';
  if (kind === 'article') return articleCard(article, idx);
  if (kind === 'opening') return openingPage(article, idx, language);
  const page = Number(more[0]);
  const below = `${article.cover}-near-${page}${page % 2 ? '' : '-turned'}`;
  return readingPage(article, idx, article.pages[language][page - 1], (tall) => photo(below, tall)!);
};

/** The drawing that a file name of the demo community stands for; nothing for the names of uploads. */
const drawing = (folder: string, name: string): Drawing | undefined => {
  const [kind, key = '', ...more] = name.split('-');
  const height = 1000 * (shapes[folder] ?? 1);
  if (kind === 'face') return { height, drawn: face(name.slice(5)) };
  if (kind === 'leaflet') return leaflet(key, more[0]);
  if (kind === 'emblem' && isCompany(key)) return { height, drawn: emblem(key) };
  if (kind === 'cover' && key in challenges)
    return { height: 500, drawn: photo(`${challenges[key as ContestKey].cover}-all`, 500)! };
  const banner = kind === 'banner' && bannerOf(key);
  if (banner) {
    const write = height < 1000 ? billboard : headline;
    return { height, drawn: write(photo(`${banner.cover}-half`, height)!, banner.words[more[0] as 'ko'] ?? ['', ''], height) };
  }
  const sponsor = kind === 'sponsor' && sponsors[key as keyof typeof sponsors];
  if (sponsor) {
    return { height: 1600, drawn: headline(photo(`${sponsor.cover}-half`, 1600)!, sponsor[more[0] as 'ko'], 1600) };
  }
  const article = folder === 'magazine' && articles()[Number(key) - 1];
  if (article) return printed(article, kind, Number(key), more);
  const casting = kind === 'poster' && castings()[Number(key) - 1];
  if (casting) {
    return {
      height,
      drawn: headline(
        photo(`${casting.cover}-half`, height)!,
        [wrap(casting.title.replace(' : ', '\n'), 8.4).join('\n'), casting.comment],
        height,
      ),
    };
  }
  const drawn = photo(name, height);
  return drawn ? { height, drawn } : lettered(kind, key, ...more);
};

/** Draws the pictures of the demo community when somebody first looks at them, and knows its videos. */
export const painter: Painter = async (folder, file) => {
  const [, name, end] = /^([\w.-]+)\.(jpg|mp4)$/.exec(file) ?? [];
  const [, who] = /^clip-(\w+)/.exec(name ?? '') ?? [];
  if (who) return fs.readFile(dataFile(`media/clips/${who}.${end}`)).catch(() => undefined);
  const found = end === 'jpg' && drawing(folder, name);
  if (!found) return undefined;
  await letters();
  return Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 ${found.height}"
    width="900">${found.drawn}</svg>`);
};
