import type { Page } from '@playwright/test';
import { answered, hold, onCommand } from './commands';
import { tryAgain, writeIn } from './finger';
import { expect, journey } from './journey';
import { enterAsGuest, rememberSignIn } from './people';

const search = async (page: Page, keyword: string) => {
  await writeIn(page.getByPlaceholder('Search ID'), keyword);
  await page.keyboard.press('Enter');
};

journey('an agency finds performers, auditions and companies by a word, and turns to the next page', async ({ page }) => {
  await rememberSignIn(page, 'yeoul');
  await page.goto('/');
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByText('Trendy tags').waitFor();
  await search(page, 'on');

  const section = (heading: string) =>
    page.locator('app-search-section', { has: page.getByRole('heading', { name: heading, exact: true }) });
  const members = section('Members').locator('app-person-row');
  await section('Companies').getByText('KUMO Promotion').waitFor();
  await section('Auditions').getByText('路上シンガー').first().waitFor();
  const more = section('Members').getByText('More results');
  await more.scrollIntoViewIfNeeded();
  await expect(members.last()).toBeInViewport();
  const next = answered(page, 'send_account_search_usr');
  await more.click();
  await next;

  await members.first().click();
  await page.waitForURL('**/profile/usr');
});

journey('a new search while the first is under way shows only what it finds itself', async ({ page }) => {
  await rememberSignIn(page, 'yeoul');
  const first = await hold(page, 'send_account_search_usr', { keyword: 'haneul' });
  await page.goto('/');
  await page.getByRole('button', { name: 'Search' }).click();

  await search(page, 'haneul');
  await first.asked;
  await search(page, 'maya.rivers');
  // The second search counts from here on.
  await page.waitForTimeout(600);
  first.release();
  await page.locator('app-person-row', { hasText: 'maya.rivers' }).waitFor();
  await page.locator('app-row-ghosts').waitFor({ state: 'detached' });
  await expect(page.locator('app-person-row', { hasText: 'haneul' })).toHaveCount(0);
});

journey('auditions are sorted by the day on which they end, and those that are over follow page by page', async ({ page }) => {
  await enterAsGuest(page);
  await page.getByText('More auditions').click();
  const auditions = page.locator('app-home-more app-audition-list').first();
  await auditions.getByText('By Newest').click();
  await page.getByText('By Due Date').click();
  await page.locator('ion-popover').waitFor({ state: 'detached' });
  await auditions.getByText('By Due Date').waitFor();
  const days = (await auditions.locator('.left').allTextContents()).map((text) => Number(text.replace('D-', '')));
  expect(days.length).toBeGreaterThan(2);
  expect(days).toEqual(days.toSorted((a, b) => a - b));

  await page.locator('app-ended-auditions app-audition-card').first().waitFor();
  const next = answered(page, 'send_audition_end_list');
  await page.locator('app-home-more ion-content').evaluate((content: HTMLIonContentElement) => content.scrollToBottom(0));
  await next;
});

journey('a category that fails to load is there after another try, with its auditions that are over', async ({ page }) => {
  const homeHasLoaded = answered(page, 'send_etc_info_list');
  await enterAsGuest(page);
  await homeHasLoaded;
  const restore = await onCommand(page, 'send_audition_genre_list', async (route) => {
    // What fails on the way to a page is tried again there.
    await page.locator('app-category-search:not(.ion-page-invisible)').waitFor();
    await route.abort();
  });
  await page.getByRole('button', { name: 'Singer' }).click();
  const retry = page.getByRole('button', { name: 'Retry' });
  await retry.waitFor();
  await restore();
  await tryAgain(retry);
  await page.getByText('Closed auditions').waitFor();
  await page.locator('app-ended-auditions app-audition-card').first().click();
  await page.waitForURL('**/audi');
});
