import { drawBrand } from './brand.js';
import { drawFlags } from './flags.js';
import { drawIcons } from './icons.js';
import { drawScenes } from './scenes.js';

/*
 * Draws every picture and icon that ships with the app into src/assets. Run by hand after a change:
 * `node scripts/art/draw.js`, or with the names of some parts, `node scripts/art/draw.js icons`.
 */
const parts = { brand: drawBrand, icons: drawIcons, flags: drawFlags, scenes: drawScenes };

const chosen = process.argv.slice(2);
for (const [name, draw] of Object.entries(parts)) {
  if (chosen.length && !chosen.includes(name)) continue;
  console.log(name);
  await draw();
}
