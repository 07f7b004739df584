import { inBrowser } from './in-browser.js';
import { buildApp, buildPlain, bundle, packages } from './ready.js';

/*
 * npm run bench   how the built app does on a simulated phone, four times slower, 60 ms and 1.1 MB/s away, beside a plain
 *                 list app; it fails when an aim is missed
 * npm run bench -- viewer   a part of it: home, stories, viewer, fans, profile or talks
 */
await packages();
await buildApp();
await buildPlain();
process.exit((await inBrowser('--enable-source-maps', await bundle('e2e/bench/run.ts', '.cache/bench.js'), ...process.argv.slice(2))) ? 0 : 1);
