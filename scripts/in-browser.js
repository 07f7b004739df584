import { spawnSync } from 'node:child_process';
import path from 'node:path';
import { browser } from './browser.js';
import { bundle } from './ready.js';

/** Runs a program that uses the built app, and answers whether it ended well. */
export const inBrowser = async (program) => {
  await bundle('service/main.ts', '.cache/service.js');
  const file = await bundle(program, `.cache/${path.basename(path.dirname(program))}.js`);
  const env = { ...process.env, CHROMIUM: await browser() };
  return spawnSync(process.execPath, ['--enable-source-maps', file], { stdio: 'inherit', env }).status === 0;
};
