import { readFileSync } from 'node:fs';
import { face } from './face.js';
import { glyph } from './glyphs.js';
import { palette } from './palette.js';
import { place, save } from './save.js';
import { behind, troupe } from './scenes.js';
import { lights, sparkle, stage } from './stage.js';
import { eventWords, fonts } from './words.js';

const svg = (width, height, drawing) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${drawing}</svg>`;
const text = (words, x, y, size, language, more = 'fill="#fff"') =>
  words
    .split('|')
    .map(
      (line, i) =>
        `<text x="${x}" y="${y + i * size * 1.25}" font-family="${fonts[language]}" font-weight="700" font-size="${size}" text-anchor="middle" ${more}>${line}</text>`,
    )
    .join('');

/* The 26 artists of the reward list are also an election's candidates. */
const artists = readFileSync(place('reward_list.csv'), 'utf8')
  .split('\r\n')
  .slice(1)
  .map((line) => line.split(',').at(-1).toLowerCase());

const drawCandidates = async () => {
  const halls = Object.keys(lights);
  for (const [i, name] of artists.entries()) {
    const portrait = face(name, i, { x: 2, y: 22, size: 236 });
    const hall = stage({
      width: 240,
      height: 240,
      floor: 1.3,
      lamps: 3,
      stars: 8,
      seed: i + 2,
      light: halls[i % halls.length],
      over: portrait,
    });
    await save.jpg(`qd/${i + 1}${name}.jpg`, hall);
    await save.png(
      `qd/x${i + 1}${name}.png`,
      svg(
        240,
        240,
        `<clipPath id="c"><circle cx="120" cy="120" r="112"/></clipPath>
      <circle cx="120" cy="120" r="112" fill="${lights[halls[i % halls.length]][0]}"/><g clip-path="url(#c)">${portrait}</g>`,
      ),
      300,
    );
  }
};

const popup = (language) =>
  stage({
    width: 600,
    height: 900,
    floor: 0.84,
    light: 'violet',
    seed: 14,
    fans: 50,
    lamps: 4,
    stars: 36,
    calm: [60, 70, 540, 370],
    performers: [
      { pose: 'model', light: 'rose', size: 320, x: 165, y: 752 },
      { pose: 'creator', light: 'mint', size: 320, x: 440, y: 752, flip: true },
      { pose: 'singer', size: 350, x: 300, y: 764 },
    ],
    over:
      text(eventWords.vote[language], 300, 150, 62, language) +
      text(eventWords.voteMore[language], 300, 290, 27, language, 'fill="#fff" opacity=".92"'),
  });

const missions = (language) =>
  stage({
    width: 780,
    height: 460,
    floor: 0.88,
    light: 'gold',
    seed: 23,
    lamps: 6,
    stars: 40,
    calm: [60, 40, 720, 170],
    behind: behind.curtains(780, 460),
    performers: troupe(390, 412, 220),
    over:
      text(eventWords.missions[language], 390, 104, 54, language) +
      text(eventWords.missionsMore[language], 390, 154, 25, language, 'fill="#fff" opacity=".92"'),
  });

/** A way from the elections to somewhere else. */
const link = (words, language, light, pose, seed) =>
  stage({
    width: 720,
    height: 220,
    floor: 0.92,
    light,
    seed,
    lamps: 4,
    stars: 16,
    calm: [30, 40, 520, 180],
    performers: [{ pose, x: 604, y: 208, size: 186 }],
    over: text(words, 270, words.includes('|') ? 98 : 122, 36, language),
  });

/** Behind the words of an election. */
const card = stage({
  width: 720,
  height: 300,
  floor: 0.94,
  light: 'violet',
  seed: 52,
  lamps: 6,
  stars: 26,
  fans: 26,
  calm: [90, 60, 630, 220],
});

const label = (words, language) => {
  const half = [...words].reduce((width, letter) => width + (letter > '\u3000' ? 19 : 11), 34);
  return svg(
    600,
    84,
    `<path d="M20 42H${276 - half}M580 42H${324 + half}" stroke="${palette.lilac}" stroke-width="2"/>
    ${text(words, 300, 56, 38, language)}${sparkle(300 - half, 42, 12, palette.gold)}${sparkle(300 + half, 42, 12, palette.gold)}`,
  );
};

const board = svg(
  720,
  720,
  `<radialGradient id="b"><stop stop-color="#5b3df5" stop-opacity=".55"/><stop offset="1" stop-color="#241c38"/></radialGradient>
  <circle cx="360" cy="360" r="350" fill="url(#b)" stroke="${palette.lilac}" stroke-opacity=".6" stroke-width="4"/>
  <circle cx="360" cy="360" r="300" fill="none" stroke="#fff" stroke-opacity=".16" stroke-width="3" stroke-dasharray="4 14"/>
  ${Array.from({ length: 9 }, (_, i) => sparkle(360 + 322 * Math.cos(i * 0.7), 360 + 322 * Math.sin(i * 0.7), 9 + (i % 3) * 5, '#fff', 0.7)).join('')}`,
);

const stamp = svg(
  240,
  240,
  `<g transform="rotate(-12 120 120)" fill="none" stroke="${palette.pink}"><circle cx="120" cy="120" r="108" stroke-width="8"/><circle cx="120" cy="120" r="92" stroke-width="3"/>
  <path d="M88 62h64L88 126h68" stroke-width="17" stroke-linecap="round" stroke-linejoin="round"/></g>
  <g transform="rotate(-12 120 120)">${text('ZELVORIA', 120, 170, 27, 'en', `fill="${palette.pink}" letter-spacing="2"`)}${sparkle(172, 56, 14, palette.gold)}</g>`,
);

const round = (name, fill) =>
  svg(
    160,
    160,
    `<circle cx="80" cy="80" r="74" fill="${fill}"/><g transform="translate(36 36) scale(.172)" fill="#fff">${glyph(name).replaceAll('currentColor', '#fff')}</g>`,
  );

const slot = svg(
  160,
  160,
  `<circle cx="80" cy="80" r="73" fill="#241c38" stroke="${palette.lilac}" stroke-width="4" stroke-dasharray="12 10"/>
  <path d="M80 56v48M56 80h48" stroke="${palette.lilac}" stroke-width="7" stroke-linecap="round"/>`,
);

const title = (language) =>
  svg(
    720,
    170,
    text(eventWords.title[language], 360, 76, 64, language) +
      text(eventWords.titleMore[language], 360, 136, 29, language, `fill="${palette.lilac}"`),
  );

const pictures = {
  'top_title.png': title('ko'),
  'top_title_en.png': title('en'),
  'pick_label_en.png': label('PICK YOUR STARS', 'en'),
  'pick_bg.png': board,
  'pick_ico.png': round('star', palette.accent),
  'pick_img.png': slot,
  'reward_select.png': round('checkmark', palette.accent),
  'x.png': svg(
    120,
    120,
    '<circle cx="60" cy="60" r="40" fill="#14101f" opacity=".55"/><path d="M46 46l28 28M74 46L46 74" stroke="#fff" stroke-width="7" stroke-linecap="round"/>',
  ),
  'zelvoria_stamp.png': stamp,
};
const labels = { date_label: eventWords.date, alert_txt: eventWords.notice, done_label: eventWords.picks };
/* Korean pictures are the plain ones; the others end in their language. */
const ending = { ko: '', en: '_en', ja: '_ja', zh: '_zh', es: '_es' };

export const drawEvents = async () => {
  for (const [file, drawing] of Object.entries(pictures)) await save.png(`qd/${file}`, drawing);
  for (const [file, words] of Object.entries(labels)) {
    for (const [language, word] of Object.entries(words))
      await save.png(`qd/${file}${ending[language]}.png`, label(word, language));
  }
  await save.jpg(
    'qd/top_bg.jpg',
    stage({ width: 780, height: 420, floor: 1.1, light: 'violet', seed: 41, lamps: 7, stars: 50 }),
  );
  await save.jpg('qd/card_bg.jpg', card, 30_000);
  for (const language of ['ko', 'en', 'ja']) {
    await save.jpg(`qd/link_mission${ending[language]}.jpg`, link(eventWords.missionsLink[language], language, 'gold', 'singer', 61), 30_000);
    await save.jpg(`qd/link_magazine${ending[language]}.jpg`, link(eventWords.magazineLink[language], language, 'sea', 'actor', 62), 30_000);
  }
  for (const language of Object.keys(ending)) await save.jpg(`qd/main_popup${ending[language]}.jpg`, popup(language));
  for (const language of ['ko', 'en']) await save.jpg(`qd/qd_mission_top${ending[language]}.jpg`, missions(language));
  await drawCandidates();
};
