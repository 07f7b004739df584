import { inBrowser } from './in-browser.js';
import { buildApp, bundle, packages } from './ready.js';

/* npm run bench   how the built app does on a simulated phone: four times slower, 60 ms and 1.1 MB/s away */
packages();
buildApp();
process.exit((await inBrowser('--enable-source-maps', await bundle('e2e/bench/run.ts', '.cache/bench.js'))) ? 0 : 1);
