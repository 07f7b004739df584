import type { Painter } from '../../media';
import { random, seedOf } from '../random';
import { emblem, isCompany } from './emblems';
import { looksOf } from './face';
import { figure, type Pose, type PoseName, poses } from './figure';
import { type Canvas, type SceneName, scenes } from './scenes';
import { isThing, still } from './stills';

/** Height for width, by folder; everything else is square. */
const shapes: Record<string, number> = { clgpost: 4 / 3, audition: 1.4, 'profile-usrx': 4 / 3, allnotice: 9 / 16 };

const colours = [
  ['#ffd6e0', '#ff9eb5'], ['#d9d4ff', '#a99bff'], ['#c9ecff', '#86c8f7'], ['#ffe3b8', '#ffb870'], ['#cdf3dc', '#86d9ae'], ['#ffd2c2', '#ff9a7d'],
  ['#e9f2a6', '#c3d65c'], ['#3b2f63', '#7a4fc4'],
];

/** Head and shoulders before a light of their own. */
const face = (name: string) => {
  const looks = looksOf(name);
  const [light, dark] = random(seedOf(`${name}light`)).pick(colours);
  return `
    <radialGradient id="light" cy=".35" r=".8"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></radialGradient>
    <rect width="1000" height="1000" fill="url(#light)"/>
    <path d="M90 1040 C100 900 220 862 350 828 H668 C800 862 905 900 920 1040Z" fill="${looks.top}" stroke="#17131c" stroke-width="9"/>
    <g transform="translate(76 26) scale(.88)">${looks.head}</g>`;
};

/** How much of a person is in the picture: all, down to the knees, or head and shoulders. */
const views = { all: 1, half: 0.72, near: 0.46 };

const scene = (place: SceneName, names: string[], pose: Pose | undefined, canvas: Canvas, view: keyof typeof views) => {
  const { back, front = '', floor, size = 1 } = scenes[place](canvas);
  const gap = 230 * size;
  const people = names.map((name, k) => {
    const x = 500 + (k - (names.length - 1) / 2) * gap;
    const doing = pose ?? canvas.chance.pick(Object.values<Pose>(poses));
    return `<g transform="translate(${x} ${floor + (k % 2) * 14}) scale(${size})">${figure(looksOf(name), doing)}</g>`;
  });
  const part = views[view];
  const [width, height] = [1000 * part, canvas.height * part];
  const top = Math.min(Math.max(0, floor - 900 * size), canvas.height - height);
  return `<svg viewBox="${500 - width / 2} ${top} ${width} ${height}" width="1000" height="${canvas.height}">${back}${people.join('')}${front}</svg>`;
};

const isScene = (name: string): name is SceneName => name in scenes;
const isPose = (name: string): name is PoseName => name in poses;

/**
 * The drawing that a file name stands for, such as `face-haneul.jpg`, `emblem-yeoul.jpg`, `coffee-2.jpg` or
 * `stage-haneul_gunwoo-drops-3.jpg`; nothing for the names of uploads.
 */
export const drawing = (folder: string, file: string) => {
  const [what, who = '', how = '', ...more] = file.replace(/\.jpg$/, '').split('-');
  const height = 1000 * (shapes[folder] ?? 1);
  const canvas = { height, chance: random(seedOf(file)) };
  if (what === 'face') return face(file.slice(5, -4));
  if (what === 'emblem' && isCompany(who)) return emblem(who);
  if (isThing(what)) return still(what, canvas);
  if (!isScene(what)) return undefined;
  const view = (['all', 'half', 'near'] as const).find((one) => more.includes(one)) ?? canvas.chance.pick(['all', 'half']);
  return scene(what, who.split('_'), isPose(how) ? poses[how] : undefined, canvas, view);
};

/** Draws the pictures of the demo community when somebody first looks at them. */
export const painter: Painter = async (folder, file) => {
  if (!file.endsWith('.jpg')) return undefined;
  const drawn = drawing(folder, file);
  if (!drawn) return undefined;
  const height = 1000 * (shapes[folder] ?? 1);
  return Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 ${height}" width="900">${drawn}</svg>`);
};
