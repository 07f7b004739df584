/*
 * Makes the walkthrough pictures: each scene is drawn once without words, then each language's
 * words are laid over it and the result is saved as a JPG. Scenes and words meet by index alone,
 * so `pages` has to keep the order and number of the texts in `walkthrough`.
 */
import sharp from 'sharp';
import { palette } from './palette.js';
import { picture, save } from './save.js';
import { behind } from './scenes.js';
import { stage, token } from './stage.js';
import { fonts, walkthrough } from './words.js';

/*
 * Phones cut these pictures at the sides or at top and bottom, so words and performers keep to the middle
 * four fifths; the last page leaves room at its foot for the two buttons.
 */
export const page = { width: 720, height: 1360 };
const floor = 0.8;
/**
 * 1360 * 0.8 + 12 = 1100, which puts the feet 12 below the floor line that `stage` works out from
 * `floor`.
 */
const ground = page.height * floor + 12;

const solo = (pose, size, x = 360) => [{ pose, size, x, y: ground }];
/**
 * In a page with several performers the last is painted on top and draws the light, so the singer
 * ends the final list.
 */
const pages = [
  { light: 'violet', seed: 3, performers: solo('singer', 500), behind: behind.equaliser(page.width, page.height) },
  {
    light: 'sea',
    seed: 12,
    performers: [{ pose: 'dancer', size: 470, x: 360, y: ground - 60 }],
    behind: behind.moon(page.width, page.height, 0.55),
    over:
      token('trophy', 176, 960, 54, palette.gold) +
      token('star', 552, 970, 42, palette.love) +
      token('videocam', 360, 1040, 38, palette.accent),
  },
  {
    light: 'gold',
    seed: 29,
    performers: solo('actor', 520, 340),
    behind: behind.curtains(page.width, page.height),
    over:
      token('film', 136, 640, 46, palette.accent) +
      token('mic', 566, 800, 42, palette.love) +
      token('business', 576, 960, 50, palette.gold),
  },
  {
    light: 'mint',
    seed: 9,
    performers: solo('creator', 520, 280),
    behind: behind.ringLight(page.width, page.height, 0.5),
    over:
      token('heart', 456, 930, 46, palette.love) +
      token('chatbubble-ellipses', 120, 640, 46, palette.accent) +
      token('heart', 604, 860, 28, palette.pink),
  },
  {
    light: 'violet',
    seed: 4,
    performers: [
      { pose: 'model', light: 'rose', size: 430, x: 180, y: ground - 14 },
      { pose: 'creator', light: 'mint', size: 430, x: 540, y: ground - 14, flip: true },
      { pose: 'singer', size: 470, x: 360, y: ground },
    ],
  },
];

/**
 * `y` is the baseline of the first line, and each further one lies 1.3 sizes lower: a title of
 * size 62 at 228 has its second line at 308.6. The x of 360 is half the page width.
 */
const lines = (text, y, size, font, more) =>
  text
    .split('\n')
    .map(
      (line, i) =>
        `<text x="360" y="${y + i * size * 1.3}" font-size="${size}" font-family="${font}" text-anchor="middle" ${more}>${line}</text>`,
    )
    .join('');

/**
 * `number` counts from 0. No background is drawn, so the scene shows through. With two lines each,
 * title and text have baselines from 228 to 431, inside the `calm` part that `walkthroughScenes`
 * keeps free of stars.
 */
const words = (language, number) => {
  const [title, text] = walkthrough[language][number];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${page.width}" height="${page.height}" fill="#fff">
    ${lines(title, 228, 62, fonts[language], 'font-weight="700"')}${lines(text, 392, 30, fonts[language], 'opacity=".92"')}</svg>`;
};

/** What the five pages say in one language, on clear ground. */
export const walkthroughWords = (language) =>
  Promise.all([...pages.keys()].map((number) => picture(words(language, number)).png().toBuffer()));

export const walkthroughScenes = () =>
  Promise.all(
    pages.map((scene) =>
      picture(stage({ ...page, floor, fans: 62, stars: 40, lamps: 4, calm: [90, 150, 630, 450], ...scene }))
        .flatten()
        .png()
        .toBuffer(),
    ),
  );

/**
 * The scenes are kept in memory and reused for every language. Words and scene are both rendered
 * at page size, so they overlay without an offset. File names count pages from 1, one more than
 * the index.
 */
export const drawWalkthrough = async () => {
  const scenes = await walkthroughScenes();
  for (const language of Object.keys(walkthrough)) {
    for (const [number, input] of (await walkthroughWords(language)).entries()) {
      const drawn = await sharp(scenes[number]).composite([{ input }]).png().toBuffer();
      await save.jpg(`imgs/tutorial_${language}_${number + 1}.jpg`, drawn, 46_000);
    }
  }
};
