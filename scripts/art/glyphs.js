import { readFileSync } from 'node:fs';

const ionicon = (name) =>
  readFileSync(new URL(`../../node_modules/ionicons/dist/svg/${name}.svg`, import.meta.url), 'utf8');

const line = (shapes, width = 32) =>
  `<g fill="none" stroke="currentColor" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round">${shapes}</g>`;

const star = (cx, cy, r, waist = 0.5) => {
  const corners = Array.from({ length: 10 }, (_, i) => {
    const angle = (Math.PI * i) / 5 - Math.PI / 2;
    const reach = i % 2 ? r * waist : r;
    return `${(cx + reach * Math.cos(angle)).toFixed(1)} ${(cy + reach * Math.sin(angle)).toFixed(1)}`;
  });
  return `M${corners.join('L')}Z`;
};

const medal = (digit) =>
  `<path d="M150 40h90l40 110h-90zM362 40h-90l-40 110h90z" fill="#5b3df5"/>
  <circle cx="256" cy="310" r="170" fill="currentColor"/><circle cx="256" cy="310" r="132" fill="#fff" opacity=".35"/>
  <path d="${digit}" fill="none" stroke="#1c1730" stroke-width="40" stroke-linecap="round" stroke-linejoin="round"/>`;

/** A star piece: the community's coin. */
const coin = `<circle cx="256" cy="256" r="208"/><path d="${star(256, 262, 132, 0.52)}" fill="#fff" stroke="#fff" stroke-width="20" stroke-linejoin="round"/>`;

/** What Ionicons doesn't have, drawn on its grid of 512. */
const own = {
  pushpin:
    '<path transform="rotate(40 256 256)" d="M166 40h180a24 24 0 0 1 0 48h-10l14 132c36 20 58 52 58 88a20 20 0 0 1-20 20H280v120l-24 48-24-48V328H124a20 20 0 0 1-20-20c0-36 22-68 58-88l14-132h-10a24 24 0 0 1 0-48Z"/>',
  crown:
    '<path d="M92 408 52 150a18 18 0 0 1 29-16l92 78 68-122a17 17 0 0 1 30 0l68 122 92-78a18 18 0 0 1 29 16l-40 258a24 24 0 0 1-24 20H116a24 24 0 0 1-24-20Z"/>',
  coin,
  'coin-outline': line(`<circle cx="256" cy="256" r="200"/><path d="${star(256, 264, 112, 0.5)}"/>`),
  'coin-help': `${coin}<circle cx="400" cy="400" r="104" fill="#fff"/><g stroke="#5b3df5">${line('<path d="M368 376a32 32 0 1 1 44 30c-10 5-12 10-12 22M400 462v2"/>', 28).replace('currentColor', '#5b3df5')}</g>`,
  first: medal('M226 270l36-32v146'),
  second: medal('M212 276a44 44 0 1 1 76 36l-76 72h88'),
  third: medal('M214 250a42 42 0 1 1 42 56 42 42 0 1 1-44 56'),
  masks: line(
    '<path d="M56 92c66 26 134 26 200 0v130c0 70-44 118-100 134-56-16-100-64-100-134Z"/><path d="M112 176h24M178 176h24M116 252c22 26 60 26 82 0"/><path d="M312 172c48 12 96 8 144-16v130c0 70-44 118-100 134-32-10-60-30-78-58M376 240h2M424 232h2M350 338c20-24 52-26 74-8"/>',
  ),
  dancer: line(
    '<circle cx="300" cy="84" r="40"/><path d="M284 168 240 284M284 168 180 150 100 96M284 168l92 30 72-62M240 284l100 52-20 120M240 284 150 340 64 428"/>',
    40,
  ),
  walk: line(
    '<circle cx="262" cy="76" r="38"/><path d="M206 160q52-24 104 0l-20 130 36 168M228 290l-46 168M206 160l-46 92 52 40M310 160l48 118M226 290h64"/>',
    38,
  ),
  side: line(
    '<path d="M344 448v-62h34c26 0 40-18 38-44l-6-50 38-18c10-6 12-14 6-24l-46-76C396 100 330 56 246 56 146 56 72 128 72 222c0 62 30 100 64 128v98"/><path d="M214 226c0-28 44-28 44 0 0 24-26 26-26 50"/>',
  ),
  face: line(
    '<path d="M136 204c0-84 48-140 120-140s120 56 120 140v60c0 80-52 152-120 152s-120-72-120-152Z"/><path d="M136 216c60 0 110-26 138-80 22 50 54 74 102 80M210 264h2M302 264h2M222 340c22 16 46 16 68 0"/>',
  ),
  /** Ionicons' is as thin as a slash. */
  pencil: line('<path d="m72 440 28-112L336 92a34 34 0 0 1 48 0l36 36a34 34 0 0 1 0 48L184 412ZM288 140l84 84"/>', 36),
  f: line('<path d="M330 128h-26c-38 0-56 22-56 58v230M186 254h124"/>', 60),
};

/** The drawing of a glyph, to be coloured by the `color` around it. */
export const glyph = (name) =>
  own[name] ??
  ionicon(name)
    .replace(/^<svg[^>]*>|<\/svg>\s*$/g, '')
    .replaceAll('px"', '"');
