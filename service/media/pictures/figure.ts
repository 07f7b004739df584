import type { Looks } from './face';

type Point = [number, number];
type Limb = [Point, Point];

/** Where elbows, hands, knees and feet are, seen from shoulders and hips; what the hands hold. */
export type Pose = {
  lean?: number;
  back: Limb;
  front: Limb;
  backLeg: Limb;
  frontLeg: Limb;
  holds?: 'microphone' | 'guitar' | 'script' | 'phone';
};

const standing: Pick<Pose, 'backLeg' | 'frontLeg'> = {
  backLeg: [[-42, 175], [-50, 350]], frontLeg: [[30, 178], [42, 352]],
};

export const poses = {
  stands: { ...standing, back: [[-62, 92], [-58, 190]], front: [[60, 95], [52, 195]] },
  sings: { ...standing, back: [[-85, 75], [-135, 10]], front: [[62, 88], [22, -8]], holds: 'microphone' },
  belts: {
    lean: -8, back: [[-95, -10], [-120, -110]], front: [[66, 80], [24, -14]],
    backLeg: [[-60, 170], [-95, 345]], frontLeg: [[55, 165], [80, 345]], holds: 'microphone',
  },
  plays: { ...standing, back: [[-75, 85], [-10, 118]], front: [[88, 70], [150, 40]], holds: 'guitar' },
  reads: { ...standing, back: [[-72, 90], [-8, 78]], front: [[70, 92], [30, 72]], holds: 'script' },
  points: {
    lean: 10, back: [[-90, 40], [-160, 85]], front: [[80, -45], [150, -130]],
    backLeg: [[-75, 150], [-165, 290]], frontLeg: [[75, 135], [70, 318]],
  },
  drops: {
    lean: -12, back: [[-85, -40], [-60, -140]], front: [[95, 20], [180, -10]],
    backLeg: [[-100, 100], [-90, 270]], frontLeg: [[115, 75], [150, 250]],
  },
  kicks: {
    lean: -16, back: [[-100, 20], [-175, -40]], front: [[90, 35], [140, 120]],
    backLeg: [[-20, 175], [-45, 350]], frontLeg: [[120, 20], [245, -60]],
  },
  arms: {
    back: [[-85, -55], [-30, -150]], front: [[85, -55], [30, -150]],
    backLeg: [[-55, 170], [-80, 345]], frontLeg: [[55, 170], [80, 345]],
  },
  walks: {
    lean: 3, back: [[-55, 90], [-85, 175]], front: [[52, 92], [78, 180]],
    backLeg: [[-30, 175], [-95, 335]], frontLeg: [[48, 170], [55, 350]],
  },
  bows: {
    lean: 14, back: [[-70, 80], [-30, 140]], front: [[95, 60], [170, 95]],
    backLeg: [[-45, 172], [-70, 345]], frontLeg: [[40, 172], [60, 350]],
  },
  films: { ...standing, back: [[-72, 85], [-62, 180]], front: [[92, 35], [128, -42]], holds: 'phone' },
} satisfies Record<string, Pose>;

export type PoseName = keyof typeof poses;

const ink = '#17131c';

/** A line with round ends and an outline: the whole body is made of them. */
const limb = (points: Point[], width: number, colour: string) => {
  const line = points.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join(' L');
  const stroke = (size: number, ink: string) =>
    `<path d="M${line}" fill="none" stroke="${ink}" stroke-width="${size}" stroke-linecap="round"
      stroke-linejoin="round"/>`;
  return stroke(width + 7, ink) + stroke(width, colour);
};

const from = ([x, y]: Point, [a, b]: Limb): Point[] => [[x, y], [x + a[0], y + a[1]], [x + b[0], y + b[1]]];
const disc = ([x, y]: Point, radius: number, colour: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}" stroke="${ink}" stroke-width="3.5"/>`;

