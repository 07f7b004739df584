/*
 * Performers as silhouettes. A pose says where the joints are, in a space where a person stands on (0, 0) and is
 * some 175 tall; everything else, from the taper of a calf to the slope of the shoulders, follows from them.
 */
const between = ([ax, ay], [bx, by], t) => [ax + (bx - ax) * t, ay + (by - ay) * t];
const round = (n) => Math.round(n * 10) / 10;

/** A closed curve that passes near its points, as a body's outline does. */
const outline = (points) => {
  // Entry i lies halfway between point i and the next, wrapping at the end. The points themselves
  // become control points of quadratic curves that run from one middle to the next, so
  // neighbouring curves share a tangent and no corner shows. Starting at the last middle lets the
  // path close on itself.
  const middle = points.map((point, i) => between(point, points[(i + 1) % points.length], 0.5).map(round));
  return `<path d="M${middle.at(-1)}${points.map((point, i) => `Q${point.map(round)} ${middle[i]}`).join('')}Z"/>`;
};

/**
 * Takes joints as [x, y, radius] and returns a circle for each, plus a tapered four-sided piece
 * back to the joint before it. The pieces overlap and carry no fill of their own, so the group
 * around them has to colour them as one shape.
 */
const limb = (...joints) =>
  joints
    .map(([x, y, r], i) => {
      const ball = `<circle cx="${round(x)}" cy="${round(y)}" r="${r}"/>`;
      if (!i) return ball;
      const [px, py, pr] = joints[i - 1];
      // Two joints on the same spot would give a length of 0 and NaN in the path; dividing by 1
      // instead leaves a flat, invisible piece.
      const length = Math.hypot(x - px, y - py) || 1;
      // The unit vector at right angles to the bone. From (0, 0) to (0, 10) it is (-1, 0), so
      // `corner` puts the edges one radius to either side.
      const [nx, ny] = [(py - y) / length, (x - px) / length];
      const corner = (cx, cy, reach) => `${round(cx + nx * reach)} ${round(cy + ny * reach)}`;
      return `<path d="M${corner(px, py, pr)}L${corner(x, y, r)}L${corner(x, y, -r)}L${corner(px, py, -pr)}Z"/>${ball}`;
    })
    .join('');

/**
 * Fractions above 1 run past the hand along the line of the forearm, which gives the palm and
 * fingers without joints of their own. With the elbow at (0, 0) and the hand at (0, 50), the tip
 * lies at (0, 63).
 */
const arm = (shoulder, [elbow, hand]) =>
  limb([...shoulder, 5.2], [...elbow, 3.8], [...between(elbow, hand, 0.3), 3.7], [...hand, 2.3]) +
  limb([...hand, 2.5], [...between(elbow, hand, 1.12), 2.9], [...between(elbow, hand, 1.26), 1.3]);

/**
 * Keeps wider radii than `arm` so that it covers it, and ends at 72% of the forearm so that the
 * wrist and hand stay bare.
 */
const sleeve = (shoulder, [elbow, hand]) =>
  limb([...shoulder, 6], [...elbow, 4.8], [...between(elbow, hand, 0.72), 3.8]);

/**
 * The calf, a third of the way down from the knee, is a little wider than the knee (5.4 against
 * 5.3) before the leg narrows to the heel. The foot is a second limb that starts from the same
 * heel.
 */
const leg = (hip, [knee, heel, toe]) =>
  limb(
    [...hip, 8.8],
    [...between(hip, knee, 0.4), 8],
    [...knee, 5.3],
    [...between(knee, heel, 0.32), 5.4],
    [...heel, 2.7],
  ) + limb([...heel, 3], [...between(heel, toe, 0.6), 2.6], [...toe, 1.6]);

/**
 * Paths around a head whose centre is (0, 0). `person` moves and tilts them with the same
 * transform as the face, so a new style has to be drawn around that origin too.
 */
