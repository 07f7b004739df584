import { inBrowser } from './in-browser.js';
import { buildApp, packages } from './ready.js';

/* npm run bench   how the built app does on a simulated phone: four times slower, 60 ms and 1.1 MB/s away */
packages();
buildApp();
process.exit((await inBrowser('e2e/bench/run.ts')) ? 0 : 1);