const held: Record<NonNullable<Pose['holds']>, (hand: Point) => string> = {
  microphone: ([x, y]) =>
    limb([[x + 6, y + 30], [x - 6, y - 14]], 11, '#3c3c46') + disc([x - 9, y - 26], 14, '#c9c9d6'),
  guitar: ([x, y]) => `
    <g transform="translate(${x - 150} ${y + 70}) rotate(-24)">
      ${limb([[30, 0], [215, 0]], 12, '#5a3a25')}
      <path d="M-62 0 C-66 -52 -10 -62 8 -40 C24 -52 62 -44 60 0 C62 44 24 52 8 40 C-10 62 -66 52 -62 0Z"
      fill="#d98b45" stroke="${ink}" stroke-width="4"/>
      <circle cx="10" r="17" fill="#3a2420"/><path d="M-30 -16 V16" stroke="${ink}" stroke-width="6"/>
    </g>`,
  script: ([x, y]) => `
    <g transform="translate(${x - 20} ${y - 8}) rotate(-8)"><path d="M-42 -34 H42 V34 H-42Z" fill="#fff"
    stroke="${ink}" stroke-width="4"/>
    <path d="M-28 -16 H28 M-28 -2 H22 M-28 12 H26" stroke="#b9b4c9" stroke-width="5"/></g>`,
  phone: ([x, y]) => `<rect x="${x - 14}" y="${y - 48}" width="30" height="54" rx="6" fill="#2b2540" stroke="${ink}"
    stroke-width="3.5"/>`,
};

/** A whole person of some 700 units, standing with the feet at 0, 0. */
export const figure = (looks: Looks, pose: Pose) => {
  const shoulders = -595;
  const hips = -372;
  const lean = pose.lean ?? 0;
  const [left, right]: Point[] = [[-46 + lean, shoulders + 22], [46 + lean, shoulders + 22]];
  const leg = (x: number, one: Limb) => {
    const points = from([x, hips + 10], one);
    const [, , [fx, fy]] = points;
    const shoe = limb([[fx - 4, fy + 8], [fx + 30, fy + 10]], 26, looks.shoes);
    return (looks.skirt ? limb(points, 38, looks.skin) : limb(points, 50, looks.trousers)) + shoe;
  };
  const arm = (start: Point, one: Limb) => {
    const [a, b, c] = from(start, one);
    // Covers the outline where the arm grows out of the body.
    const shoulder = `<circle cx="${a[0] - Math.sign(start[0] - lean) * 9}" cy="${a[1] + 7}" r="20"
      fill="${looks.top}"/>`;
    return limb([b, c], 24, looks.skin) + limb([a, b], 36, looks.top) + shoulder + disc(c, 15, looks.skin);
  };
  const hand = from(right, pose.front)[2];
  const torso = `
    <path d="M${-58 + lean} ${shoulders + 12} Q${lean} ${shoulders - 18} ${58 + lean} ${shoulders + 12} L50
    ${hips + 22} Q0 ${hips + 40} -50 ${hips + 22}Z"
      fill="${looks.top}" stroke="${ink}" stroke-width="4" stroke-linejoin="round"/>`;
  const hem = ([[x, y]]: Limb, side: number) => `${x * 1.15 + side * 52} ${hips + 12 + Math.max(60, y * 0.72)}`;
  const skirt = looks.skirt
    ? `<path d="M-50 ${hips + 8} L${hem(pose.backLeg, -1)} Q0 ${hips + 190} ${hem(pose.frontLeg, 1)} L50 ${hips + 8}Z"
      fill="${looks.trousers}"
      stroke="${ink}" stroke-width="4" stroke-linejoin="round"/>`
    : '';
  const head = `<g transform="translate(${lean * 1.6 - 118} ${shoulders - 216}) scale(.25)">${looks.head}</g>`;
  const item = pose.holds ? held[pose.holds](hand) : '';
  const guitar = pose.holds === 'guitar';
  const [behind, before] = [arm(left, pose.back), arm(right, pose.front)];
  const inFront = guitar ? item + behind + before : before + item;
  return `
    ${guitar ? '' : behind}
    ${leg(-24, pose.backLeg)}${leg(24, pose.frontLeg)}${skirt}${torso}${head}${inFront}`;
};
