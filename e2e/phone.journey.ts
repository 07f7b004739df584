import type { Locator, Page } from '@playwright/test';
import { commands } from '@app/core/api/commands';
import { idOf } from '../service/people/demo/cast';
import type {} from '../src/environments/played-phone';
import { meanwhile } from './commands';
import { drag, writeIn } from './finger';
import { expect, journey } from './journey';
import { askApp, enterAs, openLink, openStories, rememberSignIn } from './people';
import { openTalks, sayMany } from './talks';

journey('a message that arrives while the app is open leads to its page, and the back button home again', async ({ page }) => {
  await rememberSignIn(page, 'yeoul');
  await page.goto('/?phone=android-14');
  await page.waitForURL('**/tab/home');
  await page.locator('app-push-banner').waitFor({ state: 'attached' });

  await page.evaluate(() => window.phone?.push({ type: 'postbox', id: '1', title: 'A gift for you', body: 'Open it' }));
  // The banner stays for some seconds only, however slow this machine is.
  await page.getByText('A gift for you').dispatchEvent('click');
  await page.waitForURL('**/mailbox');

  await page.evaluate(() => window.phone?.back());
  await page.waitForURL('**/tab/home');
});

journey('a message shows above a popup', async ({ page }) => {
  await enterAs(page, 'yeoul', '/?phone=android-14');
  await askApp(page, 'utilHelper', 'openPopup', 'images', { imgs: ['assets/imgs/all.jpg'], index: 0, flg: 1 });
  await page.getByRole('img', { name: 'Photo 1' }).waitFor();
  await page.evaluate(() => window.phone?.push({ type: 'postbox', id: '1', title: 'A gift for you', body: 'Open it' }));
  await page.waitForFunction(() => document.elementFromPoint(innerWidth / 2, 20)?.closest('app-push-banner'));
});

journey('a link that is followed while a menu is open comes up in front of it', async ({ page }) => {
  await openStories(page, 'maya');
  await page.locator('app-side-menus').waitFor({ state: 'attached' });
  await page.locator('app-commu').getByRole('button', { name: 'See more' }).first().click();
  await page.locator('ion-menu.show-menu').waitFor();
  await openLink(page, 'post,1');
  await page.locator('ion-menu.show-menu').waitFor({ state: 'detached' });
  await page.locator('app-pages-post').getByPlaceholder('Leave a comment').click();

  await page.locator('app-pages-post ion-header').getByRole('button', { name: 'See more' }).click();
  await page.getByRole('button', { name: 'Report' }).waitFor();
  await openLink(page, 'post,5');
  await page.locator('ion-action-sheet').waitFor({ state: 'detached' });
});

journey('a tap beside a list that still runs on after a flick counts', async ({ page }) => {
  await openStories(page, 'maya');
  await page.waitForTimeout(500);
  for (const tab of ['Home', 'Story']) {
    await drag(page, [195, 650], [195, 300], 4);
    await page.getByRole('tab', { name: tab }).tap();
    await page.getByRole('tab', { name: tab, selected: true }).waitFor();
  }
  await page.locator('app-commu app-story-card .body').first().tap();
  await page.waitForURL('**/post');

  // The names of a profile's parts stop at the upper edge of the list.
  await openLink(page, 'profileusr,1');
  const stars = page.locator('app-profile-usr').getByRole('tab', { name: 'Stars' });
  await page.locator('app-profile-usr app-story-card').first().waitFor();
  await page.waitForTimeout(500);
  await drag(page, [195, 650], [195, 300], 4);
  await stars.tap();
  await expect(stars).toHaveAttribute('aria-selected', 'true');
});

/** From the left edge to the middle of the screen and beyond. */
const swipeAway = (page: Page) => drag(page, [5, 400], [365, 400], 18);

journey('on an iPhone a page is swiped away, but not one that was opened from outside', async ({ page }) => {
  await openStories(page, 'maya', '/?phone=ios-17');
  await page.locator('app-commu app-story-card .body').first().click();
  const story = page.locator('app-pages-post');
  await story.getByPlaceholder('Leave a comment').waitFor();
  await page.waitForTimeout(1000);
  await swipeAway(page);
  await story.waitFor({ state: 'detached' });
  await page.waitForURL('**/tab/commu');

  await page.evaluate(() => window.phone?.open('zelvoria://post,1'));
  await story.getByPlaceholder('Leave a comment').waitFor();
  await page.waitForTimeout(1000);
  await swipeAway(page);
  await page.waitForTimeout(1000);
  expect(page.url()).toContain('/post');
});

