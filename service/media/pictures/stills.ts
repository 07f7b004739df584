/*
 * Draws one everyday object lying on a coloured table and returns it as a string of SVG. The
 * objects are fragments of markup kept by name and drawn around the origin, so that one function
 * can tilt, scale and place them all alike. That function paints the table, a shade over its lower
 * part, a black copy of the object as a shadow, and then the object itself. The canvas height sets
 * the space, and chance settles the colours, the exact size, the slope of the shade and the tilt.
 */
import type { Canvas } from './scenes';

/**
 * Has to stay a colour written as # and word characters. The shadow in still is made by replacing
 * just such values, so a named or rgb() colour would keep its own tint there.
 */
const ink = '#17131c';
/**
 * Goes on the outer group of a drawing, and the shapes inside inherit it unless they set a stroke
 * of their own. A group that carries it must not repeat one of these attributes, since XML forbids
 * duplicates. It sets no fill, so an open curve needs fill="none" or SVG fills it with black.
 */
const line = `stroke="${ink}" stroke-width="7" stroke-linejoin="round" stroke-linecap="round"`;

/** Things of everyday life between rehearsals, each on a square of 600 around its middle. */
export const things = {
  shoes: `
    <g ${line}><path d="M-230 60 C-230 -20 -190 -60 -140 -60 L-60 -70 C-30 0 60 10 110 40 C150 62 150 110 110 112 H-210
    C-232 112 -230 90 -230 60Z" fill="#ff6b6b"/>
    <path d="M-224 96 H140" stroke="#fff" stroke-width="20"/><path d="M-60 -68 L-20 -20 M-30 -76 L16 -4 M-2 -50 L52 14"
    stroke="#fff" stroke-width="9"/>
    <g transform="translate(110 120) rotate(10)"><path d="M-200 60 C-200 -20 -170 -60 -120 -60 L-40 -70 C-10 0 80 10
    130 40 C170 62 170 110 130 112 H-190 C-212 112 -200 90 -200 60Z" fill="#ff8d8d"/><path d="M-194 96 H150"
      stroke="#fff" stroke-width="20"/></g></g>`,
  script: `
    <g ${line}><g transform="rotate(-9)"><path d="M-210 -240 H150 V230 H-210Z" fill="#fff"/><path d="M-170 -180 H60
    M-170 -120 H110 M-170 -70 H90 M-170 20 H104 M-170 70 H40 M-170 160 H96" stroke="#b9b4c9" stroke-width="13"/>
    <path d="M-172 -30 H104" stroke="#ffe066" stroke-width="34"/><path d="M-172 118 H70" stroke="#ff9ad5"
    stroke-width="30" opacity=".7"/></g>
    <g transform="translate(170 130) rotate(38)"><path d="M-22 -170 H22 V110 L0 160 L-22 110Z" fill="#ffd166"/><path
    d="M-22 90 H22"/></g></g>`,
  coffee: `
    <g ${line}><path d="M-150 -60 H130 L100 190 C96 214 -114 214 -120 190Z" fill="#f4f1ea"/><path d="M124 -10 C220 -30
    210 110 108 112" fill="none" stroke-width="24"/><ellipse cx="-10" cy="-60" rx="140" ry="34" fill="#70493a"/>
    <path d="M-60 -130 C-90 -170 -30 -190 -56 -236 M30 -130 C0 -170 60 -190 34 -236" fill="none" stroke="#fff"
    stroke-width="12" opacity=".8"/></g>`,
  notebook: `
    <g ${line}><g transform="rotate(6)"><path d="M-220 -200 H0 V200 H-220Z M0 -200 H220 V200 H0Z" fill="#fffdf4"/><path
    d="M-180 -140 H-50 M-180 -90 H-36 M-180 -40 H-80 M-180 30 H-44 M-180 80 H-90 M40 -140 H170 M40 -90 H140"
      stroke="#7a5cf0" stroke-width="10"/>
    <path d="M46 60 C80 20 120 110 170 40" fill="none" stroke="#ff6b6b" stroke-width="13"/><path d="M0 -200
    V200"/></g></g>`,
  microphone: `
    <g ${line} transform="rotate(32)"><path d="M-44 -40 H44 L28 260 H-28Z" fill="#3c3c46"/><circle cy="-120" r="106"
    fill="#c9c9d6"/><path d="M-98 -150 H98 M-104 -100 H104 M-60 -204 V-40 M0 -224 V-24 M60 -204 V-40" stroke="#8d8a9c"
      stroke-width="7"/><path d="M-56 -34 H56 V-6 H-56Z" fill="#ffb84d"/></g>`,
  headphones: `
    <g ${line}><path d="M-190 70 C-200 -260 200 -260 190 70" fill="none" stroke="#2b2540" stroke-width="36"/><rect
    x="-236" y="20" width="96" height="180" rx="44" fill="#7a5cf0"/><rect x="140" y="20" width="96" height="180"
      rx="44" fill="#7a5cf0"/>
    <path d="M-90 120 V80 M-45 150 V50 M0 180 V20 M45 150 V50 M90 120 V80" stroke="#fff" stroke-width="18"/></g>`,
  cat: `
    <g ${line}><path d="M-180 210 C-210 0 -130 -60 -150 -210 L-70 -140 C-30 -156 30 -156 70 -140 L150 -210 C130 -60 210
    0 180 210Z" fill="#f0a868"/><path d="M190 190 C300 160 250 20 300 -10" fill="none" stroke="#f0a868"
      stroke-width="40"/>
    <circle cx="-56" cy="-60" r="13" fill="${ink}"/><circle cx="56" cy="-60" r="13" fill="${ink}"/><path d="M-12 -24
    H12 L0 -8Z" fill="#ff8d8d"/><path d="M0 -8 C-6 16 -40 12 -42 0 M0 -8 C6 16 40 12 42 0 M-110 -30 L-190 -46 M-110 -10
      L-190 0 M110 -30 L190 -46 M110 -10 L190 0" fill="none"/></g>`,
  dinner: `
    <g ${line}><circle r="220" fill="#fff"/><circle r="170" fill="#f4f1ea"/><path d="M-120 40 C-130 -90 30 -130 60 -40
    C80 30 -110 120 -120 40Z" fill="#fff6d8"/><circle cx="-30" cy="-10" r="36" fill="#ffb84d"/>
    <path d="M40 60 C70 20 130 40 120 84 C110 120 30 110 40 60Z" fill="#d9623b"/><path d="M60 -110 l50 30 M80 -130 l50
    34 M96 -70 l40 20" stroke="#2fa38f" stroke-width="18"/><path d="M262 -180 V190 M300 -180 V190" stroke="#8a5a3b"
      stroke-width="14"/></g>`,
  ticket: `
    <g ${line} transform="rotate(-11)"><path d="M-260 -120 H260 V-40 A40 40 0 0 0 260 40 V120 H-260 V40 A40 40 0 0 0
    -260 -40Z" fill="#ffd166"/><path d="M120 -110 V110" stroke-dasharray="4 26"/><path d="M-200 -60 H40 M-200 0 H0
      M-200 56 H60" stroke="#8a5a3b" stroke-width="16"/>
    <path d="M190 -34 l12 24 26 4 -19 18 5 26 -24 -12 -24 12 5 -26 -19 -18 26 -4Z" fill="#ff6b6b"/></g>`,
  camera: `
    <g ${line}><path d="M-230 -110 H-110 L-80 -170 H60 L90 -110 H230 V170 H-230Z" fill="#3c3c46"/><circle cy="30"
    r="116" fill="#c9c9d6"/><circle cy="30" r="76" fill="#264653"/><circle cx="-26" cy="4" r="20" fill="#fff"
      stroke="none"/><path d="M-230 -60 H-116 M116 -60 H230" stroke="#d98b45" stroke-width="26"/></g>`,
  guitar: `
    <g ${line} transform="rotate(38)"><path d="M-22 -330 H22 V40 H-22Z" fill="#5a3a25"/><path d="M-40 -380 H40 V-320
    H-40Z" fill="#3a2420"/><path d="M-100 60 C-150 -60 -40 -70 0 -40 C40 -70 150 -60 100 60 C210 140 150 290 0 290
      C-150 290 -210 140 -100 60Z" fill="#d98b45"/><circle cy="80" r="48" fill="#3a2420"/>
    <path d="M-50 200 H50" stroke-width="18"/><path d="M-8 -320 V200 M8 -320 V200" stroke="#f4f1ea"
    stroke-width="4"/></g>`,
  window: `
    <g ${line}><path d="M-230 -230 H230 V230 H-230Z" fill="#6f86b5"/><path d="M-140 -160 v50 M-60 -60 v56 M40 -150 v60
    M130 -30 v50 M-110 80 v50 M20 90 v56 M170 -170 v44 M100 130 v40 M-190 0 v44" stroke="#d5e3ff"
      stroke-width="9"/><path d="M0 -230 V230 M-230 0 H230" stroke="#fff" stroke-width="22"/><path d="M-270 244 H270"
      stroke="#fff" stroke-width="34"/></g>`,
  tumbler: `
    <g ${line}><path d="M-190 -150 H30 L12 220 C10 244 -170 244 -172 220Z" fill="#2fa38f"/><path d="M-206 -210 H46 V-150 H-206Z"
    fill="#2b2540"/><path d="M-182 -30 H22 L17 70 H-177Z" fill="#f4f1ea"/><path d="M110 0 C110 -50 210 -50 210 0 V214 H110Z"
      fill="#ffd166"/><path d="M136 -42 V-90 H184 V-42" fill="#fff"/><path d="M136 -80 H96 M250 -96 l34 -16 M250 -74 h40" fill="none"
      stroke-width="9"/></g>`,
  kneepads: `
    <g ${line}><g transform="rotate(-12)"><rect x="-250" y="-190" width="200" height="370" rx="76" fill="#3c3c46"/><ellipse cx="-150"
    cy="-6" rx="66" ry="94" fill="#7a5cf0"/><path d="M-216 -120 H-84 M-216 110 H-84" stroke="#8d8a9c"/></g>
    <g transform="translate(30 20) rotate(9)"><rect x="10" y="-190" width="200" height="370" rx="76" fill="#3c3c46"/><ellipse cx="110"
      cy="-6" rx="66" ry="94" fill="#7a5cf0"/><path d="M44 -120 H176 M44 110 H176" stroke="#8d8a9c"/></g></g>`,
  makeup: `
    <g ${line}><circle cx="-80" cy="-70" r="170" fill="#ff9ab0"/><circle cx="-80" cy="-70" r="128" fill="#d3e9f5"/><path d="M-150 -60 L-60
    -160 M-110 -10 L-10 -120" stroke="#fff" stroke-width="16"/><path d="M-250 110 H90 C90 230 -250 230 -250 110Z" fill="#ff7d98"/>
    <g transform="translate(190 40) rotate(24)"><path d="M-18 -20 H18 L10 230 H-10Z" fill="#2b2540"/><path d="M-24 -60 H24 V-16 H-24Z"
      fill="#ffd166"/><path d="M-28 -64 C-60 -150 -20 -210 0 -226 C20 -210 60 -150 28 -64Z" fill="#f0a868"/></g></g>`,
  kit: `
    <g ${line}><path d="M-90 -130 V-180 C-90 -210 90 -210 90 -180 V-130" fill="none" stroke-width="26"/><rect x="-230" y="-130" width="460"
    height="330" rx="40" fill="#ff8d6b"/><path d="M-230 0 H230" stroke-width="9"/><path d="M0 -64 l28 60 66 8 -49 45 13 65 -58 -33 -58 33
      13 -65 -49 -45 66 -8Z" fill="#fff"/></g>`,
};

