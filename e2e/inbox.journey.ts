import type { Locator, Page } from '@playwright/test';
import { idOf } from '../service/people/demo/cast';
import { type CommandName, heard, hold, loseReply, meanwhile, reply } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { enterAs, pickFile, rememberSignIn } from './people';

const open = (page: Page, what: 'Notification' | 'Star Pieces Box') =>
  page.locator('app-pages-home').getByRole('button', { name: what }).click();

/** A page that has just come in takes taps and the way back a moment later. */
const settle = (page: Page) => page.waitForTimeout(500);

/** Scrolls down to a row that is still far away. */
const reach = async (page: Page, row: Locator) => {
  for (let screens = 0; screens < 20 && !(await row.count()); screens++) {
    await page.mouse.wheel(0, 700);
    await page.waitForTimeout(100);
  }
};

/** Does something whose command arrives while the reply gets lost. */
const unheard = async (page: Page, name: CommandName, act: () => Promise<unknown>) => {
  const found = await loseReply(page, name);
  const lost = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/api'));
  await act();
  await lost;
  await found();
};

/** Who collects a second reward is asked for a rating. */
const declineRating = (page: Page) => page.locator('ion-popover').getByText('Cancel').click();

journey('notifications open what they speak of, and stay read', async ({ page }) => {
  await enterAs(page, 'haneul');
  const sent = heard(page);
  const row = (text: string) => page.locator('app-notice-row').filter({ hasText: text }).first();
  const mark = (text: string) => row(text).getByRole('img', { name: 'New' });
  const pages = {
    'likes my post': '/post',
    'Survival Challenge Round 1': '/chall/inf',
    'reply to my inquiry': '/audi',
    'request for use has been confirmed': '/shop',
    'A message from the Zelvoria team': '/notify',
  };
  await open(page, 'Notification');
  await page.mouse.move(200, 500);
  let unread = 0;
  for (const [text, there] of Object.entries(pages)) {
    await reach(page, row(text));
    // A row is there a moment before it says that it is new.
    await settle(page);
    unread += await mark(text).count();
    await row(text).click();
    await page.waitForURL(`**${there}`);
    // An answer stands below all that the audition says.
    if (there === '/audi') await expect(page.locator('app-audi-home app-thread h2')).toBeInViewport();
    await settle(page);
    if (there !== '/notify') await page.goBack();
    await page.waitForURL('**/notify');
    await expect(mark(text)).toHaveCount(0);
  }
  await expect.poll(() => sent.filter((name) => name === 'send_notice_tab_read').length).toBe(unread);

  await page.goto('/');
  await open(page, 'Notification');
  await page.locator('app-notice-row').getByRole('img', { name: 'New' }).first().waitFor();
  for (const text of Object.keys(pages)) {
    await reach(page, row(text));
    await expect(mark(text)).toHaveCount(0);
  }
});

journey('a gift is collected once and answered once, however many replies get lost, and its giver reads the answer', async ({ page, anotherPhone }) => {
  await enterAs(page, 'haneul');
  await open(page, 'Star Pieces Box');
  const box = page.locator('app-mail-box');
  const balance = async () => Number((await box.locator('app-balance b').textContent())!.replace(/\D/g, ''));
  const before = await balance();

  const reward = box.locator('app-mail-row').filter({ hasText: 'Reward from Zelvoria' });
  await unheard(page, 'send_postbox_recv', () => reward.click());
  await expect(reward).toContainText('Get');
  await reward.click();
  await expect(reward).toContainText('Rewarded');
  expect(await balance()).toBe(before + 300);

  const gift = box.locator('app-mail-row').filter({ hasText: 'gift from doyun_gtr' });
  await gift.click();
  const letter = page.locator('app-mail-recv');
  await letter.getByText('Reply and receive SP').click();
  await writeIn(letter.getByPlaceholder('Type a reply message'), 'You were loud!');
  await letter.getByRole('button', { name: 'See more' }).click();
  await pickFile(page, 'Add photo', 'src/assets/imgs/tutorial_en_1.jpg');
  const send = letter.getByRole('button', { name: 'Send' });
  await unheard(page, 'send_sponsor_msg', () => send.click());
  const found = await reply(page, 'send_postbox_recv', { result: 500 });
  await send.click();
  await expect(letter.locator('app-bubble.mine')).toContainText('You were loud!');
  await page.getByText('Cannot earn Star Pieces').waitFor();
  await expect(letter.getByText('Reply and receive SP')).toHaveCount(0);
  await found();
  await letter.getByText('Receive only SP Gifts').click();
  await declineRating(page);
  await letter.getByRole('button', { name: 'Close' }).click();
  await expect(gift).toContainText('Confirm');
  expect(await balance()).toBe(before + 600);

  const giver = await anotherPhone();
  await enterAs(giver, 'doyun');
  await open(giver, 'Star Pieces Box');
  const answers = giver.locator('app-mail-row').filter({ hasText: 'a reply from haneul.moves' });
  await expect(answers).toHaveCount(1);
  await answers.click();
  await giver.getByText('You were loud!').waitFor();
  await expect(giver.locator('app-bubble img[src*="/sponsor/s/"]')).toBeVisible();
  await giver.getByText('Finished checking the message').click();
  await giver.getByText('Completed checking').waitFor();
});

