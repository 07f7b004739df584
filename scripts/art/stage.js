/*
 * Turns the description of a scene into one SVG text. `stage` writes the shared gradients, masks
 * and filters first and then the layers, which paint in the order they are written. The helpers
 * point to those definitions by id, so `sparkle` can stand alone but a `token` needs the `glow` of
 * a surrounding scene. A single seeded generator feeds beams, stars and audience in that order, so
 * one more or one fewer draw changes everything that is drawn by chance after it.
 */
import { glyph } from './glyphs.js';
import { palette } from './palette.js';
import { poses } from './people.js';

/** Numbers that look drawn by chance and are the same at every drawing. */
const chance = (seed) => () => {
  // The product stays below 2 ** 53, so it is exact. A seed of 0 would give 0 for ever. Small
  // seeds start close to 0: a seed of 3 becomes 144813, which is returned as about 0.00007.
  seed = (seed * 48271) % 2147483647;
  return seed / 2147483647;
};
/**
 * Calls `draw` in rising order, which keeps the draws from a shared generator repeatable.
 */
const times = (count, draw) => Array.from({ length: count }, (_, i) => draw(i)).join('');

/** Warm and cool light, one pair for each kind of scene. */
export const lights = {
  violet: ['#8f6bff', '#ff5fa2'],
  rose: ['#ff5c8a', '#7d5cff'],
  gold: ['#ffb347', '#ff4f81'],
  sea: ['#35c6ff', '#7a4dff'],
  mint: ['#3fe0c5', '#5b6bff'],
};

/**
 * Four points around (x, y), longer up and down than sideways. The control points near the centre
 * pull the sides inwards: at size 10 the tips lie 10 and 7 away and the control points 1.2 off
 * each axis.
 */
export const sparkle = (x, y, size, colour = '#fff', opacity = 1) => {
  const waist = size * 0.12;
  return `<path transform="translate(${x} ${y})" fill="${colour}" opacity="${opacity}"
    d="M0 ${-size}Q${waist} ${-waist} ${size * 0.7} 0 ${waist} ${waist} 0 ${size} ${-waist} ${waist} ${-size * 0.7} 0 ${-waist} ${-waist} 0 ${-size}Z"/>`;
};

/** A sign that floats in a scene. */
export const token = (name, x, y, size, colour) =>
  `<g transform="translate(${x} ${y})"><circle r="${size}" fill="${colour}" opacity=".35" filter="url(#glow)"/>
  <circle r="${size}" fill="${colour}"/><circle r="${size - 2}" fill="none" stroke="#fff" stroke-opacity=".45" stroke-width="3"/>
  <g transform="scale(${(size * 1.1) / 512}) translate(-256 -256)" fill="#fff" color="#fff">${glyph(name).replaceAll('currentColor', '#fff')}</g></g>`;

/**
 * A cone that is 0.12 of `width` across at the lamp and the full `width` at its far end. The
 * gradient uses scene coordinates, so it fades along the beam even when the beam slants. Each beam
 * in a scene needs its own `id`, or they would share one gradient.
 */
const beam = ({ from, to, width, colour, strength = 0.6 }, id) => {
  const [x1, y1] = from;
  const [x2, y2] = to;
  return `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}">
      <stop offset="0" stop-color="#fff" stop-opacity="${strength}"/><stop offset=".12" stop-color="${colour}" stop-opacity="${strength}"/>
      <stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient>
    <path d="M${x1 - width * 0.06} ${y1}H${x1 + width * 0.06}L${x2 + width / 2} ${y2}H${x2 - width / 2}Z" fill="url(#${id})"/>`;
};

/**
 * Blends channel by channel; a `share` of 0 gives `a` and 1 gives `b`. Both have to be written as
 * # and six hex digits. Mixing #ffb347 with #ffffff at 0.6 gives #ffe1b5. The padding keeps
 * channels below 16 at two digits.
 */
