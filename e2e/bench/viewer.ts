import type { Page } from '@playwright/test';
import { swipeBack, swipeOn } from '../finger';
import { enterAsGuest, openChallenge } from '../people';
import { openPhone } from '../phone';
import { type Measurement, middle } from './measurement';
import { visitPlain } from './plain';
import { droppedFramesWhile, memory, slowDown, type SlowPhone } from './slow-phone';

const opened = 5;
const timed = 20;
const counted = 50;
const many = 200;
/** After so many entries the finger turns back. */
const turning = 40;
const scrolled = 5000;

declare global {
  interface Window {
    /** Milliseconds from a finger's leaving the screen until something was there. */
    waited: Promise<number>;
  }
}

/** From the next time that a finger leaves the screen: until something like this shows, and moves if it is a video. */
const listen = (page: Page, selector: string) =>
  page.evaluate((selector) => {
    window.waited = new Promise((resolve) => {
      const released = ({ timeStamp }: Event) => {
        const before = new Map<Element, number>();
        const moves = (element: Element) => {
          if (element instanceof HTMLImageElement) return element.complete && element.naturalWidth > 1;
          const { currentTime, paused } = element as HTMLVideoElement;
          const known = before.get(element) ?? currentTime;
          before.set(element, known);
          return !paused && currentTime > known;
        };
        const look = (now: number) => {
          const element = document.querySelector(selector);
          if (element && moves(element)) resolve(now - timeStamp);
          else requestAnimationFrame(look);
        };
        requestAnimationFrame(look);
      };
      document.addEventListener('touchend', released, { capture: true, once: true });
    });
  }, selector);

const waited = (page: Page) => page.evaluate(() => window.waited);

/** Home's cards, whose pictures are there, and back again. */
const openCards = async (page: Page) => {
  const times = [];
  for (let k = 0; k < opened; k++) {
    await listen(page, 'app-slide:not([inert]) > img');
    await page.locator('app-entry-cards').first().getByRole('button').nth(k).tap();
    times.push(await waited(page));
    await page.waitForTimeout(500);
    await page.locator('app-viewer-header').getByRole('button', { name: 'Close' }).tap();
    await page.locator('app-pages-chall').waitFor({ state: 'detached' });
  }
  return middle(times);
};

/** From one number of swipes to another. */
const swipe = async (page: Page, from: number, to: number, pause: number) => {
  for (let k = from; k < to; k++) {
    await (Math.floor(k / turning) % 2 ? swipeBack : swipeOn)(page);
    await page.waitForTimeout(pause);
  }
};

const nextVideos = async (page: Page) => {
  const times = [];
  for (let k = 0; k < timed; k++) {
    await page.waitForTimeout(800);
    await listen(page, 'app-slide:not([inert]) video');
    await swipeOn(page);
    times.push(await waited(page));
  }
  return middle(times);
};

/** The entries of a challenge under a finger: all of them are videos. */
const openVideos = async ({ page }: SlowPhone) => {
  await openChallenge(page, 1);
  await page.waitForTimeout(2000);
};

export const viewer: Measurement = async (browser, url, plainUrl) => {
  const { frames: plain } = await visitPlain(browser, plainUrl, scrolled);
  const page = await openPhone(browser, url);
  await enterAsGuest(page);
  await page.locator('app-entry-cards img').first().waitFor();
  await page.waitForTimeout(5000);
  const slow = await slowDown(page);
  const opens = await openCards(page);
  await openVideos(slow);
  const moves = await nextVideos(page);
  const begun = await memory(slow);
  const frames = await droppedFramesWhile(slow, () => swipe(page, timed, timed + counted, 200));
  await swipe(page, timed + counted, many, 0);
  const full = await memory(slow);
  await page.context().close();
  return [
    { what: 'An entry shows after the tap on its card', value: Math.round(opens), unit: 'ms' },
    { what: 'The next video moves after the finger left', value: Math.round(moves), unit: 'ms', aim: { value: 150 } },
    { what: `Frames dropped over ${counted} swipes`, value: frames, unit: '%', plain, aim: { above: 5 } },
    { what: `Memory after ${timed} swipes`, value: begun, unit: 'MB' },
    { what: `  after ${many}`, value: full, unit: 'MB', aim: { value: Math.round((begun * 4) / 3) } },
  ];
};
