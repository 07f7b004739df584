import type { Responder } from '../base/server';
import { random, seedOf } from '../demo/random';

const [width, height] = [960, 540];
const [ground, block, road, main, park, water, marker] = ['#e9e5ee', '#f6f3f9', '#fff', '#ffe3a6', '#cfe8cf', '#b7d6f2', '#ff7a1a'];

const line = (points: string, colour: string, thickness: number) =>
  `<path d="M${points}" fill="none" stroke="${colour}" stroke-width="${thickness}" stroke-linecap="round"/>`;

/** A quarter of a town that looks the same whenever its place is asked for. */
const quarter = (place: string) => {
  const { whole, pick, next } = random(seedOf(place));
  const streets = (size: number) => {
    const at = [whole(40, 110)];
    while (at.at(-1)! < size) at.push(at.at(-1)! + whole(70, 150));
    return at;
  };
  const [down, across] = [streets(width), streets(height)];
  const houses = down.flatMap((x, column) =>
    across.map((y, row) => {
      const [right, low] = [down[column + 1] ?? width + 200, across[row + 1] ?? height + 200];
      const colour = next() < 0.1 ? park : block;
      return `<rect x="${x + 9}" y="${y + 9}" width="${right - x - 18}" height="${low - y - 18}" rx="8" fill="${colour}"/>`;
    }),
  );
  const bend = whole(-140, 140);
  const river = next() < 0.5 ? line(`-40 ${whole(20, 120)} Q480 ${whole(60, 180) + bend} 1000 ${whole(10, 130)}`, water, 70) : '';
  return `
    <rect width="${width}" height="${height}" fill="${ground}"/>
    <g transform="rotate(${whole(-14, 14)} 480 270) translate(-96 -54) scale(1.2)">
      <rect width="${width}" height="${height}" fill="${road}"/>${houses.join('')}
      ${line(`${pick(down)} -20 V600`, main, 22)}${line(`-20 ${pick(across)} H1000`, main, 22)}
    </g>${river}`;
};

/** Stands in for the service that draws maps: its town is made up, and the marker stands where the request wants it. */
export const maps: Responder = ({ method, path, query }) => {
  const [, place] = /^(-?[\d.]+,-?[\d.]+)$/.exec(query.get('center') ?? '') ?? [];
  if (method !== 'GET' || path !== '/service/map') return undefined;
  if (!place) return { status: 400, text: 'A map needs a center in the form "latitude,longitude".' };
  const text = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}">${quarter(place)}
    <ellipse cx="480" cy="272" rx="20" ry="7" opacity=".25"/>
    <path d="M480 270 C452 226 440 214 440 192 A40 40 0 0 1 520 192 C520 214 508 226 480 270Z" fill="${marker}" stroke="#fff" stroke-width="5"/>
    <circle cx="480" cy="192" r="14" fill="#fff"/></svg>`;
  return { text, type: 'image/svg+xml' };
};
