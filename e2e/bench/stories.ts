import type { Page } from '@playwright/test';
import { enterAsGuest } from '../people';
import { openPhone } from '../phone';
import type { Measurement } from './measurement';
import { flawedFrames, longestTask, memory, slowDown } from './slow-phone';

const scrolled = 15_000;
const cards = { list: 'app-commu app-story-list', row: 'app-story-card' };

/** Reads on until the list grows no more. */
const readToTheEnd = async (page: Page) => {
  const read = () =>
    page.locator('app-commu ion-content').evaluate(async (content: HTMLIonContentElement) => {
      await content.scrollToBottom(0);
      return (await content.getScrollElement()).scrollHeight;
    });
  for (let still = 0, height = 0; still < 8; await page.waitForTimeout(250)) {
    const now = await read();
    still = now === height ? still + 1 : 0;
    height = now;
  }
};

/** The newest of a thousand stories under a finger, from the first to the last that the list shows. */
export const stories: Measurement = async (browser, url) => {
  const page = await openPhone(browser, url);
  const slow = await slowDown(page);
  await enterAsGuest(page);
  await page.getByRole('tab', { name: 'Story' }).click();
  await page.getByRole('tab', { name: 'Latest' }).click();
  await page.locator('app-story-card').first().waitFor();
  await page.waitForTimeout(3000);
  await page.evaluate(() => (window.tasks = []));

  const first = await flawedFrames(slow, scrolled, cards);
  const begun = await memory(slow);
  await readToTheEnd(page);
  const full = await memory(slow);
  const last = await flawedFrames(slow, -scrolled, cards);
  const task = await longestTask(slow);
  await page.context().close();
  return [
    { what: 'Frames that look wrong while new stories come', value: first, unit: '%', aim: { value: 2 } },
    { what: '  at the end of a full list', value: last, unit: '%', aim: { value: 2 } },
    { what: '  longest task', value: task, unit: 'ms' },
    { what: 'Memory after the first stories', value: begun, unit: 'MB' },
    { what: '  after the last', value: full, unit: 'MB', aim: { value: begun + 20 } },
  ];
};

stories.crowd = 1000;
