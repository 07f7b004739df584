import type { Page } from '@playwright/test';
import { drop, hold } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { addPhoto, askApp, chooseInKit, enterAs, enterAsGuest, typeBack } from './people';

const openSettings = async (page: Page) => {
  await askApp(page, 'param', 'openPage', 'config', { prev_page: 'tab/profile' });
  const settings = page.locator('app-config');
  await settings.getByText('Version').first().waitFor();
  return settings;
};

journey.describe('on a small phone', () => {
  journey.use({ viewport: { width: 360, height: 640 } });

  journey('another language is there at once, and for good', async ({ page }) => {
    await enterAsGuest(page);
    const settings = await openSettings(page);
    await settings.locator('app-tap-field').click();
    await page.locator('app-choice-popup').getByText('日本語').click();
    await settings.locator('ion-title').getByText('設定').waitFor();
    expect(await settings.evaluate((element) => element.scrollWidth <= innerWidth)).toBe(true);
    await page.reload();
    await page.getByRole('tab', { name: 'プロフィール' }).waitFor();
    await expect(page.locator('html')).toHaveAttribute('lang', 'ja');
  });
});

journey('an account is deleted on all phones once its number is typed back, and whoever signs in again is a newcomer', async ({ page, anotherPhone }) => {
  const other = await anotherPhone();
  await enterAs(other, 'maya');
  await enterAs(page, 'maya');
  const settings = await openSettings(page);
  await settings.getByText('Membership Withdrawal').click();
  await page.locator('ion-popover').getByRole('button').last().click();

  const check = page.locator('app-random-number');
  await typeBack(page, 1);
  await check.getByText('do not match').waitFor();
  await expect(check).toHaveCount(1);
  await typeBack(page);
  await page.waitForURL('**/login');
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toMatch(/maya/i);

  await other.getByRole('tab', { name: 'Story' }).click();
  await other.getByText('This account has been deleted').waitFor();
  await other.getByRole('button', { name: 'Confirm' }).click();
  await other.waitForURL('**/login');

  // Whoever signs in with the same kit again is a newcomer.
  await chooseInKit(page, 'Start with Google', 'maya');
  await page.waitForURL('**/create/usr');
});

journey('a report that fails keeps its words and its photo for the next try', async ({ page }) => {
  await enterAs(page, 'yuki');
  await askApp(page, 'param', 'openPage', 'util/report', { tagtype: 4, data: { idx: 3, nicknm: 'maya' }, prev_page: 'post' });
  const report = page.locator('app-report');
  const send = report.getByRole('button', { name: 'Confirm' });
  await report.getByText('Profanity').click();
  await writeIn(report.locator('textarea'), 'Insults everybody in every line.');
  await addPhoto(page);

  const found = await drop(page, 'send_report');
  await send.click();
  await page.getByText('temporarily unstable').waitFor();
  await found();
  await expect(report.locator('textarea')).toHaveValue('Insults everybody in every line.');
  await expect(report.locator('app-picture')).toHaveCount(1);
  await send.click();
  await page.getByText('Submission under processing').waitFor();
  await expect(report).toHaveCount(0);
});

journey('whoever goes back while a report goes out stays where they are', async ({ page }) => {
  await enterAs(page, 'yuki');
  const settings = await openSettings(page);
  await askApp(page, 'param', 'openPage', 'util/report', { tagtype: 4, data: { idx: 3, nicknm: 'maya' }, prev_page: 'post' });
  const report = page.locator('app-report');
  await report.getByText('Profanity').click();
  await writeIn(report.locator('textarea'), 'Insults everybody in every line.');
  const sent = await hold(page, 'send_report');
  await report.getByRole('button', { name: 'Confirm' }).click();
  await sent.asked;
  await page.goBack();
  await expect(report).toHaveCount(0);
  sent.release();
  await page.getByText('Submission under processing').waitFor();
  await page.waitForTimeout(1000);
  await expect(settings).toBeVisible();
  await expect(page).toHaveURL(/config/);
});