const mix = (a, b, share) =>
  `#${[1, 3, 5]
    .map((i) =>
      Math.round(parseInt(a.slice(i, i + 2), 16) * (1 - share) + parseInt(b.slice(i, i + 2), 16) * share)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;

/**
 * Two masks per pose: the bare body, which gets the skin, and the whole silhouette with clothes
 * and hair, which gets glow, edges and reflection. White lets paint through. The `melt` filter
 * blurs the overlapping limbs and then steepens the alpha (0.4 becomes 0, 0.5 becomes 0.9), which
 * rounds the places where they meet.
 */
const shape = (pose) => {
  const { body, wear, hair } = poses[pose];
  return `<mask id="${pose}-body"><g fill="#fff" filter="url(#melt)">${body}</g></mask>
    <mask id="${pose}"><g fill="#fff" filter="url(#melt)">${body}${wear}${hair}</g></mask>`;
};

/**
 * Spreads the colours evenly from top to bottom: three of them land at 0, 0.5 and 1. It needs at
 * least two, since one would divide by 0. `from` and `to` are heights in the space of the element
 * that is painted, here a person with the floor at 0.
 */
const fade = (id, from, to, colours) =>
  `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="0" y1="${from}" x2="0" y2="${to}">${colours
    .map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('')}</linearGradient>`;

/** How skin and clothes look in a light. */
const fabrics = (light) => {
  // The ids below carry the name of the light and not of the pose, so performers in the same light
  // share one set.
  const [warm, cool] = lights[light];
  return (
    fade(`skin-${light}`, -185, 0, [
      mix(warm, '#ffffff', 0.72),
      mix(warm, '#ffffff', 0.25),
      mix(cool, palette.stage, 0.6),
    ]) +
    fade(`top-${light}`, -150, -90, [mix(cool, '#ffffff', 0.5), cool]) +
    fade(`cloth-${light}`, -150, 0, [mix(cool, '#ffffff', 0.1), mix(cool, palette.stage, 0.75)])
  );
};

/** One performer: lit from above and from both sides, with a reflection on the floor. */
const performer = ({ pose, x, y, size, light, flip = false }) => {
  const [warm, cool] = lights[light];
  // Poses are some 175 units tall, so `size` is roughly a person's height in the scene: 320 gives
  // a scale of about 1.83.
  const scale = size / 175;
  // Paints a rectangle through a mask. Whatever a pose puts outside -125 to 125 across or -240 to
  // 10 down is cut off.
  const filled = (mask, fill, more = '') =>
    `<g ${more}><rect x="-125" y="-240" width="250" height="250" fill="${fill}" mask="url(#${mask})"/></g>`;
  // Painted from back to front: reflection, shadow, glow, two bright edges, skin, then clothes and
  // hair. The edges are whole silhouettes moved 1.1 units left and right, so just a thin rim shows
  // behind the layers above. `flip` mirrors the entire group, so the warm rim changes sides with
  // the pose.
  return `<g transform="translate(${x} ${y}) scale(${flip ? -scale : scale} ${scale})">
    <g transform="scale(1 -.5)" opacity=".3">${filled(pose, cool, 'filter="url(#soft)"')}</g>
    <ellipse cy="1" rx="46" ry="5" opacity=".45" filter="url(#soft)"/>
    ${filled(pose, warm, 'filter="url(#glow)" opacity=".6"')}
    ${filled(pose, mix(warm, '#ffffff', 0.6), 'transform="translate(-1.1 -.8)"')}
    ${filled(pose, mix(cool, '#ffffff', 0.4), 'transform="translate(1.1 -.6)"')}
    ${filled(`${pose}-body`, `url(#skin-${light})`)}
    <g fill="url(#top-${light})">${poses[pose].top}</g>
    <g fill="url(#cloth-${light})" stroke="url(#cloth-${light})" stroke-linejoin="round">${poses[pose].wear}</g>
    <g fill="${mix(cool, palette.stage, 0.82)}">${poses[pose].hair}</g></g>`;
};

/**
 * Takes exactly four numbers from `random`, whether or not the arm and its light are shown, so the
 * share of 0.45 can change without moving the rest of the audience. The arm's `currentColor` comes
 * from the group that `crowd` puts around it.
 */
const fan = (x, y, size, random, colour) => {
  const side = random() < 0.5 ? -1 : 1;
  const hand = [x + side * size * (0.7 + random() * 0.5), y - size * (0.7 + random() * 0.8)];
  const light = `<circle cx="${hand[0]}" cy="${hand[1] - size * 0.4}" r="${size * 0.7}" fill="${colour}" opacity=".4" filter="url(#soft)"/>
    ${sparkle(hand[0], hand[1] - size * 0.4, size * 0.45)}`;
  return `<circle cx="${x}" cy="${y}" r="${size * 0.4}"/><ellipse cx="${x}" cy="${y + size * 1.3}" rx="${size * 1.1}" ry="${size}"/>
    ${random() < 0.45 ? `<path d="M${x + side * size * 0.8} ${y + size}Q${x + side * size * 1.4} ${y + size * 0.2} ${hand}" fill="none" stroke="currentColor" stroke-width="${size * 0.24}" stroke-linecap="round"/>${light}` : ''}`;
};

/** Two rows of people seen from behind, some with a light in the hand. */
const crowd = (width, height, size, random, [warm, cool]) =>
  [
    { near: 0.6, top: height - size * 1.9, shade: '#1d1334', colour: cool },
    { near: 1, top: height - size * 0.9, shade: '#0b0814', colour: warm },
  ]
    .map(({ near, top, shade, colour }) => {
      // One person beyond those that fill the width keeps the right edge covered when places shift
      // by up to a fifth of a step. At width 640 and size 34 the near row has a step of 64.6 and
      // 11 people.
      const step = size * near * 1.9;
      const fans = times(Math.ceil(width / step) + 1, (i) =>
        fan(i * step + (random() - 0.5) * step * 0.4, top + random() * size * 0.3, size * near, random, colour),
      );
      // The rectangle fills everything below the shoulders. The far row comes first in the list,
      // so the near one covers its lower part.
      return `<g fill="${shade}" color="${shade}">${fans}<rect y="${top + size * near * 1.1}" width="${width}" height="${height}"/></g>`;
    })
    .join('');

/**
 * A whole scene: hall, light, haze, performers, audience and stars. `over` is drawn last; no star stands in the
 * `calm` part, given as left, top, right and bottom.
 */
export const stage = ({
  width,
  height,
  light = 'violet',
  floor = 0.86,
  performers = [],
  fans = 0,
  stars = 18,
  lamps = 5,
  seed = 7,
  calm,
  behind = '',
  over = '',
}) => {
  // A fresh generator for each call, so the same arguments give the same picture.
  const random = chance(seed);
  // The light of the scene is the default; a performer's own `light` comes later in the spread and
  // wins.
  const cast = performers.map((one) => ({ light, ...one }));
  const colours = lights[light];
  const [warm, cool] = colours;
  const ground = height * floor;
  // The last performer is painted on top, and beams, wall glow and floor pool centre on that one.
  // Without performers they centre on the middle.
  const focus = performers.at(-1)?.x ?? width / 2;
  const beams = times(lamps, (i) => {
    const x = (width * (i + 0.5)) / lamps;
    // The beam lands on the far side of the focus, at 0.35 of the lamp's distance, so beams cross
    // above the performer. With width 720, focus 360 and a lamp at 90 it aims at 454.5, then
    // shifts by up to 90 either way.
    const to = focus + (x - focus) * -0.35 + (random() - 0.5) * width * 0.25;
    return beam(
      {
        from: [x, -height * 0.03],
        to: [to, ground],
        width: width * (0.2 + random() * 0.14),
        colour: i % 2 ? cool : warm,
        strength: 0.55,
      },
      `beam${i}`,
    );
  });

  // Sets remove repeated poses and lights, so no mask or gradient id is defined twice. Stars
  // follow the floor and precede the cast, so performers cover them; the darkened edges go over
  // the cast, and the audience over both. A star inside `calm` is dropped after three draws, while
  // a shown one takes five, so changing `calm` also alters later stars and the audience. `fans` is
  // the size of a person in the near row, and 0 leaves the audience out.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
  <defs>
    <linearGradient id="hall" x2="0" y2="1"><stop stop-color="#0d0918"/><stop offset=".55" stop-color="#2a1b4f"/><stop offset="1" stop-color="#120c20"/></linearGradient>
    <radialGradient id="wall" cx="${focus / width}" cy="${floor - 0.22}" r=".62"><stop stop-color="${cool}" stop-opacity=".75"/><stop offset=".5" stop-color="${warm}" stop-opacity=".28"/><stop offset="1" stop-color="${warm}" stop-opacity="0"/></radialGradient>
    <radialGradient id="pool"><stop stop-color="#fff" stop-opacity=".85"/><stop offset=".35" stop-color="${warm}" stop-opacity=".6"/><stop offset="1" stop-color="${warm}" stop-opacity="0"/></radialGradient>
    ${[...new Set(cast.map(({ pose }) => pose))].map(shape).join('')}${[...new Set(cast.map((one) => one.light))].map(fabrics).join('')}
    <radialGradient id="dark" r=".75"><stop offset=".55" stop-opacity="0"/><stop offset="1" stop-opacity=".6"/></radialGradient>
    <filter color-interpolation-filters="sRGB" id="melt" x="-40%" y="-40%" width="180%" height="180%"><feGaussianBlur stdDeviation="1"/><feComponentTransfer><feFuncA type="linear" slope="9" intercept="-3.6"/></feComponentTransfer></filter>
    <filter color-interpolation-filters="sRGB" id="soft" x="-60%" y="-60%" width="220%" height="220%"><feGaussianBlur stdDeviation="3"/></filter>
    <filter color-interpolation-filters="sRGB" id="glow" x="-60%" y="-60%" width="220%" height="220%"><feGaussianBlur stdDeviation="7"/></filter>
    <filter color-interpolation-filters="sRGB" id="air" x="-10%" y="-10%" width="120%" height="120%"><feGaussianBlur stdDeviation="${width * 0.012}"/></filter>
    <filter color-interpolation-filters="sRGB" id="haze" x="0" y="0" width="100%" height="100%"><feTurbulence type="fractalNoise" baseFrequency="${2.2 / width} ${5 / width}" numOctaves="4" seed="${seed}"/><feColorMatrix values="0 0 0 0 1  0 0 0 0 1  0 0 0 0 1  1.9 0 0 0 -.72"/></filter>
  </defs>
  <rect width="100%" height="100%" fill="url(#hall)"/>
  <rect width="100%" height="100%" fill="url(#wall)"/>
  ${behind}
  <g style="mix-blend-mode:screen" filter="url(#air)">${beams}</g>
  <rect width="100%" height="${ground}" filter="url(#haze)" opacity=".28" style="mix-blend-mode:soft-light"/>
  <path d="M0 ${ground - height * 0.03}Q${width / 2} ${ground - height * 0.07} ${width} ${ground - height * 0.03}V${height}H0Z" fill="#0f0a1c" opacity=".72"/>
  <ellipse cx="${focus}" cy="${ground}" rx="${width * 0.42}" ry="${height * 0.055}" fill="url(#pool)" style="mix-blend-mode:screen"/>
  ${times(stars, () => {
    const [x, y, size] = [random() * width, random() * ground * 0.8, width * (0.004 + random() ** 3 * 0.022)];
    if (calm && x > calm[0] && y > calm[1] && x < calm[2] && y < calm[3]) return '';
    return random() < 0.45
      ? `<circle cx="${x}" cy="${y}" r="${size * 1.3}" fill="${random() < 0.5 ? warm : cool}" opacity=".4" filter="url(#soft)"/>`
      : sparkle(x, y, size * 1.5, '#fff', 0.5 + random() * 0.5);
  })}
  ${cast.map(performer).join('')}
  <rect width="100%" height="100%" fill="url(#dark)"/>
  ${fans ? crowd(width, height, fans, random, colours) : ''}
  ${over}</svg>`;
};