const hair = {
  short: 'M-10-1C-12-17 12-18 10.5-3 9-8 4-9-2-8-7-7-9-4-10-1Z',
  bob: 'M-10 9C-17-19 17-19 11 9 8 10 8 0 7-4H-6C-7 0-7 10-10 9Z',
  long: 'M-10 2C-14-18 15-18 11 2 12 14 20 22 15 38 8 36 8 18 6 4L-5 4C-6 20-12 28-19 34-19 22-10 16-10 2Z',
  wind: 'M-9 0C-13-18 14-18 10-3 4-2 0 0-4 6-14 4-22 14-40 8-30 8-26-4-9 0Z',
  bun: 'M-9.5-1C-13-17 13-17 9.5-1ZM-6-14a6.5 6.5 0 1 1 9 0Z',
  tail: 'M-9-1C-13-17 13-17 10-3 6-6-2-7-7-4-18-6-24 8-38 10-32 0-24-12-9-8Z',
  hat: 'M-9-2C-11-16-7-19 0-18 7-19 11-16 9-2ZM-25-3C-10-10 10-10 25-3 10 3-10 3-25-3Z',
};

const faces = {
  front: 'M-8.6-2C-8.6-15 8.6-15 8.6-2 8.6 6 4 12 0 12S-8.6 6-8.6-2Z',
  right: 'M-9-2C-10-14 5-16 8-7L8.8-2 11.4 2 9.2 3.2 9.8 5.4 8.6 6.8 8.4 10C6 13 1 11-1 8-6 8-9 4-9-2Z',
};

/** `arms`: elbow and hand; `legs`: knee, heel and toe; `wear`: skirts, coats and things held, in the same space. */
const person = ({
  head,
  chest,
  hips,
  arms,
  legs,
  style = 'short',
  face = 'front',
  tilt = 0,
  wear = '',
  suit = false,
  build = 1,
}) => {
  const spine = Math.atan2(hips[1] - chest[1], hips[0] - chest[0]);
  // Gives the point at share `t` of the way from chest to hips, moved `reach` at right angles to
  // the spine; opposite signs give opposite sides. A `t` below 0 lies above the chest and one over
  // 1 below the hips. `build` scales the reach alone, so it changes breadth and not height: a
  // reach of 13.5 at build 0.92 is 12.42.
  const beside = (t, reach) => {
    const [x, y] = between(chest, hips, t);
    return [x + Math.sin(spine) * reach * build, y - Math.cos(spine) * reach * build];
  };
  // Pairs of share along the spine and half width, from the neck down: widest at 0.06 for the
  // shoulders, narrowest at 0.66 for the waist.
  const side = [
    [-0.2, 5],
    [-0.1, 14],
    [0.06, 18],
    [0.3, 14],
    [0.66, 9],
    [0.95, 14],
    [1.16, 14],
  ];
  // Down one side and back up the other. Without the reversal the outline would cross itself.
  const torso = outline([...side.map(([t, w]) => beside(t, w)), ...side.toReversed().map(([t, w]) => beside(t, -w))]);

  const shoulders = [beside(0, 13.5), beside(0, -13.5)];
  const bothArms = shoulders.map((shoulder, i) => arm(shoulder, arms[i])).join('');
  const bothLegs = [beside(1.02, 6), beside(1.02, -6)].map((hip, i) => leg(hip, legs[i])).join('');
  // The same torso and legs as in `body`, with sleeves added. Put into `wear`, they are painted
  // again as cloth over the skin, and the pose's own `wear` follows so that it lies on top.
  const suited = torso + bothLegs + shoulders.map((shoulder, i) => sleeve(shoulder, arms[i])).join('');
  // The array turns into "x,y" inside the text. Face and hair share this transform, so a tilt
  // never pulls them apart.
  const place = `transform="translate(${head}) rotate(${tilt})"`;
  return {
    body: `${torso}${limb([...beside(-0.06, 0), 5], [...head, 4.3])}${bothLegs}${bothArms}<path ${place} d="${faces[face]}"/>`,
    top: torso,
    wear: (suit ? suited : '') + wear,
    hair: `<path ${place} d="${hair[style]}"/>`,
  };
};

/**
 * The origin is the centre of the round top, with the grip running down from it, so the angle
 * swings the grip around that point.
 */
