import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { face } from './face.js';
import { music } from './music.js';
import { palette } from './palette.js';
import { picture, place } from './save.js';
import { behind } from './scenes.js';
import { sparkle, stage, token } from './stage.js';
import { walkthroughScenes, walkthroughWords } from './walkthrough.js';

const seconds = 2.6;
const blend = 0.5;

/** Joins scenes into a film in which the view moves closer; `words` stand still over their scene. Needs ffmpeg. */
const film = (file, scenes, { words = [], width = 432, height = 816, rate = 24 } = {}) => {
  const folder = mkdtempSync(path.join(tmpdir(), 'film-'));
  const inputs = [...scenes, ...words].flatMap((png, i) => {
    writeFileSync(path.join(folder, `${i}.png`), png);
    return ['-loop', '1', '-framerate', rate, '-t', seconds, '-i', `${i}.png`];
  });
  const length = scenes.length * (seconds - blend) + blend;
  writeFileSync(path.join(folder, 'music.wav'), music(length));

  const moving = scenes.map((_, i) => {
    const closer = `[${i}]scale=${width * 3}:-2,zoompan=z='1+0.0011*on':x='iw/2-iw/zoom/2':y='ih*0.6-ih*0.6/zoom':d=1:s=${width}x${height}:fps=${rate}`;
    return words.length
      ? `${closer}[m${i}];[${scenes.length + i}]scale=${width}:${height},fade=in:st=0.2:d=0.5:alpha=1[w${i}];[m${i}][w${i}]overlay[s${i}]`
      : `${closer}[s${i}]`;
  });
  const joined = scenes
    .slice(1)
    .map(
      (_, i) =>
        `[${i ? `j${i}` : 's0'}][s${i + 1}]xfade=duration=${blend}:offset=${((i + 1) * (seconds - blend)).toFixed(2)}[j${i + 1}]`,
    );
  const graph = [...moving, ...joined].join(';');
  const codec = [
    '-c:v',
    'libx264',
    '-pix_fmt',
    'yuv420p',
    '-profile:v',
    'main',
    '-preset',
    'veryslow',
    '-crf',
    32,
    '-c:a',
    'aac',
    '-b:a',
    '48k',
    '-movflags',
    '+faststart',
  ];
  const args = [
    '-y',
    '-loglevel',
    'error',
    ...inputs,
    '-i',
    'music.wav',
    '-filter_complex',
    graph,
    '-map',
    `[j${scenes.length - 1}]`,
    '-map',
    `${inputs.length / 8}:a`,
    ...codec,
    '-shortest',
    place(file),
  ];
  execFileSync('ffmpeg', args.map(String), { cwd: folder, stdio: 'inherit' });
  rmSync(folder, { recursive: true });
};

/* The review guides speak every language: a phone's picture and a sign that says what is right and what is not. */
const phone = (drawing, ...signs) =>
  stage({
    width: 720,
    height: 1280,
    floor: 0.9,
    light: 'mint',
    lamps: 4,
    seed: 9,
    stars: 30,
    calm: [150, 240, 570, 1060],
    over: `<clipPath id="screen"><rect x="176" y="260" width="368" height="700" rx="44"/></clipPath>
      <rect x="162" y="246" width="396" height="728" rx="58" fill="#0b0814"/><rect x="176" y="260" width="368" height="700" rx="44" fill="${palette.lilac}"/>
      <g clip-path="url(#screen)">${drawing}</g>${signs.join('')}`,
  });
const near = (drawing) => `<g transform="translate(130 540) scale(1.15)">${drawing}</g>`;
const head = face('sion', 1, { x: 0, y: 0, size: 400 });
const singer = near(head);
const masked = near(
  `${head}<path d="M178 256q74-30 132 2l-8 62q-56 40-108 0Z" fill="#fff" stroke="#17131c" stroke-width="6" stroke-linejoin="round"/>`,
);
const sign = (name, colour, x = 360) => token(name, x, 1060, 84, colour);
const clock = `<text x="360" y="420" font-family="Noto Sans CJK KR" font-weight="700" font-size="96" text-anchor="middle" fill="#fff">≤ 1:00</text>`;
const cheer = sparkle(230, 380, 40, palette.gold) + sparkle(480, 350, 56) + sparkle(420, 450, 28, palette.gold);

const guides = {
  'imgs/review_guide_before.mp4': [
    stage({
      width: 720,
      height: 1280,
      floor: 0.8,
      light: 'mint',
      lamps: 4,
      seed: 9,
      stars: 30,
      behind: behind.ringLight(720, 1280, 0.5),
      performers: [{ pose: 'creator', x: 280, y: 1036, size: 520 }],
      over: token('videocam', 360, 250, 84, palette.accent),
    }),
    phone(singer + clock, sign('time', palette.accent)),
    phone(singer, sign('checkmark', '#12a678')),
    phone(masked, sign('close', palette.love)),
  ],
  'imgs/review_guide_after.mp4': [
    phone(singer, sign('search', palette.accent)),
    phone(singer, sign('refresh', palette.love, 260), sign('videocam', palette.accent, 460)),
    phone(singer + cheer, sign('checkmark', '#12a678')),
  ],
};

const drawn = (scenes) =>
  Promise.all(scenes.map((scene) => (typeof scene === 'string' ? picture(scene).flatten().png().toBuffer() : scene)));

export const drawFilms = async () => {
  for (const [file, scenes] of Object.entries(guides)) film(file, await drawn(scenes), { height: 768 });
  const scenes = await walkthroughScenes();
  for (const language of ['ko', 'en', 'ja', 'zh', 'es']) {
    const words = await walkthroughWords(language === 'ko' ? 'kr' : language);
    film(`imgs/tutorial_${language}.mp4`, scenes, { words });
  }
};