journey('a gift has one answer, also when the reply got lost and its words were changed', async ({ page, anotherPhone }) => {
  const giver = await anotherPhone();
  await enterAs(giver, 'doyun');
  await meanwhile(giver, 'send_sponsor', idOf('doyun'), idOf('yuki'), 'yuki', 50, 'New strings');
  await enterAs(page, 'yuki');
  await open(page, 'Star Pieces Box');
  await page.locator('app-mail-row').filter({ hasText: 'gift from doyun_gtr' }).first().click();
  const letter = page.locator('app-mail-recv');
  await letter.getByText('Reply and receive SP').click();
  const field = letter.getByPlaceholder('Type a reply message');
  await writeIn(field, 'They sound wonderful');
  const send = letter.getByRole('button', { name: 'Send' });
  await unheard(page, 'send_sponsor_msg', () => send.click());
  await expect(send).toBeEnabled();
  await writeIn(field, 'They sound terrible');
  await send.click();
  await page.getByText('Your earlier reply had arrived').waitFor();
  await expect(letter.locator('app-bubble.mine')).toContainText('They sound wonderful');
  await expect(letter.getByText('Receive only SP Gifts')).toHaveCount(0);

  await open(giver, 'Star Pieces Box');
  await expect(giver.locator('app-mail-row').filter({ hasText: 'a reply from yuki' })).toHaveCount(1);
});

journey('a gift opened before the app has started leads to a filled mailbox, in which every mail can be reached', async ({ page }) => {
  await rememberSignIn(page, 'maya');
  const pages = await Promise.all([0, 15].map((after) => meanwhile(page, 'send_postbox_list', idOf('maya'), after)));
  const waiting = pages.flatMap(({ lists }) => lists ?? []).length;
  const start = await hold(page, 'send_version_check');
  await page.goto('/');
  await start.asked;
  await page.evaluate(() => window.phone!.tap({ type: 'postbox', id: '1', title: 'A gift', body: '' }));
  start.release();
  await page.waitForURL('**/mailbox');

  // What is collected leaves the back end's list, and the next slice moves up, also one that is on its way.
  const row = page.locator('app-mail-row');
  const next = await hold(page, 'send_postbox_list', { page: 15 });
  const scrollTo = (row: Locator) => row.evaluate((element) => element.scrollIntoView());
  await scrollTo(row.last());
  await next.asked;
  await scrollTo(row.first());
  for (const k of [0, 1]) {
    await row.nth(k).click();
    await expect(row.nth(k)).toContainText('Rewarded');
  }
  next.release();
  await declineRating(page);
  const seen = new Set<string>();
  await page.mouse.move(200, 500);
  for (let screens = 0; screens < 8; screens++) {
    for (const text of await row.allTextContents()) seen.add(text);
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(200);
  }
  expect(seen.size).toBe(waiting);
  await page.locator('app-mail-box').getByRole('button', { name: 'Close' }).click();
  await page.waitForURL('**/tab/home');
});
