import { spawn } from 'node:child_process';
import { once } from 'node:events';
import fs from 'node:fs';
import sharp from 'sharp';
import { type Pose, type PoseName, poses } from '../pictures/figure';
import { scene } from '../pictures/painter';
import type { SceneName } from '../pictures/scenes';
import { random, seedOf } from '../../demo/random';
import { dataFile } from '../../demo/written';

/*
 * Makes the demo community's short videos: `node scripts/film.js`. The results are kept in the repository, so this
 * runs only when a clip changes. It needs an ffmpeg with libx264.
 */
const [short, long] = [480, 854];
const frames = 15;
const seconds = 6;
const beat = 0.5;

type Clip = {
  place: SceneName;
  view: 'all' | 'half' | 'near';
  /** One pose a beat, by name. */
  moves: string;
  /** Notes of the tune, in half tones from A3. */
  tune: number[];
  /** Who is in it, if not the one whose name it has. */
  who?: string[];
  /** Wider than high, as the magazine shows its films. */
  wide?: boolean;
  /** Seconds by which the second one follows the first. */
  late?: number;
};

const clips: Record<string, Clip> = {
  haneul: {
    place: 'studio', view: 'all', tune: [0, 7, 3, 10],
    moves: 'arms points drops arms bows points arms drops kicks drops points stands',
  },
  maya: {
    place: 'stage', view: 'half', tune: [3, 7, 10, 14],
    moves: 'sings sings belts sings belts belts sings belts sings sings belts belts',
  },
  ren: { place: 'street', view: 'half', moves: 'plays plays plays plays', tune: [0, 4, 7, 11] },
  taeo: {
    place: 'booth', view: 'half', tune: [-2, 5, 3, 8],
    moves: 'stands reads films reads stands arms reads films',
  },
  khoa: {
    place: 'rooftop', view: 'all', tune: [0, 0, 5, 3],
    moves: 'drops kicks drops points walks arms drops points kicks arms drops stands',
  },
  ximena: {
    place: 'river', view: 'all', tune: [5, 9, 12, 9],
    moves: 'points arms points bows kicks bows drops arms points arms drops bows',
  },
  yuki: {
    place: 'studio', view: 'all', tune: [7, 5, 0, 3],
    moves: 'points points stands points drops drops arms points stands drops points arms',
  },
  gunwoo: {
    place: 'stage', view: 'all', tune: [0, 3, 0, -2],
    moves: 'drops bows kicks drops kicks arms drops bows kicks points drops arms',
  },
  andrei: {
    place: 'cafe', view: 'half', tune: [4, 7, 12, 7],
    moves: 'sings belts belts sings sings belts sings belts',
  },
  bruna: {
    place: 'street', view: 'all', tune: [0, 5, 7, 5],
    moves: 'kicks drops kicks points arms drops bows kicks drops points arms walks',
  },
  jiho: {
    place: 'blackbox', view: 'half', tune: [-5, 0, 2, 3],
    moves: 'reads reads points points belts stands arms arms reads bows stands stands',
  },
  sua: {
    place: 'booth', view: 'half', tune: [3, 7, 5, 10],
    moves: 'reads reads stands reads reads stands reads reads',
  },
  minseo: {
    place: 'backstage', view: 'all', tune: [2, 5, 9, 5],
    moves: 'walks stands walks bows walks stands arms walks',
  },
  yerin: {
    place: 'stage', view: 'half', tune: [5, 8, 12, 15],
    moves: 'sings belts sings sings belts belts sings bows',
  },
  doyun: { place: 'street', view: 'half', moves: 'plays plays plays plays', tune: [-5, 2, 3, 7] },
  seoah: {
    place: 'stage', view: 'half', tune: [7, 10, 14, 17],
    moves: 'sings sings belts belts sings bows',
  },
  hyunjae: {
    place: 'blackbox', view: 'half', tune: [-2, 3, 0, 5],
    moves: 'stands reads points reads arms reads bows stands',
  },
  junseo: {
    place: 'backstage', view: 'all', tune: [0, 5, 3, 7],
    moves: 'walks walks stands arms walks stands points walks',
  },
  aoi: {
    place: 'stage', view: 'all', tune: [2, 9, 7, 14],
    moves: 'points arms sings belts bows arms points sings belts kicks bows stands',
  },
  yating: {
    place: 'cafe', view: 'half', tune: [5, 9, 7, 12],
    moves: 'plays plays sings plays plays sings',
  },
  jordan: {
    place: 'backstage', view: 'half', tune: [0, 3, 7, 5],
    moves: 'reads films reads arms points reads stands films',
  },
  lucia: {
    place: 'blackbox', view: 'all', tune: [0, 1, 5, 7],
    moves: 'arms bows points arms drops arms reads points arms bows kicks stands',
  },
  linh: {
    place: 'cafe', view: 'half', tune: [3, 8, 10, 15],
    moves: 'sings sings sings belts sings sings belts bows',
  },
  ploy: {
    place: 'river', view: 'half', tune: [2, 7, 9, 14],
    moves: 'reads points stands arms reads bows stands points',
  },
  delay: {
    place: 'studio', view: 'all', tune: [0, 7, 3, 12], who: ['haneul', 'yuki'], wide: true, late: 0.4,
    moves: 'arms points drops bows points arms kicks drops points stands arms drops',
  },
  buskers: {
    place: 'street', view: 'all', tune: [0, 4, 7, 11], who: ['doyun', 'ren'], wide: true, late: 0.25,
    moves: 'plays plays plays plays',
  },
};

