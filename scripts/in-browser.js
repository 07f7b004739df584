import { spawnSync } from 'node:child_process';
import { browser } from './browser.js';
import { bundle } from './ready.js';

/** Runs a program of Node that walks through the built app, and answers whether it ended well. */
export const inBrowser = async (...program) => {
  await bundle('service/main.ts', '.cache/service.js');
  const env = { ...process.env, CHROMIUM: await browser() };
  return spawnSync(process.execPath, program, { stdio: 'inherit', env }).status === 0;
};
