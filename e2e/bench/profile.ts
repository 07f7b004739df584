import type { Page } from '@playwright/test';
import { idOf, type Person } from '../../service/people/demo/cast';
import { commands } from '@app/core/api/commands';
import { enterAs, openLink, signIn } from '../people';
import { openPhone } from '../phone';
import { type Measurement, middle } from './measurement';
import { slowDown } from './slow-phone';

const runs = 7;
const stories = 2000;
/** What so many stories may take longer, in milliseconds. */
const more = 300;

const talkative = 'haneul';

/** Somebody tells a lot, from a phone of their own. */
const tell = async (page: Page) => {
  const headers = { Authorization: `Bearer ${(await signIn(page, talkative)).session}` };
  const story = { acctid: idOf(talkative), photo: '', hashtag: '', hidden: 1, genre: '' };
  for (let k = 0; k < stories; k++) {
    const data = { cmd: commands.send_post_create.cmd, data: { ...story, content: `Day ${k + 1} of my dance diary` } };
    await page.request.post('/service/api', { data, headers });
  }
};

/** How long a visitor waits for the first story of a profile, in milliseconds. */
const wait = async (page: Page, name: Person) => {
  await page.waitForTimeout(1000);
  const begun = Date.now();
  await openLink(page, `profileusr,${idOf(name)}`);
  await page.locator('app-profile-usr app-story-list app-story-card').first().waitFor();
  const time = Date.now() - begun;
  await page.locator('app-profile-usr').getByRole('button', { name: 'Close' }).click();
  await page.locator('app-profile-usr').waitFor({ state: 'detached' });
  return time;
};

/** The profile of somebody who has told two thousand stories opens like that of somebody with a few. */
export const profile: Measurement = async (browser, url) => {
  const page = await openPhone(browser, url);
  await slowDown(page);
  await enterAs(page, 'seoah');
  await tell(page);
  const [few, many]: number[][] = [[], []];
  // In turns, so that a busy machine slows both.
  for (let k = 0; k < runs; k++) {
    few.push(await wait(page, 'yuki'));
    many.push(await wait(page, talkative));
  }
  await page.context().close();
  return [
    { what: 'A profile with a few stories shows after', value: middle(few), unit: 'ms' },
    { what: '  with 2,000', value: middle(many), unit: 'ms', aim: { value: middle(few) + more } },
  ];
};
