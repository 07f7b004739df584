import type { Page } from '@playwright/test';
import { idOf } from '../service/people/demo/cast';
import { hold, meanwhile, onCommand, reply } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { askApp, openStories } from './people';

const cards = (page: Page) => page.locator('app-commu app-story-card');

const scrollOn = (page: Page, pixels: number) =>
  page.locator('app-commu ion-content').evaluate((content: HTMLIonContentElement, by) => content.scrollByPoint(0, by, 0), pixels);

/** Reads on until something is there. */
const readUntil = async (page: Page, there: () => Promise<boolean>) => {
  for (let tries = 0; !(await there()); tries++) {
    if (tries > 150) throw new Error('It is nowhere in the list.');
    await scrollOn(page, 600);
    await page.waitForTimeout(150);
  }
};

journey('what happens on a story’s page shows on its card: a like, a vote, a comment, a translation', async ({ page }) => {
  await openStories(page, 'yuki');
  const open = cards(page).filter({ hasText: 'Poll in progress', hasNotText: 'vote(s)' });
  await readUntil(page, async () => (await open.count()) > 0);
  const card = cards(page).filter({ hasText: (await open.first().locator('p').textContent())! });
  const [likes, comments] = (await card.locator('footer').textContent())!.match(/\d+/g)!.map(Number);
  const liked = await card.getByRole('button', { name: 'Like' }).getAttribute('aria-pressed');
  await card.locator('.body').click();

  const story = page.locator('app-pages-post');
  await story.getByRole('button', { name: 'Like' }).click();
  await story.locator('app-poll button').nth(1).click();
  await page.locator('ion-popover').getByText('Vote', { exact: true }).click();
  await story.locator('app-poll').getByRole('button', { pressed: true }).waitFor();
  await writeIn(story.getByPlaceholder('Leave a comment'), 'Half each.\nAlways.');
  await story.getByRole('button', { name: 'Comment' }).dblclick();
  await story.getByText(`Comment (${comments + 1})`).waitFor();
  await story.locator('article').first().getByText('Translate', { exact: true }).click();
  await story.getByText('[en]').waitFor();

  await page.getByRole('button', { name: 'Close' }).click();
  await story.waitFor({ state: 'detached' });
  await card.locator('app-poll').getByRole('button', { pressed: true }).waitFor();
  await card.getByText('[en]').waitFor();
  await card.locator('footer').getByText(`${likes + (liked === 'true' ? -1 : 1)}`).waitFor();
  await card.locator('footer').getByText(`${comments + 1}`).waitFor();
});

journey('a reply to a comment that is deleted meanwhile stays in the field, and goes out as a comment', async ({ page }) => {
  await openStories(page, 'maya');
  await cards(page).nth(2).locator('.body').click();
  const story = page.locator('app-pages-post');
  const comment = story.locator('app-thread article').first();
  await comment.getByText('Reply', { exact: true }).click();
  await writeIn(story.getByPlaceholder('Leave a comment'), 'I was there too');

  await onCommand(page, 'send_comment_create', async (route, { idx, toidx }) => {
    const comments = await meanwhile(page, 'send_comment_list', Number(idx), 0);
    const first = comments.find((one) => one.idx === toidx);
    if (first) await meanwhile(page, 'send_comment_delete', Number(toidx), first.acctid);
    await route.fallback();
  });
  const send = story.getByRole('button', { name: 'Comment' });
  await send.click();
  await page.getByText('Cannot reply to deleted comments').waitFor();
  await send.click();
  await story.locator('app-thread article').last().getByText('I was there too').waitFor();
});

journey('whoever answers below a hundred others sees where their answer stands', async ({ page }) => {
  const [maya, yuki] = [idOf('maya'), idOf('yuki')];
  const [{ idx }] = (await meanwhile(page, 'send_my_post_list', maya, 0)).lists;
  const say = (comment: string, toidx = 0) =>
    meanwhile(page, 'send_comment_create', { idx, acctid: yuki, nicknm: 'yuki', comment, toidx, toacctid: maya });
  const first = await say('Who walked home?');
  for (let k = 0; k < 100; k++) await say('We did, all the way, in the rain.\n'.repeat(5), first.idx);
  await openStories(page, 'maya');
  await askApp(page, 'openers', 'open', 'story', idx, { from: 'tab/commu' });
  const story = page.locator('app-pages-post');
  const comment = story.locator('article', { hasText: 'Who walked home?' });
  await comment.getByText('Reply', { exact: true }).click();
  await writeIn(story.getByPlaceholder('Leave a comment'), 'Me too');
  await story.getByRole('button', { name: 'Comment' }).click();
  await expect(story.locator('article', { hasText: 'Me too' })).toBeInViewport();
});

journey('a deleted story doesn’t come back by the browser’s forward button', async ({ page }) => {
  await openStories(page, 'maya');
  const { lists } = await meanwhile(page, 'send_my_post_list', idOf('maya'), 0);
  await askApp(page, 'openers', 'open', 'story', lists[0].idx, { from: 'tab/commu' });
  const story = page.locator('app-pages-post');
  await story.getByRole('banner').getByRole('button', { name: 'See more' }).click();
  await page.getByText('Delete', { exact: true }).click();
  await page.locator('ion-popover').getByRole('button').last().click();
  await page.waitForURL('**/tab/commu');
  await story.waitFor({ state: 'detached' });
  for (let presses = 0; presses < 2; presses++) {
    await page.evaluate(() => history.forward());
    await page.waitForTimeout(500);
    await expect(story).toHaveCount(0);
  }
  await page.getByRole('tab', { name: 'Home' }).click();
  await page.waitForURL('**/tab/home');
});

journey('another list that is chosen while a page is on its way shows only its own stories', async ({ page }) => {
  await openStories(page, 'maya');
  const next = await hold(page, 'send_post_hot_list');
  await scrollOn(page, 20_000);
  await next.asked;
  // The bar with the lists comes back as soon as someone scrolls up.
  await page.locator('app-commu ion-content').evaluate((content: HTMLIonContentElement) => content.scrollByPoint(0, -80, 0));
  await page.getByRole('tab', { name: 'Latest' }).click();
  const { lists } = await meanwhile(page, 'send_post_genre_list', '-1', 0, 0, 'GLOBAL');
  const newest = lists.slice(0, 2).map(({ nicknm }) => nicknm);
  await cards(page).first().waitFor();
  next.release();
  await page.waitForTimeout(1000);
  const names = await cards(page).locator('.name b').allTextContents();
  expect(names.slice(0, 2)).toEqual(newest);
});

journey('a list shows every story once, but nothing of blocked people', async ({ page }) => {
  const all: { author: number; text: string }[] = [];
  for (let more = 1; more; ) {
    const { lists } = await meanwhile(page, 'send_post_genre_list', '-1', 0, all.length, 'GLOBAL');
    all.push(...lists.map(({ acctid, content }) => ({ author: acctid, text: content })));
    more = lists.length;
  }
  const [{ author: blocked }] = all;
  // The phone knows of the block, the back end still lists the person.
  await reply(page, 'send_acct_block_list', { result: 200, lists: [[blocked, 'usr', 'someone']] });
  await openStories(page, 'maya');
  await page.getByRole('tab', { name: 'Latest' }).click();
  const expected = all.filter(({ author }) => author !== blocked).map(({ text }) => text);
  const read = new Set<string>();
  await readUntil(page, async () => {
    for (const text of await cards(page).locator('p').allTextContents()) read.add(text);
    return expected.every((text) => read.has(text));
  });
  expect([...read].filter((text) => !expected.includes(text))).toEqual([]);
});
