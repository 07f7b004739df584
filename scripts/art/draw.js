import { drawFlags } from './flags.js';
import { drawIcons } from './icons.js';

/*
 * Draws every picture and icon that ships with the app into src/assets. Run by hand after a change:
 * `node scripts/art/draw.js`, or with the names of some parts, `node scripts/art/draw.js icons`.
 */
const parts = { icons: drawIcons, flags: drawFlags };

const chosen = process.argv.slice(2);
for (const [name, draw] of Object.entries(parts)) {
  if (chosen.length && !chosen.includes(name)) continue;
  console.log(name);
  await draw();
}
