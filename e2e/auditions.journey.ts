import type { Page } from '@playwright/test';
import { idOf } from '../service/people/demo/cast';
import { answered, drop, meanwhile } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { chooseInKit, enterAs, rememberSignIn } from './people';

/** Whoever holds the phone follows a link to an audition. */
const followLink = async (page: Page, idx: number) => {
  await page.goto(`/?link=audition,${idx}`);
  await page.waitForURL('**/audi');
  return page.locator('app-audi-home');
};

const openAudition = async (page: Page, idx: number, name: Parameters<typeof rememberSignIn>[1]) => {
  await rememberSignIn(page, name);
  return followLink(page, idx);
};

journey('a private question and its answer are read by the two who write them, and by nobody else', async ({ page, anotherPhone }) => {
  const asker = await openAudition(page, 1, 'jiho');
  await asker.getByRole('button', { name: 'Inquire' }).click();
  await writeIn(asker.getByPlaceholder('Leave a private inquiry'), 'May I bring my brother?');
  await asker.getByRole('button', { name: 'Comment' }).click();
  await asker.getByText('May I bring my brother?').waitFor();

  const agency = await openAudition(await anotherPhone(), 1, 'yeoul');
  const question = agency.locator('article', { hasText: 'May I bring my brother?' });
  await question.getByRole('button', { name: 'Answer' }).click();
  await writeIn(agency.getByPlaceholder('Leave a private answer'), 'Yes, he can wait inside.');
  await agency.getByRole('button', { name: 'Comment' }).click();
  await agency.getByText('he can wait inside').waitFor();
  await agency.getByRole('button', { name: 'Current applicants' }).waitFor();

  await followLink(page, 1);
  await asker.getByText('he can wait inside').waitFor();

  const stranger = await anotherPhone();
  const received = answered(stranger, 'send_qna_list');
  const audition = await openAudition(stranger, 1, 'maya');
  expect(await (await received).text()).not.toMatch(/brother|inside/);
  const entries = audition.locator('app-thread article');
  await expect(entries.nth(0)).toContainText('Private message.');
  await expect(entries.nth(1)).toContainText('Private message.');
});

journey('an audition lasts until midnight in Seoul, there and in Los Angeles', async ({ page, anotherPhone }) => {
  const [idx, owner] = [5, idOf('sonakbi')];
  const day = 24 * 3_600_000;
  const lastDay = new Date(Date.now() + 10 * day).toISOString().slice(0, 10);
  await meanwhile(page, 'send_audition_modify', { idx, acctid: owner, enddate: lastDay });

  for (const timezoneId of ['Asia/Seoul', 'America/Los_Angeles']) {
    const phone = await anotherPhone({ timezoneId });
    await rememberSignIn(phone, 'seoah');
    const at = async (time: string) => {
      await phone.clock.setFixedTime(new Date(`${lastDay}T${time}+09:00`));
      return followLink(phone, idx);
    };
    const today = await at('23:59:00');
    await expect(today.locator('.stage')).toHaveText('In progress');
    await expect(today.getByRole('button', { name: 'Share' })).toBeVisible();
    const tomorrow = await at('24:00:00');
    await expect(tomorrow.locator('.stage')).toHaveText('Closed/In review');
    await expect(tomorrow.getByRole('button', { name: 'Share' })).toHaveCount(0);
  }
});

journey('an agency closes an audition early, and the page that a performer reads says so', async ({ page, anotherPhone }) => {
  const performer = await openAudition(page, 1, 'jiho');
  await expect(performer.locator('.stage')).toHaveText('In progress');

  const phone = await anotherPhone();
  const agency = await openAudition(phone, 1, 'yeoul');
  await agency.locator('.stage').click();
  await phone.getByText('Are you sure you want to end the audition?').waitFor();
  await phone.locator('ion-popover').getByRole('button', { name: 'End audition' }).click();
  await phone.getByText('Audition has ended.').waitFor();
  await expect(agency.locator('.stage')).toHaveText('Audition finished');

  await performer.getByRole('button', { name: 'Apply for audition' }).click();
  await page.getByText('This audition is currently not in progress').waitFor();
  await expect(performer.locator('.stage')).toHaveText('Audition finished');
});

journey('whoever signs in on an audition finds the application that they had sent', async ({ page }) => {
  await page.goto('/?link=audition,1');
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByText('Browse Zelvoria').click();
  const audition = page.locator('app-audi-home');
  await audition.getByRole('button', { name: 'Apply for audition' }).click();
  await page.locator('ion-popover').getByRole('button', { name: 'Sign in' }).click();
  await chooseInKit(page, 'Start with Google', 'maya');
  await audition.getByRole('button', { name: 'Cancel application' }).waitFor();
});

/** Opens "My Auditions" from the profile's menu. */
const openMine = async (page: Page, name: Parameters<typeof enterAs>[1]) => {
  await enterAs(page, name);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.locator('app-side-menus').waitFor({ state: 'attached' });
  await page.locator('app-profile ion-header').getByRole('button', { name: 'See more' }).click();
  await page.getByRole('button', { name: 'My Auditions' }).click();
  return page.locator('app-scrap-audition');
};

journey('auditions that got lost on a part of the page that doesn’t show are counted once their reader comes back', async ({ page }) => {
  const found = await drop(page, 'send_usr_scrap_list_audition');
  const lost = page.waitForEvent('requestfailed');
  const list = await openMine(page, 'maya');
  await lost;
  await found();
  await expect(list.locator('ion-title')).toHaveText('My Auditions');
  await list.locator('app-audition-card').first().click();
  await page.locator('app-audi-home').getByRole('button', { name: 'Close' }).click();
  await expect(list.locator('ion-title')).toHaveText(/^My Auditions\s\d+$/);
});

journey('a performer takes an application back; the agency cancels the audition with the number that it reads', async ({ page, anotherPhone }) => {
  const title = 'One verse, one take';
  const list = await openMine(page, 'maya');
  const card = list.locator('app-audition-card').filter({ hasText: '여울 공개 오디션 : 숨' });
  await card.click();
  const audition = page.locator('app-audi-home');
  await audition.getByRole('button', { name: 'Cancel application' }).click();
  await page.locator('ion-popover').getByRole('button', { name: 'Yes, cancel' }).click();
  await page.getByText('Audition application cancelled').waitFor();
  await audition.getByRole('button', { name: 'Apply for audition' }).waitFor();

  const phone = await anotherPhone();
  const own = await openMine(phone, 'yeoul');
  await own.locator('app-audition-card').filter({ hasText: title }).click();
  await phone.locator('app-audi-home').getByRole('button', { name: 'See more' }).click();
  await phone.getByRole('button', { name: 'Cancel Audition' }).click();
  await phone.locator('ion-popover').getByRole('button', { name: 'Yes, cancel' }).click();
  const check = phone.locator('app-random-number');
  const type = async (change: (shown: number) => number) => {
    // The one before it takes a moment to leave.
    await expect(check).toHaveCount(1);
    const shown = Number(await check.locator('strong').textContent());
    await writeIn(check.locator('input'), String(change(shown)));
    await check.getByRole('button', { name: 'Yes, cancel' }).click();
  };
  await type((shown) => (shown === 1000 ? 1001 : 1000));
  await check.getByText('Numbers entered do not match').waitFor();
  await type((shown) => shown);
  await phone.getByText('Audition deleted.').waitFor();
  await phone.locator('app-audi-home').waitFor({ state: 'detached' });
  await expect(own.locator('app-audition-card').first()).toBeVisible();
  await expect(own.getByText(title)).toHaveCount(0);
});
