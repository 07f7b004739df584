import type { Page } from '@playwright/test';
import { drop, hold, meanwhile } from './commands';
import { tapTwice, writeIn } from './finger';
import { expect, journey } from './journey';
import { enterAs, enterAsGuest, openLink } from './people';
import { idOf, type Person } from '../service/people/demo/cast';
import { type PerformerKey, performers } from '../service/people/demo/performers';

const openAgency = async (page: Page, name: Person) => {
  await openLink(page, `profilebiz,${idOf(name)}`);
  await page.locator('app-profile-biz h1').waitFor();
};

const openOwnProfile = async (page: Page, name: Person) => {
  await enterAs(page, name);
  await page.getByRole('tab', { name: 'Profile' }).click();
};

journey('a performer reads about an agency, keeps it in mind, and then wants to see nothing of it', async ({ page }) => {
  await enterAs(page, 'maya');
  await openAgency(page, 'kumo');
  const browser = page.context().waitForEvent('page');
  await page.getByRole('link', { name: 'https://kumo.example.com' }).click();
  await (await browser).close();

  await page.getByRole('tab', { name: 'Notice' }).click();
  await page.locator('app-notice-list button').first().waitFor();
  await page.getByRole('button', { name: 'Fan', exact: true }).click();
  await page.getByText('You are now a fan of this company!').waitFor();
  await page.getByRole('button', { name: 'Un-fan' }).waitFor();

  const menu = page.locator('app-profile-biz').getByRole('button', { name: 'See more' });
  await menu.click();
  await page.getByRole('button', { name: 'Report' }).click();
  const report = page.locator('app-report');
  await report.getByText('KUMO Promotion').waitFor();
  await report.getByRole('button', { name: 'Close' }).click();
  await report.waitFor({ state: 'detached' });
  await menu.click();
  await page.getByRole('button', { name: 'Block' }).click();
  await page.locator('ion-popover').getByRole('button', { name: 'Block' }).click();
  await page.waitForURL('**/tab/home');
  await expect(page.getByText('KUMO Promotion')).toHaveCount(0);
});

journey('a guest is asked to sign in before an agency’s profile opens', async ({ page }) => {
  await enterAsGuest(page);
  await page.getByRole('button', { name: 'Search' }).click();
  await page.locator('app-person-row').getByText('KUMO Promotion').click();
  await page.getByText('Log in required').waitFor();
});

journey('an agency’s auditions that got lost come for whoever looks at them, and those that are over when they are asked for', async ({ page }) => {
  const lost = page.waitForEvent('requestfailed');
  const restore = await drop(page, 'send_audition_biz_list');
  await openOwnProfile(page, 'yeoul');
  await lost;
  await restore();
  // In the moment of the failure itself, the page only says so.
  await page.waitForTimeout(700);
  await page.getByRole('tab', { name: 'Audition', exact: true }).click();
  const auditions = page.locator('app-agency-auditions app-audition-card');
  await auditions.getByText('In progress').first().waitFor();
  await page.getByRole('button', { name: 'Finished' }).click();
  await page.getByText('There is no closed audition.').waitFor();
});

journey('an agency moves: its profile says so at once, and is looked through again', async ({ page }) => {
  await openOwnProfile(page, 'yeoul');
  await page.getByRole('button', { name: /^Approved/ }).click();
  const editor = page.locator('app-modify-company');
  await writeIn(editor.getByLabel('Company Location'), '서울 은평구 증산로 3');
  await editor.locator('app-apply-bar').getByRole('button').last().click();
  await editor.waitFor({ state: 'detached' });
  await page.locator('app-company-facts').getByText('서울 은평구 증산로 3').waitFor();
  // The review was over before the editor had closed.
  await page.getByRole('button', { name: /^Approved/ }).waitFor();
});

journey('an agency posts auditions only once its profile is approved', async ({ page }) => {
  await openOwnProfile(page, 'jacaranda');
  await page.getByText('In Review').waitFor();
  await page.getByRole('tab', { name: 'Audition', exact: true }).click();
  await page.getByRole('button', { name: 'Post a new audition' }).click();
  await page.getByText('once the Zelvoria team has completed reviewing').waitFor();
});

