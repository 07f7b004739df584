import { picture, save } from './save.js';
import { behind } from './scenes.js';
import { stage } from './stage.js';

const [width, height] = [750, 380];

/** The pictures over guides; what they say is text. Drawn for twice their width: one of them fills half a screen. */
const scenes = {
  talent: {
    light: 'mint',
    seed: 9,
    performers: [{ pose: 'creator', x: 300, y: 340, size: 300 }],
    behind: behind.ringLight(width, height),
  },
  pieces: {
    light: 'gold',
    seed: 6,
    performers: [{ pose: 'singer', x: 375, y: 344, size: 290, light: 'violet' }],
    stars: 60,
  },
};

export const drawGuides = async () => {
  for (const [name, scene] of Object.entries(scenes)) {
    const drawn = picture(stage({ width, height, floor: 0.88, ...scene }), 2 * width);
    await save.jpg(`imgs/guide_${name}.jpg`, await drawn.flatten().png().toBuffer());
  }
};
