import { bundle, run } from './ready.js';

/* Makes the demo community's videos anew: `node scripts/film.js`, or only some: `node scripts/film.js haneul maya`. */
const film = await bundle('service/media/clips/film.ts', '.cache/film.js');
run(process.execPath, [film, ...process.argv.slice(2)]);