const middle = (a: number, b: number, t: number) => a + (b - a) * t;
const between = (a: Pose, b: Pose, t: number): Pose => {
  const limb = (k: 'back' | 'front' | 'backLeg' | 'frontLeg') =>
    a[k].map((point, n) => point.map((at, axis) => middle(at, b[k][n][axis], t))) as Pose['back'];
  return {
    lean: middle(a.lean ?? 0, b.lean ?? 0, t),
    back: limb('back'), front: limb('front'), backLeg: limb('backLeg'), frontLeg: limb('frontLeg'),
    holds: t < 0.5 ? a.holds : b.holds,
  };
};

/** Arrives on the beat, a little too far, and holds. */
const ease = (t: number) => (t > 0.6 ? 1 : 1 - Math.cos((t / 0.6) * Math.PI * 1.08) * 0.5 - 0.5 + 0.015);

const moving = ({ moves }: Clip, time: number) => {
  const steps = moves.split(' ') as PoseName[];
  const at = time / beat;
  const [from, to]: Pose[] = [0, 1].map((next) => poses[steps[Math.floor(at + next) % steps.length]]);
  const pose = between(from, to, ease(at % 1));
  const swing = Math.sin((time * Math.PI * 2) / beat);
  pose.lean = (pose.lean ?? 0) + swing * 5;
  if (pose.holds === 'guitar') pose.back[1][1] += swing * 14;
  return pose;
};

const sizeOf = ({ wide }: Clip) => (wide ? [long, short] : [short, long]);

const frame = (name: string, clip: Clip, time: number) => {
  const { place, view, who = [name], late = 0 } = clip;
  const [width, height] = sizeOf(clip);
  const tall = (1000 * height) / width;
  // Whoever is late ends as the first one begins.
  const doings = who.map((_, k) => moving(clip, (time - k * late + seconds) % seconds));
  const drawn = scene(place, who, doings, { height: tall, chance: random(seedOf(name)) }, view);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 ${tall}" width="${width}">${drawn}</svg>`;
  return sharp(Buffer.from(svg)).resize(width, height, { fit: 'fill' });
};

/** A soft plucked line: each note fades within its beat. */
const music = (tune: number[]) => {
  const pitch = (note: number) => (220 * 2 ** (note / 12)).toFixed(2);
  const notes = tune.map((note, k) => `eq(mod(floor(t/${beat}),${tune.length}),${k})*${pitch(note)}`).join('+');
  const soft = `0.16*exp(-5*mod(t,${beat}))`;
  return `aevalsrc='${soft}*(sin(2*PI*t*(${notes}))+0.4*sin(4*PI*t*(${notes})))':s=32000:d=${seconds}`;
};

const film = async (name: string, clip: Clip) => {
  const file = dataFile(`media/clips/${name}`);
  const [width, height] = sizeOf(clip);
  const pictures = `-f rawvideo -pix_fmt rgb24 -s ${width}x${height} -r ${frames} -i -`;
  const video = '-c:v libx264 -profile:v baseline -pix_fmt yuv420p -preset veryslow -crf 31 -tune animation -g 45';
  const sound = '-c:a aac -b:a 40k -shortest -movflags +faststart';
  const before = `-v error -y ${pictures} -f lavfi -i`.split(' ');
  const after = `${video} ${sound}`.split(' ');
  const ffmpeg = spawn('ffmpeg', [...before, music(clip.tune), ...after, `${file}.mp4`], {
    stdio: ['pipe', 'inherit', 'inherit'],
  });
  for (let k = 0; k < seconds * frames; k++) {
    const picture = await frame(name, clip, k / frames).removeAlpha().raw().toBuffer();
    if (!ffmpeg.stdin.write(picture)) await once(ffmpeg.stdin, 'drain');
  }
  ffmpeg.stdin.end();
  await once(ffmpeg, 'exit');
  await frame(name, clip, 0).jpeg({ quality: 80, mozjpeg: true }).toFile(`${file}.jpg`);
  console.log(`${name}: ${Math.round(fs.statSync(`${file}.mp4`).size / 1024)} kB`);
};

const wanted = process.argv.slice(2);
const unknown = wanted.filter((name) => !(name in clips));
if (unknown.length) {
  console.error(`No film is called "${unknown.join(' ')}". There are ${Object.keys(clips).join(', ')}.`);
  process.exit(1);
}
for (const [name, clip] of Object.entries(clips)) if (!wanted.length || wanted.includes(name)) await film(name, clip);
