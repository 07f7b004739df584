import type { Gifts } from '@app/common/gifts/gifts';
import { idOf } from '../service/people/demo/cast';
import { meanwhile } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { askApp, closeInvitation, enterAs, enterAsGuest, openStories, rememberSignIn } from './people';

journey('a guest who wants to check in is asked to sign in, and led there', async ({ page }) => {
  await enterAsGuest(page);
  const checkIn = page.getByText('Check in today');
  const prompt = page.getByText('Log in required');

  await checkIn.dblclick();
  await prompt.waitFor();
  await page.keyboard.press('Escape');
  await prompt.waitFor({ state: 'detached' });

  await checkIn.click();
  await page.locator('ion-button:focus').waitFor();
  await page.keyboard.press('Enter');
  await page.waitForURL('**/login');
  await prompt.waitFor({ state: 'detached' });
});

journey('the back button of a browser closes what lies over a page, and only then the page; it brings no closed one', async ({ page }) => {
  await enterAsGuest(page);
  await page.getByRole('tab', { name: 'Story' }).click();
  await page.locator('app-story-card p').first().click();
  await page.waitForURL('**/post');
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await page.waitForURL('**/tab/commu');
  // A browser lets a page keep nobody who has touched nothing since they came.
  await page.getByRole('tab', { name: 'Story' }).click();
  await askApp(page, 'utilHelper', 'openPopup', 'login', {});
  await page.locator('ion-button:focus').waitFor();
  await page.evaluate(() => history.back());
  await page.locator('ion-popover').waitFor({ state: 'detached' });
  await page.waitForURL('**/tab/commu');
  await page.evaluate(() => history.back());
  await page.waitForURL('**/tab/home');
});

journey('the invitation makes way for the vote that it leads to', async ({ page }) => {
  await rememberSignIn(page, 'yuki');
  await page.goto('/');
  await page.locator('app-home-main-popup .picture').click();
  await page.waitForURL('**/util/votelist');
  await page.locator('ion-popover').waitFor({ state: 'detached' });
});

journey('a performer checks in, sends star pieces, and sees the balance follow', async ({ page }) => {
  await rememberSignIn(page, 'yuki');
  await page.goto('/?phone=android-14');
  await closeInvitation(page);

  await page.getByText('Check in today').dblclick();
  await page.getByText('Check today!').dblclick();
  await page.getByText('Today Checked').waitFor();
  await page.evaluate(() => window.phone!.back());
  await page.getByText('Today Checked').waitFor({ state: 'detached' });

  const give = () =>
    page.evaluate(async () => {
      const gifts = (await window.phone!.app!('gifts')) as Gifts;
      void gifts.give({ acctid: 1, nicknm: 'haneul.moves' });
    });
  const popup = page.locator('ion-popover');
  await give();
  await popup.getByText('1,150 SP').waitFor();
  await writeIn(page.getByLabel('Number of Star Pieces to send'), '100');
  await page.getByText('Send Star Pieces').dblclick();
  await page.getByText('has been delivered').waitFor();
  await popup.waitFor({ state: 'detached' });
  await give();
  await popup.getByText('1,050 SP').waitFor();
});

journey('whoever hears the app is where its pages and popups are', async ({ page }) => {
  await openStories(page, 'maya');
  const [tab, post] = [page.locator('app-commu'), page.locator('app-pages-post')];
  const story = tab.locator('app-story-card [role=link]').first();
  await story.press('Enter');
  await expect(post.getByRole('heading', { level: 1 })).toBeFocused();
  const options = post.getByRole('button', { name: 'See more' }).first();
  await options.press('Enter');
  await page.getByRole('button', { name: 'Report' }).press('Enter');
  const report = page.locator('app-report');
  await expect(report.getByRole('heading', { level: 1 })).toBeFocused();
  await report.getByRole('button', { name: 'Close' }).press('Enter');
  await expect(options).toBeFocused();
  await post.getByRole('button', { name: 'Close', exact: true }).press('Enter');
  await expect(story).toBeFocused();

  await page.getByRole('tab', { name: 'Profile' }).press('Enter');
  const menu = page.locator('app-profile ion-header').getByRole('button', { name: 'See more' });
  await page.locator('app-side-menus').waitFor({ state: 'attached' });
  await menu.press('Enter');
  await expect(page.locator('ion-menu.show-menu')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(menu).toBeFocused();

  await askApp(page, 'utilHelper', 'openPopup', 'login', {});
  await page.getByRole('dialog', { name: 'Log in required' }).waitFor();
});

journey('whoever moves by keys meets the bar of home first, and gets to the other tabs', async ({ page }) => {
  await enterAsGuest(page);
  await page.keyboard.press('Tab');
  const box = page.getByRole('button', { name: 'Star Pieces Box' });
  await expect(box).toBeFocused();
  await expect(box).toHaveCSS('outline-style', 'auto');
  await page.getByRole('tab', { name: 'Home' }).focus();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await page.waitForURL('**/tab/commu');
});

journey('a toast that is told as its page closes stands clear of the tabs of the next one, and then of a question', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await openStories(page, 'maya');
  await page.getByRole('button', { name: 'Create a post' }).click();
  const editor = page.locator('app-post-create');
  await writeIn(editor.getByLabel('Write a post here'), 'Short and on time');
  await writeIn(editor.getByLabel('Story tag (1)'), 'short');
  await editor.getByRole('button', { name: 'Confirm' }).click();
  const toast = page.locator('ion-toast').filter({ hasText: 'Post successfully registered' });
  await toast.waitFor();
  await editor.waitFor({ state: 'detached' });
  const lowerEdge = () => toast.locator('.toast-wrapper').evaluate((box) => box.getBoundingClientRect().bottom);
  const tabs = await page.locator('ion-tab-bar').boundingBox();
  await expect.poll(lowerEdge).toBeLessThan(tabs!.y);

  await askApp(page, 'utilHelper', 'presentToastLong', 'COPY_DONE', 'middle');
  const next = page.locator('ion-toast').filter({ hasText: 'Content copied' }).locator('.toast-wrapper');
  await next.waitFor();
  await askApp(page, 'utilHelper', 'openPopup', 'yesNo', { yesno_flag: 1010 });
  const question = page.getByRole('heading', { name: 'Are you having a good time' });
  await question.waitFor();
  await expect(async () => {
    const [asked, told] = [(await question.boundingBox())!, (await next.boundingBox())!];
    expect(told.y + told.height < asked.y || told.y > asked.y + asked.height).toBe(true);
  }).toPass({ timeout: 3000 });
});

journey('a phone learns what its person has done on another one: the day is checked in, and the star pieces are spent', async ({ page }) => {
  const [haneul, maya] = [idOf('haneul'), idOf('maya')];
  await enterAs(page, 'haneul');
  await page.getByText('Check in today').click();
  const card = page.locator('app-daily-modal');
  await card.getByText('Check today!').waitFor();
  await meanwhile(page, 'send_check_attendance', haneul, 0);
  await card.getByText('Check today!').click();
  await card.getByText('Today Checked').waitFor();
  await card.getByRole('button', { name: 'Close' }).click();

  await askApp(page, 'gifts', 'give', { acctid: maya, nicknm: 'maya.rivers' });
  const gift = page.locator('app-gift-popup');
  await writeIn(gift.locator('input'), '100');
  await meanwhile(page, 'send_sponsor', haneul, maya, 'maya', 500, 'Bravo');
  await gift.locator('ion-button').click();
  await page.getByText('Failed to deliver').waitFor();
  await expect(gift.locator('.balance strong')).toHaveText('40 SP');
});