const mic = (x, y, angle) =>
  `<g transform="translate(${x} ${y}) rotate(${angle})"><circle r="3.8"/><path d="M-2.2 2h4.4l-1 17h-2.4z"/></g>`;

/**
 * Built once when the module loads. Heights are negative because y grows downwards; the dancer's
 * toes at -118 and -96 put that pose in the air. The parts are SVG text without colours, which
 * `stage` supplies.
 */
export const poses = {
  singer: person({
    head: [2, -161],
    tilt: -14,
    face: 'right',
    chest: [-1, -134],
    hips: [-4, -91],
    style: 'wind',
    arms: [
      [
        [-34, -152],
        [-42, -188],
      ],
      [
        [32, -120],
        [28, -148],
      ],
    ],
    legs: [
      [
        [-13, -48],
        [-22, -5],
        [-33, -1],
      ],
      [
        [12, -49],
        [20, -5],
        [32, -1],
      ],
    ],
    wear: `${mic(17, -158, -58)}<path d="M-14-108C-20-92-28-78-33-64-12-58 8-58 22-64 18-78 10-92 7-108Z"/>`,
  }),
  dancer: person({
    head: [6, -178],
    tilt: -12,
    face: 'right',
    chest: [2, -153],
    hips: [-2, -111],
    style: 'tail',
    arms: [
      [
        [-28, -170],
        [-56, -186],
      ],
      [
        [30, -168],
        [56, -190],
      ],
    ],
    legs: [
      [
        [-42, -104],
        [-84, -112],
        [-99, -118],
      ],
      [
        [38, -112],
        [80, -100],
        [96, -96],
      ],
    ],
    wear: '<path d="M-13-124C-30-120-44-112-62-88-42-98-34-84-24-92-14-82-6-90 2-88 14-82 24-92 44-92 34-108 20-118 10-124Z"/>',
  }),
  model: person({
    head: [1, -166],
    tilt: 4,
    chest: [0, -139],
    hips: [3, -95],
    style: 'hat',
    build: 0.92,
    arms: [
      [
        [-31, -114],
        [-12, -98],
      ],
      [
        [20, -112],
        [27, -80],
      ],
    ],
    legs: [
      [
        [-3, -50],
        [-5, -6],
        [-7, 1],
      ],
      [
        [12, -50],
        [6, -14],
        [5, -4],
      ],
    ],
    wear: '<path d="M-12-110C-16-80-26-44-50-6-34-2-22-12-14-34L2-70 16-40C18-60 18-90 11-110Z"/>',
  }),
  actor: person({
    head: [8, -164],
    tilt: -8,
    face: 'right',
    chest: [2, -137],
    hips: [-5, -93],
    build: 1.1,
    suit: true,
    arms: [
      [
        [-28, -116],
        [-40, -88],
      ],
      [
        [34, -140],
        [64, -158],
      ],
    ],
    legs: [
      [
        [-20, -50],
        [-38, -6],
        [-50, -1],
      ],
      [
        [18, -54],
        [24, -5],
        [38, -1],
      ],
    ],
    wear: '<path d="M-13-134C-22-100-42-66-70-44-52-36-36-44-26-58L-4-92 12-84 14-130Z"/><path d="M-54-92l18-6 7 22-18 6z"/>',
  }),
  creator: person({
    head: [3, -162],
    tilt: -4,
    face: 'right',
    chest: [0, -135],
    hips: [-2, -92],
    style: 'tail',
    arms: [
      [
        [-29, -110],
        [-11, -95],
      ],
      [
        [31, -126],
        [46, -152],
      ],
    ],
    legs: [
      [
        [-11, -48],
        [-15, -5],
        [-24, 0],
      ],
      [
        [13, -50],
        [24, -6],
        [35, -2],
      ],
    ],
    wear: '<path d="M43-174l15 4-7 27-15-4z"/><path d="M-15-100C-20-70-25-40-28-6H-8L1-70 14-6H36C30-40 18-70 12-100Z"/>',
  }),
};
