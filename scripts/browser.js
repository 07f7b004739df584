import { spawnSync } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';

// The headless shell starts in half the time.
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

const onPath = () =>
  (process.env.PATH ?? '')
    .split(path.delimiter)
    .flatMap((dir) => names.map((name) => path.join(dir, name)))
    .find((file) => fs.existsSync(file));

const installed = async () => {
  const { chromium } = await import('@playwright/test');
  return [process.env.CHROMIUM, onPath(), chromium.executablePath()].find((file) => file && fs.existsSync(file));
};

const quiet = { stdio: ['ignore', 'ignore', 'inherit'] };
const succeeds = (program, args) => spawnSync(program, args, quiet).status === 0;

const debian = () => process.getuid?.() === 0 && fs.existsSync('/usr/bin/apt-get');
const install = (...packages) =>
  debian() && succeeds('apt-get', ['update', '-qq']) && succeeds('apt-get', ['install', '-y', '-qq', ...packages]);

/** The iPhone's engine, for the journeys that run in it; where it can't be installed they are skipped. */
export const webKit = () => {
  if (!fs.existsSync('/usr/bin/WebKitWebDriver')) install('webkit2gtk-driver', 'xvfb');
};

const fonts = ['fonts-noto-cjk', 'fonts-noto-color-emoji'];

/** A Chromium for the journeys: CHROMIUM names one, else the one on the PATH, else it is installed. */
export const browser = async () => {
  const found = await installed();
  if (found) return found;
  console.log('Installing a browser …');
  const done =
    install('chromium-headless-shell', ...fonts) ||
    install('chromium', ...fonts) ||
    succeeds(process.execPath, ['node_modules/@playwright/test/cli.js', 'install', 'chromium']);
  const now = done && (await installed());
  if (!now) throw new Error('No browser could be installed. Install Chromium, or name one: CHROMIUM=/path/to/chrome');
  return now;
};
