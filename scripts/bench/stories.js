import { droppedFrames, enterAsGuest, longestTask, memory, openContext, openSlowPage } from './phone.js';

/** Reads on until the list is over, and answers how many stories stand in it. */
const readToTheEnd = async (page) => {
  const cards = page.locator('app-commu app-story-card');
  for (let still = 0, count = 0; still < 8; await page.waitForTimeout(250)) {
    await page.locator('app-commu ion-content').evaluate((content) => content.scrollToBottom(0));
    const now = await cards.count();
    still = now === count ? still + 1 : 0;
    count = now;
  }
  return cards.count();
};

/** The newest of a thousand stories under a finger, from the first to the last that the list shows. */
export const stories = async (browser, url) => {
  const context = await openContext(browser);
  const { page, phone } = await openSlowPage(context);
  await enterAsGuest(page, url);
  await page.getByRole('tab', { name: 'Story' }).click();
  await page.getByRole('tab', { name: 'Latest' }).click();
  await page.locator('app-story-card').first().waitFor();
  await page.waitForTimeout(3000);
  await page.evaluate(() => (window.tasks = []));

  const first = await droppedFrames(page, phone, 15_000);
  const begun = await memory(phone);
  const count = await readToTheEnd(page);
  const full = await memory(phone);
  const last = await droppedFrames(page, phone, -15_000);
  const result = [
    ['Frames dropped while new stories come', first, '%', 5],
    [`  while ${count} stories stand in the list`, last, '%', 5],
    ['  longest task', await longestTask(page), 'ms', 200],
    ['Memory after the first stories', begun, 'MB'],
    [`  after ${count}`, full, 'MB', begun + 20],
  ];
  await context.close();
  return result;
};

stories.crowd = 1000;
