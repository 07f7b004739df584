import type { Browser } from '@playwright/test';
import { openPhone } from '../phone';
import { droppedFrames, longestTask, slowDown } from './slow-phone';

/** The plain list app on the same phone: what its start takes, and its list under a finger. */
export const visitPlain = async (browser: Browser, url: string, pixels: number) => {
  const page = await openPhone(browser, url);
  const slow = await slowDown(page);
  const time = await slow.firstSight('ion-thumbnail img');
  await page.waitForTimeout(2000);
  const result = { time, task: await longestTask(slow), frames: await droppedFrames(slow, pixels) };
  await page.context().close();
  return result;
};
