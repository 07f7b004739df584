import { spawnSync } from 'node:child_process';
import fs from 'node:fs';
import { browser } from './browser.js';
import { bundle, once } from './ready.js';

/** Runs a program of Node that walks through the built app, and answers whether it ended well. */
export const inBrowser = async (...program) => {
  await bundle('service/main.ts', '.cache/service.js');
  // Every service of the run shows the same pictures: they are drawn once.
  once('pictures-drawn', ['service'], () => fs.rmSync('.cache/pictures', { recursive: true, force: true }));
  const env = { ...process.env, CHROMIUM: await browser() };
  return spawnSync(process.execPath, program, { stdio: 'inherit', env }).status === 0;
};
