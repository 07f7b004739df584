import { droppedFrames, enterAsGuest, longestTask, memory, openContext, openSlowPage } from './phone.js';

const runs = 3;
const banner = 'app-banner-stage app-slider img[src*="/media/"]';

/** Someone who has been here before: past the walkthrough, and without the invitation of the day. */
const guest = async (browser, url) => {
  const context = await openContext(browser);
  const page = await context.newPage();
  await enterAsGuest(page, url);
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

const visit = async (browser, url, state) => {
  const context = await openContext(browser, state);
  const { page, phone, received } = await openSlowPage(context);
  await page.goto(url, { waitUntil: 'commit' });
  const shown = await page.waitForFunction((picture) => {
    const first = document.querySelector(picture);
    return first?.complete && first.naturalWidth > 1 && performance.now();
  }, banner);
  const time = Math.round(await shown.jsonValue());
  const { data, pictures } = { ...received };
  await page.waitForTimeout(4000);
  const result = {
    time, data, pictures, task: await longestTask(page), frames: await droppedFrames(page, phone, 2000), memory: await memory(phone),
  };
  await context.close();
  return result;
};

const middle = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

/** The way from the app's icon to home, and home under a finger. */
export const home = async (browser, url) => {
  const state = await guest(browser, url);
  const visits = [];
  for (let k = 0; k < runs; k++) visits.push(await visit(browser, url, state));
  const of = (name) => middle(visits.map((one) => one[name]));
  return [
    ['Home shows its first banner after', of('time'), 'ms'],
    ['  code and data until then, compressed', Math.round(of('data') / 1000), 'kB', 300],
    ['  pictures until then', Math.round(of('pictures') / 1000), 'kB'],
    ['  longest task', of('task'), 'ms', 200],
    ['Frames dropped while home scrolls', of('frames'), '%', 5],
    ['Memory', of('memory'), 'MB'],
  ];
};
