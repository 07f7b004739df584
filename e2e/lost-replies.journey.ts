import type { Page } from '@playwright/test';
import { idOf } from '../service/people/demo/cast';
import { answered, drop, loseReply, meanwhile, refuse } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { askApp, enterAs, openStories, signOut } from './people';

const friend = { acctid: idOf('haneul'), nicknm: 'haneul.moves' };

/** What the back end has of Yuki's stories, the latest first. */
const storiesOf = async (page: Page) => {
  const { lists } = await meanwhile(page, 'send_my_post_list', idOf('yuki'), 0);
  return lists.map(({ content }) => content);
};

journey('a comment and a gift whose replies got lost are there once after the next try', async ({ page }) => {
  await openStories(page, 'yuki');
  await page.locator('app-commu app-story-card').nth(2).locator('.body').click();
  const story = page.locator('app-pages-post');
  await story.locator('app-thread').waitFor();
  await writeIn(story.getByPlaceholder('Leave a comment'), 'Only once, please');
  const send = story.getByRole('button', { name: 'Comment' });
  let found = await loseReply(page, 'send_comment_create');
  await send.click();
  await page.getByText('temporarily unstable').waitFor();
  await found();
  await send.click();
  await story.locator('app-thread article').getByText('Only once, please').waitFor();
  await expect(story.getByPlaceholder('Leave a comment')).toHaveValue('');

  // One that is seen standing stays there, whatever is said next.
  found = await loseReply(page, 'send_comment_create');
  await writeIn(story.getByPlaceholder('Leave a comment'), 'Seen before it was heard of');
  await send.click();
  await page.getByText('temporarily unstable').waitFor();
  await found();
  await story.getByRole('button', { name: 'Close' }).click();
  await page.locator('app-commu app-story-card').nth(2).locator('.body').click();
  await story.locator('app-thread article').getByText('Seen before it was heard of').waitFor();
  await writeIn(story.getByPlaceholder('Leave a comment'), 'Another one');
  // Two tries in a tunnel hold up none that comes after it.
  await page.context().setOffline(true);
  for (let tries = 0; tries < 2; tries++) {
    const lost = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/api'));
    await send.click();
    await lost;
  }
  await page.context().setOffline(false);
  await send.click();
  await story.locator('app-thread article').getByText('Another one').waitFor();
  await expect(story.locator('app-thread article').getByText('Seen before it was heard of')).toBeVisible();

  await askApp(page, 'gifts', 'give', friend);
  const gift = page.locator('app-gift-popup');
  const balance = async () => Number((await gift.locator('.balance strong').textContent())!.replace(/\D/g, ''));
  const before = await balance();
  await writeIn(gift.locator('input'), '50');
  await writeIn(gift.locator('textarea'), 'For your new strings');
  found = await loseReply(page, 'send_sponsor');
  const lost = page.waitForEvent('requestfailed');
  await gift.locator('ion-button').click();
  await lost;
  await expect(gift.locator('ion-button')).not.toHaveClass(/button-disabled/);
  await expect(gift.locator('textarea')).toHaveValue('For your new strings');
  await found();
  await gift.locator('ion-button').click();
  await page.getByText('delivered successfully').waitFor();
  await gift.waitFor({ state: 'detached' });
  await askApp(page, 'gifts', 'give', friend);
  await expect.poll(balance).toBe(before - 50);
});

journey('whoever comes back to a story that had arrived begins anew; one that was begun outlasts the app', async ({ page }) => {
  await openStories(page, 'yuki');
  const editor = page.locator('app-post-create');
  const write = async (words: string) => {
    await writeIn(editor.getByLabel('Write a post here'), words);
    await editor.getByRole('button', { name: 'Confirm' }).click();
  };
  await page.getByRole('button', { name: 'Create a post' }).click();
  await writeIn(editor.getByLabel('Story tag (1)'), 'rain');
  const found = await loseReply(page, 'send_post_create');
  await write('Singing in the rain');
  await page.locator('ion-popover').getByText('Confirm').click();
  await editor.waitFor({ state: 'detached' });
  await found();
  await page.getByRole('button', { name: 'Create a post' }).click();
  await page.getByText('has arrived after all').waitFor();
  await expect(editor.getByLabel('Write a post here')).toHaveValue('');
  await writeIn(editor.getByLabel('Story tag (1)'), 'sun');
  await write('Dancing in the sun');
  await page.getByText('Post successfully registered').waitFor();
  expect((await storiesOf(page)).slice(0, 2)).toEqual(['Dancing in the sun', 'Singing in the rain']);

  await page.getByRole('button', { name: 'Create a post' }).click();
  await writeIn(editor.getByLabel('Write a post here'), 'Half a thought');
  // Nobody ends the app in the middle of a letter.
  await page.waitForTimeout(500);
  await page.reload();
  await page.getByRole('tab', { name: 'Story' }).click();
  await page.getByRole('button', { name: 'Create a post' }).click();
  await expect(editor.getByLabel('Write a post here')).toHaveValue('Half a thought');
});

