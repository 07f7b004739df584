import type { PlayedPhone } from '../src/environments/played-phone';
import fs from 'node:fs';
import type { Page } from '@playwright/test';
import { heard, refuse } from './commands';
import { expect, journey } from './journey';
import { enterAsGuest, openLink, rememberSignIn } from './people';

const texts = (code: string): Record<string, string> =>
  JSON.parse(fs.readFileSync(`src/assets/i18n/${code}.json`, 'utf8'));

const channel = '**/service/api';
const story = { type: 'post', id: '1', title: 'Haneul', body: 'Five strings are enough' };

/** What happens to the phone around the app. */
const phone = (page: Page, happens: (phone: PlayedPhone, given: typeof story) => unknown) =>
  page.evaluate(`(${happens})(window.phone, ${JSON.stringify(story)})`);

for (const language of ['ko-KR', 'en-US', 'ja-JP', 'zh-TW', 'es-ES', 'pt-BR']) {
  const { Skip, Login_Guest, Home_Tab } = texts(language === 'pt-BR' ? 'en' : language.slice(0, 2));

  journey.describe(() => {
    journey.use({ locale: language });

    journey(`a first start on a phone in ${language} leads through the walkthrough to home`, async ({ page }) => {
      await page.goto('/');
      await page.getByRole('button', { name: Skip }).click();
      await page.getByText(Login_Guest).click();
      await page.waitForURL('**/tab/home');
      // The invitation may lie over it already.
      await page.getByRole('tab', { name: Home_Tab, includeHidden: true }).waitFor();
    });
  });
}

journey('a guest comes back to home, and a link leads past it', async ({ page }) => {
  await enterAsGuest(page);
  await page.locator('app-entry-cards').first().waitFor();
  // Home may still load.
  await page.goto('about:blank');
  // The first commands go out before the app is there, and one that gets lost goes out again.
  const sent = heard(page);
  await page.route(channel, (route) => route.abort(), { times: 1 });
  await page.goto('/');
  await page.waitForURL('**/tab/home');
  await page.locator('app-entry-cards').first().waitFor();
  await expect.poll(() => sent.slice(0, 5)).toEqual([
    'send_version_check', 'send_version_check', 'send_banner_list', 'send_get_countrycd', 'send_recommend_clgpost_list',
  ]);
  await page.goto('/?link=post,1');
  await page.waitForURL('**/post');
});

journey('a new person who follows a link sees it after the walkthrough', async ({ page }) => {
  await page.goto('/?link=post,1');
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByText('Browse Zelvoria').click();
  await page.waitForURL('**/post');
});

journey('a member finds home; a linked story opens over another, and one that is gone says so', async ({ page }) => {
  await rememberSignIn(page, 'yeoul');
  await page.goto('/');
  await page.waitForURL('**/tab/home');
  await phone(page, (phone) => phone.open('zelvoria://post,1'));
  await page.waitForURL('**/post');
  // A second link while the page still moves in counts as a double tap.
  await page.waitForTimeout(500);
  await phone(page, (phone) => phone.open('zelvoria://post,2'));
  await page.waitForURL('**/post;n=1');
  await phone(page, (phone) => phone.open('zelvoria://post,987654'));
  await page.getByText('Post deleted or does not exist.').waitFor();
  await page.waitForURL('**/tab/home');
});

journey('a message tapped before the app has started opens at the end of the road', async ({ page }) => {
  await rememberSignIn(page, 'yeoul');
  let answer = () => undefined as unknown;
  const answered = new Promise((resolve) => (answer = () => resolve(undefined)));
  await page.route(channel, async (route) => {
    await answered;
    await route.fallback();
  });
  await page.goto('/');
  await page.waitForURL('**/landing');
  await phone(page, (phone, story) => phone.tap(story));
  answer();
  await page.waitForURL('**/post');
});

journey('an old version leads to the store, and nowhere else', async ({ page }) => {
  await page.route(channel, (route) => route.fulfill({ json: { status: 200, data: { result: 426 } } }));
  await page.goto('/');
  await page.getByText('Updated version is now available').waitFor();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.waitForFunction(() => window.phone?.asked.includes('store app') && window.phone.asked.includes('exit'));
});

journey('an account that is restricted is signed out', async ({ page }) => {
  await rememberSignIn(page, 'yeoul');
  await refuse(page, 'send_check_firebase_uid', 215);
  await page.goto('/');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.waitForURL('**/login');
});

journey('when the back end is away, the app tries again until it is back', async ({ page }) => {
  await rememberSignIn(page, 'yeoul');
  await page.clock.install();
  await page.route(channel, (route) => route.abort());
  await page.goto('/');
  await page.waitForURL('**/landing');
  await page.clock.runFor(6000);
  await page.getByText('The network is temporarily unstable').waitFor();
  await page.unroute(channel);
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.clock.runFor(6000);
  await page.waitForURL('**/tab/home');
});

journey('an hour away changes nothing, a longer one begins anew at home', async ({ page }) => {
  await enterAsGuest(page);
  await page.getByRole('tab', { name: 'Story' }).click();
  await page.waitForURL('**/tab/commu');
  await phone(page, (phone) => (phone.pause(), phone.resume(3600)));
  await page.waitForTimeout(500);
  expect(page.url()).toContain('/tab/commu');
  await phone(page, (phone) => (phone.pause(), phone.resume(3610)));
  await page.waitForURL('**/tab/home');
});

journey('every kind of link opens its page, and the phone goes back to home', async ({ page }) => {
  await rememberSignIn(page, 'yeoul');
  await page.goto('/?phone=android-15');
  await page.waitForURL('**/tab/home');
  for (const [link, opened] of [
    ['audition,1', 'audi'],
    ['profileusr,1', 'profile/usr'],
    ['profilebiz,31', 'profile/biz'],
    ['clgpost,1', 'chall'],
    ['challenge,2', 'chall'],
    ['challenge,8', 'chall/inf'],
    ['postbox,1', 'mailbox'],
    ['magazine,1', 'util/magazine/view'],
    ['election,1', 'util/votelist'],
    ['unheard-of,1', 'tab/home'],
  ]) {
    await openLink(page, link);
    await page.waitForURL(`**/${opened}`);
    if (opened === 'tab/home') break;
    await phone(page, (phone) => phone.back());
    await page.waitForURL('**/tab/home');
  }
});

journey("the phone's back button closes what is open, then the tab, then the app", async ({ page }) => {
  await enterAsGuest(page, '/?phone=android-15');
  await page.getByRole('tab', { name: 'Story' }).click();
  await page.waitForURL('**/tab/commu');
  // The side menus come a moment after the first page.
  await page.locator('app-side-menus').waitFor({ state: 'attached' });
  await page.locator('app-commu').getByRole('button', { name: 'See more' }).first().click();
  const menu = page.locator('ion-menu.show-menu');
  await menu.getByText('Search Posts').waitFor();
  // One that still moves in can't be closed.
  await expect.poll(() => menu.evaluate((menu: HTMLIonMenuElement) => menu.isOpen())).toBe(true);
  await phone(page, (phone) => phone.back());
  await menu.waitFor({ state: 'detached' });
  expect(page.url()).toContain('/tab/commu');
  await phone(page, (phone) => phone.back());
  await page.waitForURL('**/tab/home');
  await phone(page, (phone) => phone.back());
  await page.waitForFunction(() => window.phone?.asked.includes('exit'));
});
