/*
 * Composes backdrops and performers into finished scenes and writes them as JPG files. The
 * functions in `behind` return SVG fragments that `stage` inserts between the hall and its light
 * beams, and `troupe` works out the places for a group. All entries of `pictures` are composed as
 * text when the module loads, even if it is imported just for `behind`; rendering and writing wait
 * for `drawScenes`.
 */
import { save } from './save.js';
import { lights, stage } from './stage.js';

const repeat = (count, draw) => Array.from({ length: count }, (_, i) => draw(i)).join('');

/* What stands behind the performers, for a scene of the given size. */
const equaliser = (w, h) =>
  `<g fill="${lights.violet[1]}" opacity=".5">${repeat(31, (i) => {
    const tall = h * (0.06 + 0.2 * Math.abs(Math.sin(i * 1.3) * Math.cos(i * 0.37)));
    return `<rect x="${(w * (i + 0.3)) / 31}" y="${h * 0.52 - tall}" width="${w * 0.016}" height="${tall * 2}" rx="${w * 0.008}"/>`;
  })}</g>`;

/**
 * Ten folds, alternating left and right: i = 3 gives side 1 and fold 1, the second from the right
 * edge. Each fold is 0.058 of the width but the next starts after 0.055, so no gap opens between
 * them. Opacity falls by 0.09 per fold towards the middle.
 */
const curtains = (w, h) =>
  `<linearGradient id="velvet"><stop stop-color="#5a1030"/><stop offset=".5" stop-color="#c12a52"/><stop offset="1" stop-color="#4a0c28"/></linearGradient>
  ${repeat(10, (i) => {
    const [side, fold] = [i % 2, (i - (i % 2)) / 2];
    const x = side ? w - (fold + 1) * w * 0.055 : fold * w * 0.055;
    return `<path d="M${x} 0h${w * 0.058}q${w * 0.012 * (side ? 1 : -1)} ${h * 0.4} 0 ${h * 0.84}h${-w * 0.058}q${w * 0.012 * (side ? 1 : -1)} ${-h * 0.4} 0 ${-h * 0.84}Z" fill="url(#velvet)" opacity="${0.95 - fold * 0.09}"/>`;
  })}`;

/**
 * Edges run from 0.42 and 0.58 of the width at half height to 0.14 and 0.86 at the bottom. The
 * lamps step outwards, down and up in size with i, odd ones on the right: i = 3 stands at 0.738 of
 * the width and 0.574 of the height.
 */
const runway = (w, h) =>
  `<path d="M${w * 0.42} ${h * 0.5}h${w * 0.16}L${w * 0.86} ${h}H${w * 0.14}Z" fill="#fff" opacity=".1"/>
  <g stroke="${lights.rose[0]}" stroke-width="${w * 0.006}" opacity=".9"><path d="M${w * 0.42} ${h * 0.5}L${w * 0.14} ${h}M${w * 0.58} ${h * 0.5}L${w * 0.86} ${h}"/></g>
  <g fill="#fff">${repeat(12, (i) => `<circle cx="${w * ((i % 2 ? 0.66 : 0.34) + (i % 2 ? 1 : -1) * i * 0.026)}" cy="${h * (0.52 + i * 0.018)}" r="${w * (0.002 + i * 0.0005)}" opacity=".8"/>`)}</g>`;

/**
 * The `glow` filter is defined by `stage`, so this fragment needs to sit inside its output. The
 * radius takes the smaller of two limits to suit wide and tall scenes: 72 at 640 by 480, 100.8 at
 * 720 by 1360. `middle` moves the ring, while the foot of its stand stays put.
 */
const ringLight = (w, h, middle = 0.36) => {
  const [x, y, r] = [w * 0.74, h * middle, Math.min(w * 0.14, h * 0.15)];
  return `<g fill="none" stroke="#fff"><circle cx="${x}" cy="${y}" r="${r}" stroke-width="${r / 3}" opacity=".35" filter="url(#glow)"/>
  <circle cx="${x}" cy="${y}" r="${r}" stroke-width="${r / 6}"/>
  <path d="M${x} ${y + r * 1.08}V${h * 0.82}M${x} ${h * 0.74}l${r * -0.5} ${h * 0.1}M${x} ${h * 0.74}l${r * 0.5} ${h * 0.1}" stroke="#0b1220" stroke-width="${r / 14}"/></g>`;
};