journey('on an iPhone a talk goes on when a finger pulls it aside and lets go of it', async ({ page, anotherPhone }) => {
  const maya = await anotherPhone();
  await Promise.all([enterAs(page, 'yeoul', '/?phone=ios-17'), enterAs(maya, 'maya')]);
  await sayMany(maya, 'maya', 'yeoul', 1);
  await openTalks(page);
  await page.locator('app-activ app-person-row').filter({ hasText: 'maya' }).getByRole('button').click();
  await page.locator('app-message').getByText('Message 1').waitFor();
  await page.waitForTimeout(1000);
  await drag(page, [5, 400], [65, 400], 30);
  await page.waitForTimeout(1000);
  await sayMany(maya, 'maya', 'yeoul', 2);
  await page.locator('app-message').getByText('Message 2').waitFor();
});

journey('whoever leaves a changed story by two quick presses of the back button has given the changes up', async ({ page }) => {
  const { lists } = await meanwhile(page, 'send_my_post_list', idOf('yuki'), 0);
  await enterAs(page, 'yuki', '/?phone=android-15');
  const words = page.locator('app-post-modify').getByLabel('Write a post here');
  const edit = async () => {
    await openLink(page, `post,${lists[0].idx}`);
    await page.locator('app-pages-post').getByRole('banner').getByRole('button', { name: 'See more' }).click();
    await page.getByText('Edit', { exact: true }).click();
    await expect(words).toHaveValue(lists[0].content);
  };
  await edit();
  await writeIn(words, 'Something else');
  await page.evaluate(() => {
    window.phone?.back();
    setTimeout(() => window.phone?.back(), 150);
  });
  await page.waitForURL('**/tab/home');
  await words.waitFor({ state: 'detached' });
  await edit();
});

journey('a profile that is approved while its owner is in the app counts as approved at once', async ({ page }) => {
  const tokenStored = page.waitForResponse((answer) => answer.request().postDataJSON()?.cmd === commands.send_gcm_token_reflect.cmd);
  await enterAs(page, 'yuki');
  await tokenStored;
  const renewed = page.waitForResponse((answer) => answer.request().postDataJSON()?.cmd === commands.send_login.cmd);
  await meanwhile(page, 'send_profile_modify_usr', { acctid: idOf('yuki'), height: 170 });
  await page.getByText('Your profile has been approved.').waitFor({ state: 'attached' });
  expect((await (await renewed).json()).data.authflg).toBe(3);
});

journey('an iPhone’s status and home bars cover nothing, and take their room once', async ({ page }) => {
  const bars = { top: 47, bottom: 34 };
  const screen = await page.context().newCDPSession(page);
  await screen.send('Emulation.setSafeAreaInsetsOverride', { insets: { ...bars, topMax: bars.top, bottomMax: bars.bottom } });
  await enterAs(page, 'yeoul', '/?phone=ios-17');
  const place = async (what: Locator) => {
    const { y, height } = (await what.boundingBox())!;
    return { top: y, bottom: y + height };
  };
  const lowest = page.viewportSize()!.height - bars.bottom;

  const tab = await place(page.getByRole('tab', { name: 'Home' }));
  expect(tab.bottom).toBeLessThanOrEqual(lowest);
  expect(tab.top).toBeGreaterThan(lowest - 2 * bars.bottom);

  // A page that has just come in takes taps a moment later.
  await page.waitForTimeout(500);
  await page.getByRole('button', { name: 'Search' }).click();
  const search = page.locator('app-keyword-search');
  await expect(search.getByRole('searchbox')).toBeInViewport();
  const title = await place(search.getByRole('heading', { name: 'Search', exact: true }));
  expect(title.top).toBeGreaterThan(bars.top);
  expect((await place(search.getByRole('searchbox'))).top - title.bottom).toBeLessThan(bars.top);
  await search.getByRole('button', { name: 'Close' }).click();
  await page.waitForURL('**/tab/home');

  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.locator('app-side-menus').waitFor({ state: 'attached' });
  await page.locator('app-profile ion-header').getByRole('button', { name: 'See more' }).click();
  const menu = page.locator('ion-menu.show-menu');
  expect((await place(menu.getByRole('button').first())).top).toBeGreaterThanOrEqual(bars.top);
  expect((await place(menu.getByRole('button', { name: 'Setting' }))).bottom).toBeLessThanOrEqual(lowest);
});
