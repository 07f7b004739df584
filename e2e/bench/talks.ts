import type { Browser, Page } from '@playwright/test';
import type { Person } from '../../service/people/demo/cast';
import { enterAs } from '../people';
import { openPhone } from '../phone';
import { openTalks, pairOf, sayMany, tapMessage, write } from '../talks';
import { farFrom } from './far';
import { type Measurement, middle } from './measurement';
import { flawedFrames, slowDown } from './slow-phone';

const runs = 7;
const said = 15;
const network = 60;
const [few, many] = [20, 1000];
/** What so many messages may take longer than a few, in milliseconds. */
const more = 100;
const scrolled = 15_000;

declare global {
  interface Window {
    /** When something was tapped, and when a text was seen. */
    tapped: number;
    seen: Promise<number>;
  }
}

const enter = async (browser: Browser, url: string, name: Person) => {
  const page = await openPhone(browser, url);
  const tools = await page.context().newCDPSession(page);
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await enterAs(page, name);
  return page;
};

const noteTaps = (page: Page) => page.evaluate(() => addEventListener('click', () => (window.tapped = Date.now()), { capture: true }));

/** From the next frame on, until a message says this. */
const lookFor = (page: Page, text: string) =>
  page.evaluate((text) => {
    window.seen = new Promise((resolve) => {
      const look = () => {
        const bubbles = [...document.querySelectorAll('app-message .bubble')];
        if (bubbles.some((one) => one.textContent?.trim() === text)) resolve(Date.now());
        else requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
    });
  }, text);

const since = async (tapped: Page, seen: Page) => (await seen.evaluate(() => window.seen)) - (await tapped.evaluate(() => window.tapped));

/** From "send" on one phone until the other one shows it. */
const arrival = async (browser: Browser, url: string) => {
  const [maya, lab] = [await enter(browser, url, 'maya'), await enter(browser, url, 'voicelab')];
  for (const phone of [maya, lab]) {
    await tapMessage(phone, pairOf('maya', 'voicelab'));
    await phone.locator('app-message').first().waitFor();
  }
  await noteTaps(maya);
  const times = [];
  for (let k = 0; k < said; k++) {
    await maya.waitForTimeout(500);
    await lookFor(lab, `Note ${k}`);
    await write(maya, `Note ${k}`);
    times.push(await since(maya, lab));
  }
  await Promise.all([maya, lab].map((phone) => phone.context().close()));
  return middle(times);
};

/** The talk of so many messages, in the list. */
const talkOf = (page: Page, count: number) =>
  page.locator('app-talk-row').filter({ hasText: `Message ${count}` }).getByRole('button');

/** From the tap on a talk in the list until its newest message shows. */
const opening = async (page: Page, count: number) => {
  await page.waitForTimeout(700);
  await lookFor(page, `Message ${count}`);
  await talkOf(page, count).click();
  const time = await since(page, page);
  await page.locator('app-chat').getByRole('button', { name: 'Close' }).click();
  await page.locator('app-chat').waitFor({ state: 'detached' });
  return time;
};

/** Messages come at once, and a long talk is as quick as a short one. */
export const talks: Measurement = async (browser, url) => {
  const far = await farFrom(url, network);
  const arrives = await arrival(browser, far.url);

  const page = await enter(browser, far.url, 'camille');
  await sayMany(page, 'fireflies', 'camille', few);
  await sayMany(page, 'kumo', 'camille', many);
  await openTalks(page);
  await noteTaps(page);
  const [short, long]: number[][] = [[], []];
  for (let k = 0; k < runs; k++) {
    short.push(await opening(page, few));
    long.push(await opening(page, many));
  }

  await talkOf(page, many).click();
  await page.waitForTimeout(2000);
  const flawed = await flawedFrames(await slowDown(page), -scrolled, { list: 'virtua-virtualizer', row: 'app-message' });
  await page.context().close();
  far.close();
  return [
    { what: 'A message shows on the other phone after', value: arrives, unit: 'ms', aim: { value: 300 } },
    { what: `A talk of ${few} messages shows after`, value: middle(short), unit: 'ms' },
    { what: `  of ${many.toLocaleString('en')}`, value: middle(long), unit: 'ms', aim: { value: middle(short) + more } },
    { what: 'Frames that look wrong while it scrolls', value: flawed, unit: '%', aim: { value: 2 } },
  ];
};
