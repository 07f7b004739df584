import type { Page } from '@playwright/test';
import { heard, loseReply, meanwhile } from './commands';
import { expect, journey } from './journey';
import { enterAs, enterAsGuest } from './people';
import { idOf } from '../service/people/demo/cast';

const yuki = idOf('yuki');

/** Yuki has given her picks long ago; with a check-in and a comment she has reached the first level. */
const reachLevel = async (page: Page) => {
  await meanwhile(page, 'send_check_attendance', yuki, 0);
  const said = { idx: 1, acctid: yuki, nicknm: 'yuki', comment: 'Page fifty!', toidx: 0, toacctid: 0 };
  await meanwhile(page, 'send_magazine_comment_create', said);
};

const phone = (page: Page, does: 'pause' | 'resume') => page.evaluate((does) => window.phone![does](), does);

journey('a reward is asked for once an ad has been seen: not behind someone who has left the app, nor twice', async ({ page }) => {
  await reachLevel(page);
  await enterAs(page, 'yuki');
  await page.getByText('Complete missions and earn rewards!').click();
  const missions = page.locator('app-mission-list');
  await expect(missions.locator('article').filter({ hasText: 'Attendance (2)' })).toContainText('33%');
  const level = missions.locator('ion-footer > *').first();
  await level.click();

  const [sheet, ad] = [page.locator('app-artist-sheet'), page.locator('app-ad-overlay [role=dialog]')];
  const confirm = sheet.getByRole('button', { name: 'Complete the support' });
  await confirm.click();
  await page.getByText('once you select an artist').waitFor();
  await sheet.getByRole('button', { name: 'SERIN' }).click();

  await page.clock.install();
  const sent = heard(page);
  const watch = async () => {
    await confirm.click();
    await ad.waitFor();
  };
  await watch();
  await page.clock.runFor(9000);
  await phone(page, 'pause');
  await page.clock.runFor(60_000);
  await phone(page, 'resume');
  await expect(ad).toHaveCount(0);
  expect(sent).not.toContain('send_instant_mission_reward');

  // The choice is still there. This time the reply gets lost: whoever tries again sees no second ad.
  const found = await loseReply(page, 'send_instant_mission_reward');
  await watch();
  await page.clock.runFor(17_000);
  await expect(ad).toHaveCount(0);
  await expect.poll(() => sent.filter((name) => name === 'send_instant_mission_reward')).toHaveLength(1);
  await page.clock.runFor(3000);
  await found();
  await confirm.click();
  await page.clock.runFor(2000);
  await expect(level).toContainText('Support completed');
  expect(sent.filter((name) => name === 'send_instant_mission_reward')).toHaveLength(1);
  await expect(sheet).toHaveCount(0);
});

journey('guests see the missions, and what they would need', async ({ page }) => {
  await enterAsGuest(page);
  await page.getByText('Complete missions and earn rewards!').click();
  const missions = page.locator('app-mission-list');
  await expect(missions.locator('article')).toHaveCount(5);
  await expect(missions.locator('ion-footer')).toHaveText('Log in required');
});
