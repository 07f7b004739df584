import { spawnSync } from 'node:child_process';
import fs from 'node:fs';
import { browser } from './browser.js';
import { bundle, once } from './ready.js';

/** What a program that walks through the built app finds in its environment. */
export const forBrowser = async () => {
  await bundle('service/main.ts', '.cache/service.js');
  // Every service of the run shows the same pictures: they are drawn once.
  await once('pictures-drawn', ['service'], () => fs.rmSync('.cache/pictures', { recursive: true, force: true }));
  return { ...process.env, CHROMIUM: await browser() };
};

/** Runs such a program of Node, and answers whether it ended well. */
export const inBrowser = async (...program) =>
  spawnSync(process.execPath, program, { stdio: 'inherit', env: await forBrowser() }).status === 0;
