import type { Browser } from '@playwright/test';
import { openPhone } from '../phone';
import { enterAsGuest } from '../people';
import type { Measurement } from './measurement';
import { droppedFrames, longestTask, memory, slowDown } from './slow-phone';

const runs = 3;
const banner = 'app-banner-stage app-slider img[src*="/media/"]';

/** Someone who has been here before: past the walkthrough, and without the invitation of the day. */
const guest = async (browser: Browser, url: string) => {
  const page = await openPhone(browser, url);
  await enterAsGuest(page);
  // The service draws its pictures when they are first asked for.
  await page.locator(banner).first().waitFor();
  await page.mouse.move(195, 500);
  for (let k = 0; k < 12; k++) {
    await page.mouse.wheel(0, 300);
    await page.waitForTimeout(400);
  }
  const state = await page.context().storageState({ indexedDB: true });
  await page.context().close();
  return state;
};

const visit = async (browser: Browser, url: string, state: Awaited<ReturnType<typeof guest>>) => {
  const page = await openPhone(browser, url, state);
  const slow = await slowDown(page);
  const { received } = slow;
  await page.goto('/', { waitUntil: 'commit' });
  const shown = await page.waitForFunction((picture) => {
    const first = document.querySelector<HTMLImageElement>(picture);
    return first?.complete && first.naturalWidth > 1 && performance.now();
  }, banner);
  const time = Math.round(Number(await shown.jsonValue()));
  const { data, pictures } = received;
  await page.waitForTimeout(4000);
  const result = {
    time, data, pictures, task: await longestTask(slow), frames: await droppedFrames(slow, 2000), memory: await memory(slow),
  };
  await page.context().close();
  return result;
};

const middle = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

/** The way from the app's icon to home, and home under a finger. */
export const home: Measurement = async (browser, url) => {
  const state = await guest(browser, url);
  const visits: Awaited<ReturnType<typeof visit>>[] = [];
  for (let k = 0; k < runs; k++) visits.push(await visit(browser, url, state));
  const of = (name: keyof (typeof visits)[0]) => middle(visits.map((one) => one[name]));
  return [
    ['Home shows its first banner after', of('time'), 'ms'],
    ['  code and data until then, compressed', Math.round(of('data') / 1000), 'kB', 300],
    ['  pictures until then', Math.round(of('pictures') / 1000), 'kB'],
    ['  longest task', of('task'), 'ms', 200],
    ['Frames dropped while home scrolls', of('frames'), '%', 5],
    ['Memory', of('memory'), 'MB'],
  ];
};
