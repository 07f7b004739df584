import type { Page } from '@playwright/test';
import { openPhone } from '../phone';
import { enterAsGuest } from '../people';
import type { Measurement } from './measurement';
import { droppedFrames, longestTask, memory, slowDown } from './slow-phone';

/** Reads on until the list is over, and answers how many stories stand in it. */
const readToTheEnd = async (page: Page) => {
  const cards = page.locator('app-commu app-story-card');
  for (let still = 0, count = 0; still < 8; await page.waitForTimeout(250)) {
    await page.locator('app-commu ion-content').evaluate((content: HTMLIonContentElement) => content.scrollToBottom(0));
    const now = await cards.count();
    still = now === count ? still + 1 : 0;
    count = now;
  }
  return cards.count();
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

  const first = await droppedFrames(slow, 15_000);
  const begun = await memory(slow);
  const count = await readToTheEnd(page);
  const full = await memory(slow);
  const last = await droppedFrames(slow, -15_000);
  const task = await longestTask(slow);
  await page.context().close();
  return [
    ['Frames dropped while new stories come', first, '%', 5],
    [`  while ${count} stories stand in the list`, last, '%', 5],
    ['  longest task', task, 'ms', 200],
    ['Memory after the first stories', begun, 'MB'],
    [`  after ${count}`, full, 'MB', begun + 20],
  ];
};

stories.crowd = 1000;