/**
 * Bound by width or height, whichever gives less: a radius of 148.8 at 640 by 480 and 259.2 at 720
 * by 1360. It also relies on the `glow` filter of `stage`.
 */
const moon = (w, h, middle = 0.45) => {
  const r = Math.min(w * 0.36, h * 0.31);
  return `<circle cx="${w / 2}" cy="${h * middle}" r="${r * 1.1}" fill="${lights.sea[0]}" opacity=".35" filter="url(#glow)"/>
  <circle cx="${w / 2}" cy="${h * middle}" r="${r}" fill="#d9f1ff" opacity=".28"/>`;
};

export const behind = { equaliser, curtains, runway, ringLight, moon };

/** The troupe, from the middle outwards; `y` is the floor under the singer. */
export const troupe = (x, y, size, spread = 1) =>
  [
    ['dancer', -1.12, -0.1, 0.74, 'sea'],
    ['creator', 1.1, -0.06, 0.78, 'mint'],
    ['model', -0.56, -0.04, 0.88, 'rose'],
    ['actor', 0.52, -0.04, 0.88, 'gold'],
    ['singer', 0, 0, 1, 'violet'],
  ].map(([pose, dx, dy, scale, light]) => ({
    pose,
    light,
    x: x + dx * size * spread,
    y: y + dy * size,
    size: size * scale,
  }));

const tile = { width: 640, height: 480 };
/**
 * `more` is spread last, so a key in it replaces the default whole. A scene that passes
 * `performers` has to give pose, place and size again.
 */
const solo = (pose, light, seed, more = {}) =>
  stage({ ...tile, light, seed, performers: [{ pose, x: 320, y: 418, size: 320 }], ...more });

const pictures = {
  'imgs/singer.jpg': solo('singer', 'violet', 3, { fans: 34, behind: behind.equaliser(640, 480) }),
  'imgs/actor.jpg': solo('actor', 'gold', 6, { behind: behind.curtains(640, 480) }),
  'imgs/model.jpg': solo('model', 'rose', 8, { behind: behind.runway(640, 480) }),
  'imgs/creator.jpg': solo('creator', 'mint', 9, {
    behind: behind.ringLight(640, 480),
    performers: [{ pose: 'creator', x: 270, y: 418, size: 320 }],
  }),
  'imgs/dancer.jpg': solo('dancer', 'sea', 12, {
    behind: behind.moon(640, 480),
    performers: [{ pose: 'dancer', x: 320, y: 392, size: 300 }],
  }),
  'imgs/all.jpg': stage({ ...tile, seed: 4, fans: 28, performers: troupe(320, 405, 240, 0.92) }),
  'imgs/home_center_back.jpg': stage({
    width: 780,
    height: 440,
    light: 'gold',
    seed: 21,
    lamps: 7,
    fans: 40,
    stars: 30,
    performers: [
      { pose: 'actor', x: 250, y: 372, size: 240 },
      { pose: 'model', x: 540, y: 372, size: 240, light: 'rose' },
    ],
    behind: behind.curtains(780, 440),
  }),
  'imgs/home_center_back2.jpg': stage({
    width: 780,
    height: 440,
    light: 'violet',
    seed: 17,
    lamps: 7,
    fans: 40,
    stars: 30,
    performers: troupe(390, 372, 230),
    behind: behind.equaliser(780, 440),
  }),
  'imgs/back_daily.jpg': stage({
    width: 720,
    height: 1360,
    light: 'violet',
    seed: 31,
    floor: 0.9,
    fans: 60,
    stars: 46,
    lamps: 4,
  }),
};

export const drawScenes = async () => {
  // Waits for each picture, so one is encoded and written before the next is begun.
  for (const [file, svg] of Object.entries(pictures)) await save.jpg(file, svg);
};