journey('an agency lets a performer go on their own page, and hears that another one has left', async ({ page }) => {
  await openOwnProfile(page, 'yeoul');
  await page.getByRole('button', { name: 'Scrap list' }).click();
  const people = page.locator('app-scrap-userlist app-person-row');
  await people.nth(1).waitFor();
  const [count, first, second] = [await people.count(), await people.nth(0).locator('b').innerText(), await people.nth(1).locator('b').innerText()];

  await people.first().click();
  const performer = page.locator('app-profile-usr');
  await performer.getByRole('button', { name: 'Un-scrap' }).click();
  await page.getByText('Un-scrap completed').waitFor();
  await performer.getByRole('button', { name: 'Close' }).click();
  await expect(people.getByText(first)).toHaveCount(0);
  await expect(people).toHaveCount(count - 1);

  const leaving = Object.keys(performers).find((name) => performers[name as PerformerKey].nicknm === second) as PerformerKey;
  await meanwhile(page, 'send_delete_account_usr', idOf(leaving), second);
  await people.first().click();
  await page.getByText('currently deleted or does not exist').waitFor();
  await page.getByRole('button', { name: 'Un-scrap' }).first().click();
  await expect(people.getByText(second)).toHaveCount(0);
});

journey('two quick taps let one performer go, not the next one too', async ({ page }) => {
  await openOwnProfile(page, 'yeoul');
  await page.getByRole('button', { name: 'Scrap list' }).click();
  const people = page.locator('app-scrap-userlist app-person-row b');
  await people.nth(2).waitFor();
  const [, ...others] = await people.allInnerTexts();
  const button = page.getByRole('button', { name: 'Un-scrap' }).first();
  // A page that has just come in takes taps a moment later.
  await page.waitForTimeout(500);
  const { x, y } = (await button.boundingBox())!;
  await tapTwice(page, [x + 20, y + 20]);
  await page.waitForTimeout(1000);
  await expect(people).toHaveText(others);
});

journey('a host finds its items of both shops on its profile', async ({ page }) => {
  const host = idOf('voicelab');
  const [store, shop] = [await meanwhile(page, 'send_cashshop_list', host), await meanwhile(page, 'send_shop_list', host)];
  const own = [...store.lists, ...shop.lists].filter(({ hostid }) => hostid === host);
  await openOwnProfile(page, 'voicelab');
  await page.getByRole('tab', { name: 'Product' }).click();
  await expect(page.locator('app-item-card')).toHaveCount(own.length);
  for (const { title_en } of own) await expect(page.locator('app-item-card').getByText(title_en)).toBeVisible();
});

journey('a performer finds a fan by a part of the name', async ({ page }) => {
  await openOwnProfile(page, 'haneul');
  await page.getByRole('tab', { name: 'My Star' }).click();
  await page.getByRole('button', { name: 'My fans' }).click();
  const fans = page.locator('app-myfan-list p b');
  await fans.nth(5).waitFor();
  const name = await fans.nth(5).innerText();
  await writeIn(page.getByPlaceholder('Search fan ID'), name.slice(1).toUpperCase());
  await expect(fans).toHaveText([name]);
  await writeIn(page.getByPlaceholder('Search fan ID'), 'nobody at all');
  await page.getByText('No results found.').waitFor();
});

journey('an agency that follows a link while its notice goes out stays there, and finds the editor closed', async ({ page }) => {
  await openOwnProfile(page, 'yeoul');
  await page.getByRole('tab', { name: 'Notice' }).click();
  await page.getByRole('button', { name: 'Post a new notice' }).click();
  const editor = page.locator('app-biz-noti-create');
  await writeIn(editor.getByLabel('Title of notice'), 'We have moved');
  await writeIn(editor.getByLabel('Notice detail'), 'Come and see.');
  const sent = await hold(page, 'send_notice_biz_create');
  await editor.locator('app-apply-bar').getByRole('button').last().click();
  await sent.asked;
  await openAgency(page, 'kumo');
  sent.release();
  await page.getByText('You have registered a notice.').waitFor();
  await page.waitForTimeout(1000);
  await expect(page).toHaveURL(/profile\/biz/);

  await page.goBack();
  await page.locator('app-notice-list').getByText('We have moved').waitFor();
  await expect(editor).toHaveCount(0);
});
