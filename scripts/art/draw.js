import { drawBrand } from './brand.js';
import { drawEvents } from './events.js';
import { drawFilms } from './film.js';
import { drawFlags } from './flags.js';
import { drawGuides } from './guides.js';
import { drawIcons } from './icons.js';
import { drawScenes } from './scenes.js';
import { drawWalkthrough } from './walkthrough.js';

/*
 * Draws every picture and icon that ships with the app into src/assets. Run by hand after a change:
 * `node scripts/art/draw.js`, or with the names of some parts, `node scripts/art/draw.js icons`.
 */
const parts = {
  brand: drawBrand,
  icons: drawIcons,
  flags: drawFlags,
  scenes: drawScenes,
  walkthrough: drawWalkthrough,
  guides: drawGuides,
  events: drawEvents,
  films: drawFilms,
};

const chosen = process.argv.slice(2);
const unknown = chosen.filter((name) => !(name in parts));
if (unknown.length) {
  console.error(`No part is called "${unknown.join(' ')}". There are ${Object.keys(parts).join(', ')}.`);
  process.exit(1);
}
for (const [name, draw] of Object.entries(parts)) {
  if (chosen.length && !chosen.includes(name)) continue;
  console.log(name);
  await draw();
}
