import type { Page } from 'playwright-core';
import { journey } from './journey';
import { enterAsGuest, onCommand, rememberSignIn } from './people';

const searchUsers = 3040;
const categoryAuditions = 3106;
const curations = 3404;

const search = async (page: Page, keyword: string) => {
  await page.getByPlaceholder('Search ID').fill(keyword);
  await page.keyboard.press('Enter');
};

journey('an agency finds performers, auditions and companies by a word, and turns to the next page', async (phone) => {
  const { page } = phone;
  await rememberSignIn(phone, 'yeoul');
  await page.goto('/');
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByText('Trendy tags').waitFor();
  await search(page, 'on');

  const section = (heading: string) =>
    page.locator('app-search-section', { has: page.getByRole('heading', { name: heading, exact: true }) });
  const members = section('Members').locator('app-person-row');
  await section('Companies').getByText('KUMO Promotion').waitFor();
  await section('Auditions').getByText('路上シンガー').first().waitFor();
  await members.nth(14).waitFor();
  await section('Members').getByText('More results').click();
  await members.nth(15).waitFor();

  await members.first().click();
  await page.waitForURL('**/profile/usr');
});

journey('a new search while the first is under way shows only what it finds itself', async (phone) => {
  const { page } = phone;
  await rememberSignIn(phone, 'yeoul');
  let answer = () => undefined as unknown;
  const answered = new Promise((resolve) => (answer = () => resolve(undefined)));
  await onCommand(phone, searchUsers, async (route, { keyword }) => {
    if (keyword === 'haneul') await answered;
    await route.fallback();
  });
  await page.goto('/');
  await page.getByRole('button', { name: 'Search' }).click();

  const first = page.waitForRequest((request) => request.postDataJSON()?.data?.keyword === 'haneul');
  await search(page, 'haneul');
  await first;
  await search(page, 'maya.rivers');
  // The second search counts from here on.
  await page.waitForTimeout(600);
  answer();
  await page.locator('app-person-row', { hasText: 'maya.rivers' }).waitFor();
  await page.locator('app-row-ghosts').waitFor({ state: 'detached' });
  if (await page.locator('app-person-row', { hasText: 'haneul' }).count()) throw new Error('The first search shows');
});

journey('auditions are sorted by the day on which they end, and those that are over follow page by page', async (phone) => {
  const { page } = phone;
  await enterAsGuest(phone);
  await page.getByText('More auditions').click();
  const auditions = page.locator('app-home-more app-audition-list').first();
  await auditions.getByText('By Newest').click();
  await page.getByText('By Due Date').click();
  await auditions.getByText('By Due Date').waitFor();
  const days = (await auditions.locator('.left').allTextContents()).map((text) => Number(text.replace('D-', '')));
  if (days.length < 3 || days.some((day, k) => day < days[k - 1])) throw new Error(`Not in order: ${days}`);

  const ended = page.locator('app-ended-auditions app-audition-card');
  await ended.nth(14).scrollIntoViewIfNeeded();
  await ended.nth(15).waitFor();
});

journey('a category that fails to load is there after another try, with its auditions that are over', async (phone) => {
  const { page } = phone;
  const homeHasLoaded = page.waitForResponse((response) => response.request().postDataJSON()?.cmd === curations);
  await enterAsGuest(phone);
  await homeHasLoaded;
  let broken = true;
  await onCommand(phone, categoryAuditions, (route) => (broken ? route.abort() : route.fallback()));
  await page.getByRole('button', { name: 'Singer' }).click();
  await page.getByText('Zelvoria Audition').waitFor();
  const retry = page.getByRole('button', { name: 'Retry' });
  await retry.waitFor();
  broken = false;
  await retry.click();
  await page.getByText('Closed auditions').waitFor();
  await page.locator('app-ended-auditions app-audition-card').first().click();
  await page.waitForURL('**/audi');
});
