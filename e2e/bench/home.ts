import type { Browser } from 'playwright-core';
import { openPhone } from '../journey';
import { enterAsGuest } from '../people';
import type { Measurement } from './measurement';
import { droppedFrames, longestTask, memory, slowDown } from './slow-phone';

const runs = 3;
const banner = 'app-banner-stage app-slider img[src*="/media/"]';

/** Someone who has been here before: past the walkthrough, and without the invitation of the day. */
const guest = async (browser: Browser, url: string) => {
  const phone = await openPhone(browser, url);
  const { page, context } = phone;
  await enterAsGuest(phone);
  // The service draws its pictures when they are first asked for.
  await page.locator(banner).first().waitFor();
  await page.mouse.move(195, 500);
  for (let k = 0; k < 12; k++) {
    await page.mouse.wheel(0, 300);
    await page.waitForTimeout(400);
  }
  const state = await context.storageState({ indexedDB: true });
  await context.close();
  return state;
};

const visit = async (browser: Browser, url: string, state: Awaited<ReturnType<typeof guest>>) => {
  const phone = await openPhone(browser, url, 'en-US', state);
  const slow = await slowDown(phone);
  const { page, received } = slow;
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
  await phone.context.close();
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