/**
 * Derived from the keys above, so a new drawing becomes a valid name without a second list to keep
 * in step.
 */
export type Thing = keyof typeof things;
/**
 * After a true answer the compiler accepts the string as a Thing, which is what still asks for.
 */
export const isThing = (name: string): name is Thing => name in things;

/**
 * Pairs of the table's colour and a darker one for the shade across it. still takes them apart by
 * position, so the order within a pair matters.
 */
const tables = [
  ['#ffd9c9', '#ffb89e'], ['#cfe0ff', '#a9c4fb'], ['#e7d6ff', '#ccb2f7'], ['#d7efdc', '#aedcb9'], ['#ffe7a8', '#ffd36b'],
  ['#3b3152', '#2d2540'],
];

/** A thing on a table, from above. */
export const still = (thing: Thing, { height, chance }: Canvas) => {
  // The draws from chance run in a fixed order: colours, size, left and right end of the shade's
  // edge, tilt. Where chance repeats its sequence, a draw added or moved here changes the results
  // of those after it.
  const [table, shade] = chance.pick(tables);
  // The canvas is always 1000 wide, so height shrinks the object only below 1000. At a height of
  // 600 the factor is 0.6 times 1.3 to 1.6, or 0.78 to 0.96, and a drawing of 600 takes up 468 to
  // 576. At 1400 the first factor stays at 1, which gives 780 to 960 of the width.
  const size = Math.min(1, height / 1000) * chance.between(1.3, 1.6);
  // SVG applies the transforms from right to left: the object tilts around its own middle, grows,
  // and then moves to the middle of the canvas. The shadow comes first so that it lies underneath,
  // and its offset scales and tilts along: at size 1.5, 14 and 18 become 21 and 27. Its opacity
  // sits on the group, so overlapping shapes don't add up to darker patches. The replacement
  // leaves fill="none" as it is, or open lines would turn into black areas. The result has no svg
  // element around it.
  return `
    <rect width="1000" height="${height}" fill="${table}"/>
    <path d="M0 ${height * chance.between(0.55, 0.8)} L1000 ${height * chance.between(0.3, 0.5)} V${height} H0Z"
    fill="${shade}"/>
    <g transform="translate(500 ${height / 2}) scale(${size}) rotate(${chance.whole(-8, 8)})"><g
    transform="translate(14 18)"
      opacity=".16">${things[thing].replaceAll(/(fill|stroke)="#\w+"/g, '$1="#000"')}</g>${things[thing]}</g>`;
};
