import type { Browser, Page } from '@playwright/test';
import { enterAs, enterAsGuest } from '../people';
import { openPhone } from '../phone';
import { type Measurement, middle } from './measurement';
import { visitPlain } from './plain';
import { flawedFrames, longestTask, memory, slowDown } from './slow-phone';

const runs = 5;
const scrolled = 2000;
const banner = 'app-banner-stage app-slider img';
/** What stands below the banner. */
const lists = { list: 'app-pages-home .body', row: ':scope > *' };

type State = Awaited<ReturnType<typeof beenHere>>;

/** What the phone keeps of someone who has been here before: past the walkthrough, and without the invitation of the day. */
const beenHere = async (browser: Browser, url: string, enter: (page: Page) => Promise<void>) => {
  const page = await openPhone(browser, url);
  await enter(page);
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

const comeBack = async (browser: Browser, url: string, state: State) => {
  const page = await openPhone(browser, url, state);
  const slow = await slowDown(page);
  return { page, slow, time: await slow.firstSight(`${banner}[src*="/media/"]`) };
};

const visit = async (browser: Browser, url: string, state: State) => {
  const { page, slow, time } = await comeBack(browser, url, state);
  const { data, pictures } = slow.received;
  await page.waitForTimeout(4000);
  const result = {
    time, data, pictures, task: await longestTask(slow), frames: await flawedFrames(slow, scrolled, lists), memory: await memory(slow),
  };
  await page.context().close();
  return result;
};

/** The way from the app's icon to home, and home under a finger. */
export const home: Measurement = async (browser, url, plainUrl) => {
  const guest = await beenHere(browser, url, enterAsGuest);
  const member = await beenHere(browser, url, (page) => enterAs(page, 'maya'));
  const [visits, plain]: [Awaited<ReturnType<typeof visit>>[], Awaited<ReturnType<typeof visitPlain>>[]] = [[], []];
  const members: number[] = [];
  for (let k = 0; k < runs; k++) {
    plain.push(await visitPlain(browser, plainUrl, scrolled));
    visits.push(await visit(browser, url, guest));
    const { page, time } = await comeBack(browser, url, member);
    members.push(time);
    await page.context().close();
  }
  const of = (name: keyof (typeof visits)[0]) => middle(visits.map((one) => one[name]));
  const ofPlain = (name: keyof (typeof plain)[0]) => middle(plain.map((one) => one[name]));
  return [
    { what: 'Home shows its first banner after', value: of('time'), unit: 'ms', plain: ofPlain('time'), aim: { times: 0.65 } },
    { what: '  that of a member', value: middle(members), unit: 'ms', plain: ofPlain('time'), aim: { times: 0.65 } },
    { what: '  code and data until then, compressed', value: Math.round(of('data') / 1000), unit: 'kB', aim: { value: 300 } },
    { what: '  pictures until then', value: Math.round(of('pictures') / 1000), unit: 'kB' },
    { what: '  longest task', value: of('task'), unit: 'ms', plain: ofPlain('task') },
    { what: 'Frames that look wrong while home scrolls', value: of('frames'), unit: '%', aim: { value: 2 } },
    { what: 'Memory', value: of('memory'), unit: 'MB' },
  ];
};
