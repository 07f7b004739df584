import type { random } from '../../demo/random';

/** What a scene is drawn on: a width of 1000, and a height that depends on where the picture is used. */
export type Canvas = { height: number; chance: ReturnType<typeof random> };

/** A place without its people: what lies behind and before them, where their feet stand, and how big they are. */
type Scene = { back: string; front?: string; floor: number; size?: number };

type Tones = readonly [top: string, bottom: string, light: string, ground: string];

const rect = (x: number, y: number, width: number, height: number, fill: string, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${more}/>`;
const disc = (x: number, y: number, radius: number, fill: string) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`;
const times = <T>(count: number, draw: (k: number) => T) => Array.from({ length: count }, (_, k) => draw(k));
const many = (count: number, draw: (k: number) => string) => times(count, draw).join('');

const sky = (height: number, top: string, bottom: string) =>
  `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1"
    stop-color="${bottom}"/></linearGradient>` +
  rect(0, 0, 1000, height, 'url(#sky)');

/** Soft light around a point. */
const glow = (id: string, x: number, y: number, radius: number, colour: string, strength = 0.8) =>
  `<radialGradient id="${id}"><stop stop-color="${colour}" stop-opacity="${strength}"/><stop offset="1"
    stop-color="${colour}" stop-opacity="0"/>
  </radialGradient>${disc(x, y, radius, `url(#${id})`)}`;

const beam = (id: string, x: number, to: number, bottom: number, colour: string, width = 150) => `
  <linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${colour}" stop-opacity=".75"/><stop offset="1"
  stop-color="${colour}" stop-opacity=".05"/>
  </linearGradient><path d="M${x - 14} -10 H${x + 14} L${to + width} ${bottom} H${to - width}Z" fill="url(#${id})"/>`;

/** Heads and raised hands of those in the front rows. */
const audience = ({ height, chance }: Canvas, colour: string) =>
  many(12, (k) => {
    const x = k * 92 + chance.whole(-20, 20);
    const y = height - chance.whole(20, 75);
    const hand = chance.next() < 0.45;
    const arm = hand ? `<path d="M${x + 42} ${y + 60} L${x + 58} ${y - 78}" stroke="${colour}" stroke-width="20"
      stroke-linecap="round"/>` : '';
    return `${disc(x, y, 40, colour)}<ellipse cx="${x}" cy="${y + 92}" rx="68" ry="62" fill="${colour}"/>${arm}`;
  });

const skyline = ({ chance }: Canvas, ground: number, colour: string, windows: string, tallest = 380) => {
  let x = -30;
  let drawn = '';
  while (x < 1000) {
    const [width, tall] = [chance.whole(70, 150), chance.whole(tallest / 3, tallest)];
    drawn += rect(x, ground - tall, width, tall, colour);
    for (let row = ground - tall + 22; row < ground - 30; row += 38) {
      for (let column = x + 16; column < x + width - 20; column += 30) {
        if (chance.next() < 0.42) drawn += rect(column, row, 13, 17, windows, `opacity="${chance.pick([0.45, 0.7, 1])}"`);
      }
    }
    x += width + chance.whole(0, 14);
  }
  return drawn;
};

const stage = (canvas: Canvas): Scene => {
  const { height, chance } = canvas;
  const [top, bottom, light, ground]: Tones = chance.pick([
    ['#1a1036', '#6b2fb3', '#ff9ad5', '#2a1650'],
    ['#0e1a3c', '#1f5fb8', '#8fe3ff', '#11254f'],
    ['#2b0f24', '#b8325e', '#ffd08a', '#431433'],
    ['#0d2429', '#15806f', '#f7f39a', '#0f3236'],
  ]);
  const floor = height * 0.86;
  return {
    back: `
      ${sky(height, top, bottom)}
      ${many(4, (k) => {
        const to = 250 + k * 160 + chance.whole(-120, 120);
        return beam(`b${k}`, 130 + k * 245, to, floor, k % 2 ? light : '#ffffff', 110);
      })}
      ${glow('halo', 500, floor - 330, 430, light, 0.55)}
      ${rect(0, 0, 1000, 26, ground)}${many(9, (k) => disc(60 + k * 110, 30, 15, k % 2 ? light : '#fff'))}
      ${rect(0, floor - 30, 1000, height - floor + 30, ground)}
      <ellipse cx="500" cy="${floor}" rx="390" ry="34" fill="${light}" opacity=".35"/>`,
    front: audience(canvas, top),
    floor,
    size: (height * 0.6) / 840,
  };
};

const studio = ({ height, chance }: Canvas): Scene => {
  const [wall, mirror, wood, line]: Tones = chance.pick([
    ['#f1e7dc', '#cfe3ea', '#d9a877', '#b98a5c'],
    ['#e6e2f5', '#d3e6f5', '#c99f7d', '#a57f60'],
    ['#dcebe4', '#eaf4f7', '#c89a6d', '#a67c52'],
  ]);
  const floor = height * 0.74;
  return {
    back: `
      ${rect(0, 0, 1000, height, wall)}
      ${many(4, (k) => rect(30 + k * 240, height * 0.1, 222, floor - height * 0.1 - 34, mirror))}
      ${many(4, (k) => `<path d="M${60 + k * 240} ${floor - 60} L${190 + k * 240} ${height * 0.12} h44
      L${104 + k * 240} ${floor - 60}Z" fill="#fff" opacity=".45"/>`)}
      ${rect(0, floor - height * 0.2, 1000, 13, wood)}
      ${many(5, (k) => rect(70 + k * 215, floor - height * 0.2, 9, height * 0.16, wood))}
      ${rect(0, floor, 1000, height - floor, wood)}
      ${many(9, (k) => `<path d="M${500 + (k - 4) * 110} ${floor} L${500 + (k - 4) * 260} ${height}" stroke="${line}"
      stroke-width="3"/>`)}
      <path d="M560 ${floor} L820 ${floor} L1000 ${height} L620 ${height}Z" fill="#fff" opacity=".22"/>`,
    floor: height * 0.93,
    size: (height * 0.76) / 840,
  };
};

const blackbox = ({ height, chance }: Canvas): Scene => {
  const light = chance.pick(['#ffe2a8', '#ffd1c2', '#cfe0ff']);
  const floor = height * 0.82;
  const chair = (x: number) => `
    <g transform="translate(${x} ${floor - 150})" stroke="#8a6a4f" stroke-width="13" stroke-linecap="round" fill="none">
    <path d="M0 0 V150 M0 78 H86 V150 M0 12 H4"/></g>`;
  return {
    back: `
      ${rect(0, 0, 1000, height, '#1b1822')}
      ${many(8, (k) => rect(k * 128, 0, 64, floor, '#221e2c'))}
      ${beam('key', 500, 500, floor + 30, light, 330)}
      ${rect(0, floor, 1000, height - floor, '#2d2736')}
      <ellipse cx="500" cy="${floor + 40}" rx="350" ry="46" fill="${light}" opacity=".5"/>
      <path d="M180 ${floor + 90} l44 -22 M760 ${floor + 62} l46 20" stroke="#ff8d6b" stroke-width="9"/>
      ${chair(chance.whole(90, 190))}${chance.next() < 0.6 ? chair(chance.whole(760, 850)) : ''}`,
    floor: floor + 46,
    size: (height * 0.68) / 840,
  };
};

const street = (canvas: Canvas): Scene => {
  const { height, chance } = canvas;
  const [top, bottom, neon, ground]: Tones = chance.pick([
    ['#1b1440', '#c1447e', '#ffd166', '#2a1f4a'],
    ['#0f2044', '#5b6ee0', '#ff7eb6', '#182c55'],
    ['#20143a', '#ef7d57', '#7ef0d4', '#2b1c45'],
  ]);
  const floor = height * 0.84;
  const sign = (x: number, y: number, width: number, tall: number, colour: string) =>
    rect(x, y, width, tall, 'none', `stroke="${colour}" stroke-width="8" rx="12"`) +
    many(3, (k) => rect(x + 18, y + 22 + k * (tall / 3.6), width - 36, 9, colour, 'rx="4" opacity=".85"'));
  return {
    back: `
      ${sky(height, top, bottom)}${skyline(canvas, floor - 10, ground, '#ffe6a3', height * 0.55)}
      ${sign(chance.whole(40, 110), floor - height * 0.44, 110, 190, neon)}
      ${sign(chance.whole(800, 850), floor - height * 0.52, 104, 240, '#8ff5ff')}
      ${glow('lamp', 500, floor - 260, 380, neon, 0.4)}
      ${rect(0, floor - 10, 1000, height - floor + 10, '#191329')}
      <ellipse cx="500" cy="${floor + 30}" rx="330" ry="34" fill="${neon}" opacity=".3"/>
      <path d="M690 ${floor + 60} h150 l-22 34 h-150Z" fill="#5a3a25"/><path d="M704 ${floor + 60} h122 l-10 14 h-122Z"
      fill="#c9476b"/>`,
    floor: floor + 34,
    size: (height * 0.66) / 840,
  };
};

const rooftop = (canvas: Canvas): Scene => {
  const { height, chance } = canvas;
  const [top, bottom, sun, ground]: Tones = chance.pick([
    ['#ffb36b', '#ffe3c2', '#fff4d6', '#8a5a78'],
    ['#7f8cf0', '#ffc9b8', '#fff0d1', '#5a5488'],
    ['#f58ba0', '#ffdca8', '#fff7df', '#7a4a73'],
  ]);
  const floor = height * 0.8;
  return {
    back: `
      ${sky(height, top, bottom)}${disc(chance.whole(180, 800), height * 0.36, 92, sun)}
      ${many(4, (k) => `<ellipse cx="${chance.whole(60, 940)}" cy="${height * (0.1 + k * 0.09)}"
      rx="${chance.whole(90, 180)}" ry="16" fill="#fff" opacity=".45"/>`)}
      ${skyline(canvas, floor - 60, ground, '#ffe9b8', height * 0.34)}
      ${rect(0, floor - 96, 1000, 16, '#4b4058')}${many(14, (k) => rect(20 + k * 74, floor - 96, 9, 100, '#4b4058'))}
      ${rect(0, floor, 1000, height - floor, '#a99bb0')}${rect(0, floor, 1000, 14, '#8c7e96')}`,
    floor: height * 0.94,
    size: (height * 0.74) / 840,
  };
};

const booth = ({ height, chance }: Canvas): Scene => {
  const [wall, dark, lamp, desk]: Tones = chance.pick([
    ['#3b3152', '#2d2540', '#ffb38a', '#1d1829'],
    ['#264653', '#1d3641', '#ffd58a', '#12232b'],
    ['#5a2f45', '#472437', '#ffc1a1', '#2a1521'],
  ]);
  const tile = 125;
  return {
    back: `
      ${rect(0, 0, 1000, height, wall)}
      ${many(8 * Math.ceil(height / tile), (k) => {
        const [x, y] = [(k % 8) * tile, Math.floor(k / 8) * tile];
        return `<path d="M${x + 6} ${y + 6} h${tile - 12} l-${tile / 2 - 6} ${tile / 2 - 6}Z" fill="${dark}"/><path
        d="M${x + 6} ${y + tile - 6} h${tile - 12} l-${tile / 2 - 6} -${tile / 2 - 6}Z" fill="${dark}" opacity=".6"/>`;
      })}
      ${glow('lamp', 500, height * 0.42, 520, lamp, 0.6)}`,
    front: `
      <path d="M760 ${height} L760 ${height * 0.5} L640 ${height * 0.42}" fill="none" stroke="#17131c"
      stroke-width="16" stroke-linecap="round"/>
      <g transform="translate(616 ${height * 0.42})"><rect x="-34" y="-70" width="68" height="126" rx="32"
      fill="#c9c9d6" stroke="#17131c" stroke-width="7"/>
      <path d="M-32 -30 H32 M-32 -8 H32 M-32 14 H32" stroke="#8d8a9c" stroke-width="6"/></g>
      ${rect(0, height - 60, 1000, 60, desk)}`,
    floor: height * 1.14,
    size: (height * 0.98) / 840,
  };
};

/** A shelf with colourful things on it. */
const shelf = (y: number, wood: string, chance: Canvas['chance']) =>
  rect(640, y, 290, 12, wood) +
  many(5, (k) => {
    const tall = chance.whole(34, 62);
    return rect(660 + k * 52, y - tall, 30, tall, chance.pick(['#d9623b', '#2f8f8a', '#f4f1ea', '#5b5be0', '#ffb84d']));
  });

const cafe = ({ height, chance }: Canvas): Scene => {
  const [wall, shade, lamp, wood]: Tones = chance.pick([
    ['#f3dcc0', '#e5c39d', '#fff0c9', '#8a5a3b'],
    ['#cfe0d2', '#b2cab8', '#fff3cf', '#7a5540'],
    ['#e9d3dc', '#d8b7c5', '#fff1d6', '#70493a'],
  ]);
  const floor = height * 0.8;
  return {
    back: `
      ${rect(0, 0, 1000, height, wall)}
      ${rect(90, height * 0.2, 300, height * 0.36, '#7fa3c7', `stroke="${wood}" stroke-width="18"`)}
      <path d="M240 ${height * 0.2} v${height * 0.36}" stroke="${wood}" stroke-width="10"/>
      ${many(3, (k) => shelf(height * (0.24 + k * 0.13), wood, chance))}
      ${many(3, (k) => {
        const x = 230 + k * 270;
        return `<path d="M${x} 0 V${height * 0.1}" stroke="${wood}" stroke-width="6"/>
          ${glow(`l${k}`, x, height * 0.13, 190, lamp, 0.9)}${disc(x, height * 0.13, 30, lamp)}`;
      })}
      ${rect(0, floor, 1000, height - floor, wood)}${rect(0, floor, 1000, 16, shade)}`,
    floor: height * 0.93,
    size: (height * 0.7) / 840,
  };
};

const river = (canvas: Canvas): Scene => {
  const { height, chance } = canvas;
  const [top, bottom, moon, grass]: Tones = chance.pick([
    ['#1d2a5e', '#8e7fd0', '#fff6dc', '#20324a'],
    ['#ff9e80', '#ffd9a0', '#fff9e8', '#3f6b57'],
    ['#6fb7e8', '#d5eefb', '#ffffff', '#5ea06a'],
  ]);
  const water = height * 0.56;
  return {
    back: `
      ${sky(height, top, bottom)}${disc(chance.whole(150, 850), height * 0.2, 62, moon)}
      ${skyline(canvas, water, '#4b4a78', '#ffe9b8', height * 0.2)}
      ${rect(0, water, 1000, height, top)}
      ${many(26, () => {
        const [x, y, width] = [chance.whole(0, 940), water + chance.whole(14, height * 0.2), chance.whole(30, 120)];
        return rect(x, y, width, 5, moon, 'opacity=".4" rx="2"');
      })}
      <path d="M0 ${water - 46} H1000 M0 ${water - 46} Q125 ${water + 20} 250 ${water - 46} T500 ${water - 46} T750
      ${water - 46} T1000 ${water - 46}" fill="none" stroke="#3a3960" stroke-width="12"/>
      <path d="M0 ${height * 0.8} Q500 ${height * 0.73} 1000 ${height * 0.81} V${height} H0Z" fill="${grass}"/>`,
    floor: height * 0.93,
    size: (height * 0.7) / 840,
  };
};

const backstage = ({ height, chance }: Canvas): Scene => {
  const [wall, frame, bulb, ground]: Tones = chance.pick([
    ['#4a2f4e', '#e9c9a7', '#fff3cf', '#32203a'],
    ['#2f4858', '#e6d2b5', '#fff6da', '#1f323e'],
  ]);
  const rack = (x: number) =>
    `<path d="M${x} ${height * 0.34} H${x + 250} M${x + 12} ${height * 0.34} V${height * 0.86} M${x + 238}
      ${height * 0.34} V${height * 0.86}" stroke="#b9b4c9" stroke-width="10"/>` +
    many(6, (k) => {
      const colour = chance.pick(['#ff6b6b', '#ffb84d', '#5b5be0', '#2fa38f', '#f28bb1', '#f4f1ea']);
      return `<path d="M${x + 26 + k * 34} ${height * 0.35} l34 26 v${chance.whole(170, 300)} h-56 v-${200}Z"
      fill="${colour}" stroke="${ground}" stroke-width="4"/>`;
    });
  return {
    back: `
      ${rect(0, 0, 1000, height, wall)}
      ${rect(90, height * 0.13, 470, height * 0.48, frame, 'rx="20"')}
      ${rect(124, height * 0.13 + 34, 402, height * 0.48 - 68, '#a9c6d9', 'rx="8"')}
      ${many(7, (k) => {
        const [x, y] = [122 + k * 68, height * 0.13 + 16];
        return glow(`u${k}`, x, y, 60, bulb, 0.9) + disc(x, y, 13, bulb);
      })}
      ${many(4, (k) => disc(106, height * (0.2 + k * 0.1), 13, bulb) + disc(544, height * (0.2 + k * 0.1), 13, bulb))}
      ${rack(690)}${rect(0, height * 0.86, 1000, height, ground)}${rect(60, height * 0.66, 540, 26, frame)}`,
    floor: height * 0.95,
    size: (height * 0.74) / 840,
  };
};

const filmset = ({ height, chance }: Canvas): Scene => {
  const paper = chance.pick(['#ffd9c9', '#cfe0ff', '#e7d6ff', '#d7efdc', '#ffe7a8']);
  const softbox = (x: number, turn: number) => `
    <g transform="translate(${x} ${height * 0.24}) rotate(${turn})"><path d="M0 0 V${height * 0.62}" stroke="#3c3c46"
    stroke-width="12"/>
    <rect x="-92" y="-80" width="184" height="170" rx="12" fill="#fffdf4" stroke="#3c3c46" stroke-width="14"/></g>`;
  return {
    back: `
      ${rect(0, 0, 1000, height, '#5f5a70')}${rect(0, height * 0.84, 1000, height, '#4a4658')}
      <path d="M180 0 H820 V${height * 0.76} Q820 ${height * 0.86} 900 ${height} H100 Q180 ${height * 0.86} 180
      ${height * 0.76}Z" fill="${paper}"/>
      ${glow('key', 500, height * 0.42, 420, '#ffffff', 0.7)}${softbox(96, 4)}${softbox(904, -4)}`,
    floor: height * 0.92,
    size: (height * 0.78) / 840,
  };
};

export const scenes = { stage, studio, blackbox, street, rooftop, booth, cafe, river, backstage, filmset };

export type SceneName = keyof typeof scenes;