journey('a story whose reply got lost is there once, also when the app was closed before the next try', async ({ page }) => {
  await openStories(page, 'yuki');
  const editor = page.locator('app-post-create');
  await page.getByRole('button', { name: 'Create a post' }).click();
  await editor.getByLabel('Story tag (1)').fill('rain');
  await editor.getByLabel('Write a post here').fill('Sung to nobody');
  const found = await loseReply(page, 'send_post_create');
  await editor.getByRole('button', { name: 'Confirm' }).click();
  // The browser's back button closes the alert, and with it the editor.
  await page.locator('ion-popover').getByText('Confirm').waitFor();
  await page.evaluate(() => history.back());
  await editor.waitFor({ state: 'detached' });
  await found();
  await page.reload();
  await page.getByRole('tab', { name: 'Story' }).click();
  // Without a network nobody can say so before it is sent again.
  const gone = await drop(page, 'send_my_post_list');
  const asked = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/api'));
  await page.getByRole('button', { name: 'Create a post' }).click();
  await asked;
  await gone();
  await expect(editor.getByLabel('Write a post here')).toHaveValue('Sung to nobody');
  await editor.getByRole('button', { name: 'Confirm' }).click();
  await page.getByText('Post successfully registered').waitFor();
  expect((await storiesOf(page)).filter((words) => words === 'Sung to nobody')).toHaveLength(1);
});

journey('a story that stands in two tabs is posted once, and is no longer begun when the app closes right after its answer', async ({ page }) => {
  await openStories(page, 'yuki');
  const editor = page.locator('app-post-create');
  await page.getByRole('button', { name: 'Create a post' }).click();
  await editor.getByLabel('Story tag (1)').fill('rain');
  await editor.getByLabel('Write a post here').fill('Sung in two rooms');
  // Nobody opens another tab in the middle of a word.
  await page.waitForTimeout(500);
  const other = await page.context().newPage();
  await other.goto('/');
  await other.getByRole('tab', { name: 'Story' }).click();
  await other.getByRole('button', { name: 'Create a post' }).click();
  const twin = other.locator('app-post-create');
  await expect(twin.getByLabel('Write a post here')).toHaveValue('Sung in two rooms');

  const sent = answered(page, 'send_post_create');
  await editor.getByRole('button', { name: 'Confirm' }).click();
  await sent;
  await twin.getByRole('button', { name: 'Confirm' }).click();
  await page.waitForTimeout(300);
  await page.reload();
  await other.getByText('Post successfully registered').waitFor();
  expect((await storiesOf(page)).filter((words) => words === 'Sung in two rooms')).toHaveLength(1);
  await page.getByRole('tab', { name: 'Story' }).click();
  await page.getByRole('button', { name: 'Create a post' }).click();
  await expect(editor.getByLabel('Write a post here')).toHaveValue('');
});

journey('a talent profile whose reply got lost shows what agencies read, and takes its old words back', async ({ page }) => {
  const talent = async () => (await meanwhile(page, 'send_profile_extra_usr', idOf('yuki'), idOf('yuki'), 'usr')).career;
  await enterAs(page, 'yuki');
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.locator('app-profile').getByText('Audition profile').click();
  const profile = page.locator('app-profile-usr-detail');
  const editor = page.locator('app-modify-usr2');
  const change = async (words: string) => {
    await profile.getByRole('button', { name: 'Audition profile' }).click();
    await writeIn(editor.getByLabel('Career'), words);
    const lost = page.waitForEvent('requestfailed');
    await editor.getByRole('button', { name: 'Confirm' }).click();
    await lost;
  };
  const found = await loseReply(page, 'send_profile_modify_usr');
  await change('World champion');
  await editor.getByRole('button', { name: 'Close' }).click();
  await profile.getByText('World champion').waitFor();

  await change('Champion of the universe');
  await expect(editor.getByRole('button', { name: 'Confirm' })).toBeEnabled();
  await found();
  await writeIn(editor.getByLabel('Career'), 'World champion');
  await editor.getByRole('button', { name: 'Confirm' }).click();
  await editor.waitFor({ state: 'detached' });
  expect(await talent()).toBe('World champion');
});

