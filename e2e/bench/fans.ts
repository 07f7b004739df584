import type { Browser } from '@playwright/test';
import { reply } from '../commands';
import { enterAs } from '../people';
import { openPhone } from '../phone';
import { type Measurement, middle } from './measurement';
import { slowDown } from './slow-phone';

const runs = 5;
/** What ten thousand may take longer than ten, in milliseconds. */
const more = 500;

/** How long somebody with so many fans waits for the first of them, in milliseconds. */
const wait = async (browser: Browser, url: string, many: number) => {
  const page = await openPhone(browser, url);
  await slowDown(page);
  const fans = Array.from({ length: many }, (_, k) => [k + 1, `fan_${k + 1}`, '', '0', '2026-12-01 12:00:00']);
  await reply(page, 'send_usr_scrap_list_myfan', fans);
  await enterAs(page, 'haneul');
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('tab', { name: 'My Star' }).click();
  const times: number[] = [];
  for (let k = 0; k < runs; k++) {
    await page.waitForTimeout(1000);
    const begun = Date.now();
    await page.getByRole('button', { name: 'My fans' }).click();
    await page.locator('app-myfan-list p').first().waitFor();
    times.push(Date.now() - begun);
    await page.locator('app-myfan-list').getByRole('button', { name: 'Close' }).click();
    await page.locator('app-myfan-list').waitFor({ state: 'detached' });
  }
  await page.context().close();
  return middle(times);
};

/** A list of ten thousand people opens like one of ten. */
export const fans: Measurement = async (browser, url) => {
  const [few, many] = [await wait(browser, url, 10), await wait(browser, url, 10_000)];
  return [
    { what: '10 fans show after', value: few, unit: 'ms' },
    { what: '10,000 fans show after', value: many, unit: 'ms', aim: { value: few + more } },
  ];
};
