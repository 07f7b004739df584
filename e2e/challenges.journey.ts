import type { Page } from '@playwright/test';
import { seoul } from '../service/base/seoul';
import { drop, heard, meanwhile, onCommand } from './commands';
import { tryAgain } from './finger';
import { expect, journey } from './journey';
import { enterAs, enterAsGuest } from './people';
import { challengeId } from '../service/challenges/demo/compete';
import { idOf } from '../service/people/demo/cast';

const openTab = async (page: Page) => {
  await page.getByRole('tab', { name: 'Challenge' }).click();
  await page.waitForURL('**/tab/chall');
};

/** Scrolls down until a challenge has come near. */
const find = async (page: Page, challenge: string) => {
  const cards = page.locator('app-challenge-card');
  const card = cards.filter({ hasText: challenge });
  await cards.first().waitFor();
  await page.mouse.move(200, 500);
  while (!(await card.count())) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(200);
  }
  return card;
};

const open = async (page: Page, challenge: string) => {
  await openTab(page);
  await (await find(page, challenge)).click();
};

const back = (page: Page) => page.getByRole('button', { name: 'Close' }).last().click();

journey('a guest gets into challenges by banners and cards, and is asked to sign in to join', async ({ page }) => {
  const restore = await drop(page, 'send_clg_banner_list');
  await enterAsGuest(page);
  await openTab(page);
  const again = page.locator('app-chall').getByRole('button', { name: 'Retry' });
  await again.waitFor();
  await restore();
  await tryAgain(again);

  await page.getByRole('button', { name: '1 / 3' }).click();
  await page.waitForURL('**/chall/inf');
  await page.getByRole('button', { name: /Join/ }).click();
  await page.getByText('Log in required').waitFor();
  await page.getByRole('button', { name: 'CANCEL' }).click();
  await back(page);

  await (await find(page, 'My Street, My Stage')).click();
  await page.waitForURL('**/chall');
});

journey('a survival challenge turns from uploading to voting while somebody watches its countdown', async ({ page }) => {
  await enterAs(page, 'maya');
  let asked = 0;
  let soon = '';
  await onCommand(page, 'send_challenge_info', async (route) => {
    const reply = await (await route.fetch()).json();
    reply.data.tstate = ++asked;
    reply.data.tournament.uploaddate = soon ||= seoul(new Date(Date.now() + 5000));
    await route.fulfill({ json: reply });
  });
  await open(page, 'Survival: The Last Verse');
  await page.getByText('Entry & preliminaries open').last().waitFor();
  await page.getByText('Round 1 - Voting open').last().waitFor();
  await page.getByRole('button', { name: 'Vote now' }).click();
  await page.waitForURL('**/chall');
  await page.locator('app-pages-chall time').waitFor();
  expect(asked).toBeLessThanOrEqual(3);
  await page.goBack();
  await page.goBack();
  // The tab has learned it too.
  await (await find(page, 'The Last Verse')).getByText('Round 1 - Voting open').waitFor();
});

journey('the entries of a challenger and of a dropout open from the lists of a survival challenge', async ({ page }) => {
  await enterAs(page, 'maya');
  await open(page, 'Survival: Step by Step');
  await page.getByText('Survivors of This Round (10)').click();
  const challengers = page.locator('app-chall-usrlist');
  await challengers.getByRole('tab', { name: 'Round 1' }).click();
  await challengers.getByText('Round 1 (14)').waitFor();
  const commands = heard(page);
  await challengers.getByRole('tab', { name: 'Round 2' }).click();
  await challengers.getByText('Round 2 (10)').waitFor();
  await challengers.getByText('View mission').first().click();
  await page.waitForURL('**/chall');
  expect(commands).not.toContain('send_tournament_usr_list');
  await page.goBack();
  await back(page);

  await page.getByRole('button', { name: 'See Current Ranking' }).click();
  await page.getByRole('tab', { name: 'Dropouts' }).click();
  await page.getByText('Final Ranking : 11').click();
  await page.waitForURL('**/chall3');
  await page.goBack();
  await page.getByRole('tab', { name: 'Survivor' }).click();
  await page.locator('app-podium button').first().click();
  await page.waitForURL('**/chall2');
});

journey('a survival challenge offers to join again when the own entry is deleted from its list of challengers', async ({ page }) => {
  const idx = challengeId('verse');
  await meanwhile(page, 'send_clg_post_create', { idx, acctid: idOf('haneul'), content: 'One verse', photo: 'verse.jpg', thumb: '' });
  await enterAs(page, 'haneul');
  await open(page, 'Survival: The Last Verse');
  const survival = page.locator('app-chall-inf');
  await survival.getByRole('button', { name: 'View my entry' }).waitFor();

  await survival.locator('.challengers').click();
  const own = page.locator('app-chall-usrlist').getByRole('button', { name: '@haneul.moves' });
  await own.click();
  const viewer = page.locator('app-pages-chall');
  await viewer.getByRole('button', { name: 'See more' }).click();
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Delete' }).click();
  await page.locator('ion-popover').getByText('Delete', { exact: true }).click();
  await viewer.waitFor({ state: 'detached' });
  await expect(own).toHaveCount(0);
  await back(page);
  await survival.getByRole('button', { name: 'Join' }).waitFor();
});
