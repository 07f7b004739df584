import type { Page } from '@playwright/test';
import { type CommandName, drop, heard } from './commands';
import { tryAgain } from './finger';
import { expect, journey } from './journey';
import { enterAsGuest, rememberSignIn } from './people';

journey('a guest reads home, and is asked to sign in to meet an artist', async ({ page }) => {
  await enterAsGuest(page);
  await page.getByText('Most picked right now').waitFor();
  const audition = page.locator('app-audition-card').last();
  await audition.scrollIntoViewIfNeeded();
  await audition.getByText('In progress').waitFor();

  await page.locator('app-artist-stage .name').click();
  await page.getByText('Log in required').waitFor();
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.waitForURL('**/login');
});

journey('whoever opens a curation sees its picture, and gets to the people who hold it', async ({ page }) => {
  await page.context().route('https://plazachica.example.com/', (route) => route.fulfill({ body: 'Teatro de la Plaza Chica 2027' }));
  await enterAsGuest(page);
  await page.getByText('More auditions').tap();
  await page.getByText('Other Auditions').scrollIntoViewIfNeeded();
  await page.getByText('Residencia «Verso y barrio»').tap();
  const curation = page.locator('app-landing-modal');
  await curation.getByText('Dos semanas en Sevilla').waitFor();
  await expect.poll(() => curation.locator('.picture').evaluate((picture: HTMLImageElement) => picture.naturalWidth)).toBeGreaterThan(0);
  const site = page.waitForEvent('popup');
  await curation.getByRole('button', { name: 'Visit link' }).tap();
  await (await site).getByText('Teatro de la Plaza Chica 2027').waitFor();
});

journey('home keeps what has arrived when a list fails, and goes on from there', async ({ page }) => {
  const restore = await drop(page, 'send_artist_list');
  await enterAsGuest(page);
  const again = page.getByRole('button', { name: 'Retry' });
  await again.waitFor();
  await page.getByText('Most picked right now').waitFor();

  await restore();
  const commands = heard(page);
  await tryAgain(again);
  await page.locator('app-audition-card').first().waitFor();
  await again.waitFor({ state: 'detached' });
  expect(commands[0]).toBe('send_artist_list');
});

journey('home without a network says so in one place, and every press on "Retry" asks again', async ({ page }) => {
  await rememberSignIn(page, 'yeoul');
  await drop(page, 'send_login');
  const commands = heard(page);
  await page.goto('/');
  const again = page.getByRole('button', { name: 'Retry' });
  for (const tries of [1, 2, 3, 4]) {
    await expect.poll(() => commands.filter((command) => command === 'send_login').length).toBe(tries);
    await again.waitFor();
    // Whoever taps at once has tapped twice.
    await page.waitForTimeout(400);
    if (tries < 4) await again.click();
  }
  await page.waitForTimeout(300);
  await expect(page.locator('ion-toast')).toHaveCount(0);
});

journey('home asks for nothing before its invitation is answered, at a second start neither', async ({ page }) => {
  const invitation = page.locator('app-home-main-popup .picture');
  await page.goto('/');
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByText('Browse Zelvoria').click();
  await invitation.waitFor();
  await page.keyboard.press('Escape');
  await page.locator('app-audition-card').first().waitFor();
  const commands = heard(page);
  await page.goto('/');
  await invitation.waitFor();
  await page.waitForTimeout(500);
  expect(commands).toEqual(['send_version_check']);
});

const session = ['send_login', 'send_banner_list', 'send_acct_block_list', 'send_recommend_clgpost_list', 'send_notice_tab_list'] as const;
const lists = ['send_artist_list', 'send_audition_type_list', 'send_etc_info_list'] as const;

/** Opens the app and waits until home has asked for all of these, in this order. */
const expectLoads = async (page: Page, ...expected: CommandName[]) => {
  const commands = heard(page);
  await page.goto('/');
  while (!commands.includes(expected.at(-1)!)) await page.waitForRequest('**/service/api');
  expect(commands.filter((command) => expected.includes(command))).toEqual(expected);
};

journey('home begins the session of a performer after the invitation of the day', async ({ page }) => {
  await rememberSignIn(page, 'maya');
  const invitation = page.getByRole('button', { name: 'Do not open for a day' });
  await Promise.all([
    expectLoads(page, ...session, 'send_postbox_list', 'send_usr_scrap_list_usr', ...lists),
    invitation.click(),
  ]);
});

journey('home begins the session of an agency, which has neither mail nor stars', async ({ page }) => {
  await rememberSignIn(page, 'yeoul');
  await expectLoads(page, ...session, ...lists);
  await page.getByLabel('Notification').waitFor();
  await expect(page.getByLabel('Star Pieces Box')).toHaveCount(0);
});
