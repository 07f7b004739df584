import { spawnSync } from 'node:child_process';
import { once } from 'node:events';
import fs from 'node:fs';
import { webKit } from './browser.js';
import { besideEmulators } from './emulators.js';
import { forBrowser, inBrowser } from './in-browser.js';
import { buildApp, buildForEmulators, ng, packages, tool } from './ready.js';

/*
 * npm test                           every check, in the order in which they find faults fastest
 * npm test -- types lint             some of them
 * npm test -- journeys search vote   the journeys with one of these words in their names or their files' names
 */
await packages();

const bin = (name, ...args) => () =>
  spawnSync(tool(name), args, { stdio: 'inherit', shell: process.platform === 'win32' }).status === 0;

const checks = {
  types: () => bin('ngc', '-p', 'tsconfig.app.json', '--noEmit')() && bin('tsc', '-p', 'tsconfig.service.json')(),
  lint: bin('eslint', '.', '--max-warnings', '0'),
  units: async () => (await once(ng('test', '--watch=false'), 'close'))[0] === 0,
  service: bin('vitest', 'run'),
  hosted: async () => {
    await buildForEmulators();
    const programs = [['vitest', 'run', '--config', 'firebase/vitest.config.ts'], ['playwright', 'test', '--config', 'firebase/playwright.config.ts']];
    const passed = await besideEmulators(programs, await forBrowser());
    if (passed === undefined) console.log("Skipped: it needs Java, and Google's command line (gcloud) with its Firestore emulator.");
    return passed;
  },
  build: async () => {
    await buildApp();
    return true;
  },
  journeys: async () => {
    await buildApp();
    webKit();
    return inBrowser('node_modules/@playwright/test/cli.js', 'test', ...(words.length ? ['--grep', words.join('|')] : []));
  },
};

/** A race that fails now and then passes by its other tries, and is worth a look all the same. */
const secondTries = '.cache/second-tries';
fs.rmSync(secondTries, { force: true });

const chosen = process.argv.slice(2).filter((word) => word in checks);
const words = process.argv.slice(2).filter((word) => !(word in checks));
if (words.length && !chosen.includes('journeys')) {
  console.error(`No check is called "${words.join(' ')}". There are ${Object.keys(checks).join(', ')}.`);
  process.exit(1);
}
const wanted = chosen.length ? chosen : Object.keys(checks);
const results = [];
for (const name of wanted) {
  console.log(`\n── ${name}`);
  results.push({ name, passed: await checks[name]() });
}
const again = fs.existsSync(secondTries) && fs.readFileSync(secondTries, 'utf8');
if (again) console.log(`\nPassed only when tried again:\n${again}`);
const those = (result) => results.filter(({ passed }) => passed === result);
const [passed, failed, skipped] = [true, false, undefined].map(those);
if (failed.length) console.log(`\nFailed: ${failed.map(({ name }) => name).join(', ')}`);
console.log(`\n${passed.length} passed, ${failed.length} failed${skipped.length ? `, ${skipped.length} skipped` : ''}`);
process.exit(failed.length ? 1 : 0);