journey('whoever takes changed words back after a lost reply has taken them back for everybody', async ({ page }) => {
  await openStories(page, 'yuki');
  const [before] = await storiesOf(page);
  await page.getByRole('tab', { name: 'Profile' }).click();
  const change = async (words: string) => {
    await page.locator('app-profile app-story-card').first().getByRole('button', { name: 'See more' }).click();
    await page.getByText('Edit', { exact: true }).click();
    await page.locator('app-post-modify').getByLabel('Write a post here').fill(words);
    await page.locator('app-post-modify').getByRole('button', { name: 'Confirm' }).click();
  };
  const found = await loseReply(page, 'send_post_modify');
  await change('Words that I regret');
  await page.locator('ion-popover').getByText('Confirm').click();
  await found();
  expect(await storiesOf(page)).toContain('Words that I regret');
  await change(before);
  await page.getByText('successfully modified').waitFor();
  expect(await storiesOf(page)).not.toContain('Words that I regret');
});

journey('a gift that never left is not told as delivered, whoever is given something else meanwhile', async ({ page }) => {
  await enterAs(page, 'yuki');
  const gift = page.locator('app-gift-popup');
  const give = async (receiver: typeof friend, amount: string) => {
    await askApp(page, 'gifts', 'give', receiver);
    await writeIn(gift.locator('input'), amount);
    await gift.locator('ion-button').click();
  };
  const other = { acctid: idOf('doyun'), nicknm: 'doyun_gtr' };
  const found = await drop(page, 'send_sponsor');
  await give(friend, '50');
  await page.getByText('temporarily unstable').waitFor();
  await found();
  await gift.getByRole('button', { name: 'Close' }).click();
  await gift.waitFor({ state: 'detached' });
  for (const receiver of [other, friend]) {
    await give(receiver, '50');
    await gift.waitFor({ state: 'detached' });
  }
  for (const { acctid } of [other, friend]) {
    const { lists } = await meanwhile(page, 'send_postbox_list', acctid, 0);
    expect(lists.filter(({ senderid }) => senderid === idOf('yuki'))).toHaveLength(1);
  }
});

journey('a gift whose reply got lost belongs to the tab where it was given', async ({ page }) => {
  await enterAs(page, 'yuki');
  const gift = page.locator('app-gift-popup');
  const found = await loseReply(page, 'send_sponsor');
  await askApp(page, 'gifts', 'give', friend);
  await writeIn(gift.locator('input'), '50');
  await gift.locator('ion-button').click();
  await page.getByText('temporarily unstable').waitFor();
  await found();
  const other = await page.context().newPage();
  await other.goto('/');
  await other.waitForURL('**/tab/home');
  // What an ended run of the app has left is looked up once home is quiet.
  await other.waitForTimeout(3000);
  await expect(other.getByText('delivered')).toHaveCount(0);
  await gift.locator('ion-button').click();
  await page.getByText('delivered successfully').waitFor();
  const { lists } = await meanwhile(page, 'send_postbox_list', friend.acctid, 0);
  expect(lists.filter(({ senderid }) => senderid === idOf('yuki'))).toHaveLength(1);
});

journey('whoever signs out is signed out, also when the account is gone', async ({ page }) => {
  await openStories(page, 'maya');
  await refuse(page, 'send_logout_account', 342);
  await signOut(page);
  await page.reload();
  await expect(page).not.toHaveURL(/home/);
});

journey('whoever signs out without a network gets no more messages on that phone', async ({ page, context }) => {
  const isReachable = answered(page, 'send_gcm_token_reflect');
  await enterAs(page, 'maya');
  await isReachable;
  const write = (msg: string) => meanwhile(page, 'send_sponsor', idOf('yuki'), idOf('maya'), 'maya', 50, msg);
  await write('Sing for us');
  await page.getByText('Sing for us').waitFor();

  await context.route('**/service/**', (route) => route.abort());
  await signOut(page);
  await context.unrouteAll();
  await write('Only for you');
  await expect(page.getByText('Only for you').waitFor({ timeout: 3000 })).rejects.toThrow();
});
