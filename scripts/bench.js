import { spawn } from 'node:child_process';
import fs from 'node:fs/promises';
import os from 'node:os';
import path from 'node:path';
import { home } from './bench/home.js';
import { openBrowser } from './bench/phone.js';
import { stories } from './bench/stories.js';
import { buildApp, bundle, packages } from './ready.js';

/*
 * npm run bench   how the built app does on a simulated phone: four times slower, 60 ms and 1.1 MB/s away
 *
 * A measurement gets a browser and the app's address, and answers rows of [what, value, unit, aim]. Its `crowd` is the
 * number of stories that it needs.
 */
const measurements = [home, stories];

packages();
buildApp();
const service = await bundle('service/main.ts', '.cache/service.js');

const serve = async (crowd = 0) => {
  const data = await fs.mkdtemp(path.join(os.tmpdir(), 'zelvoria-'));
  const options = ['--port', '0', '--data', data, '--site', 'www', '--crowd', `${crowd}`];
  const running = spawn(process.execPath, [service, ...options], { stdio: ['ignore', 'ignore', 'inherit', 'ipc'] });
  const port = await new Promise((resolve, reject) => running.once('message', resolve).once('exit', reject));
  const stop = async () => {
    running.kill();
    await fs.rm(data, { recursive: true, force: true });
  };
  return { url: `http://localhost:${port}`, stop };
};

const line = ([what, value, unit, aim]) => {
  const aims = aim === undefined ? '' : `${value <= aim ? '✓' : '✗'} aim ${aim}`;
  return `${what.padEnd(44)}${value.toLocaleString('en').padStart(8)} ${unit.padEnd(6)}${aims}`;
};

const browser = await openBrowser();
for (const measure of measurements) {
  const { url, stop } = await serve(measure.crowd);
  try {
    console.log((await measure(browser, url)).map(line).join('\n'));
  } finally {
    await stop();
  }
}
await browser.close();
