import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { loseReply } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { addPhoto, openStories } from './people';

const pictures = ['dancer', 'singer', 'actor'].map((name) => `src/assets/imgs/${name}.jpg`);

const openMine = async (page: Page) => {
  const mine = page.getByText('My Posts');
  // The tab takes taps once it has been entered.
  while (!(await mine.isVisible())) {
    await page.locator('app-commu ion-header').getByRole('button', { name: 'See more' }).click();
    await page.waitForTimeout(500);
  }
  await mine.click();
  return page.locator('app-my-stories app-story-card');
};

journey('a story with three photos and a poll outlives every failure, and stands on the tab and under its tag', async ({ page }) => {
  await openStories(page, 'yuki');
  await page.getByRole('button', { name: 'Create a post' }).click();
  const editor = page.locator('app-post-create');
  const words = editor.getByLabel('Write a post here');
  await writeIn(words, 'Which shoes');
  await editor.getByRole('button', { name: 'Close' }).click();
  await editor.waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Create a post' }).click();
  await expect(words).toBeFocused();
  await page.keyboard.type(' for the roof?');
  await writeIn(editor.getByLabel('Story tag (1)'), '#rooftop');
  for (const picture of pictures) await addPhoto(page, picture);
  await editor.getByRole('switch', { name: 'Poll' }).click();
  await expect(editor.getByLabel('Insert option(s) (1)')).toBeFocused();
  await page.keyboard.type('Sneakers, old');
  await writeIn(editor.getByLabel('Insert option(s) (2)'), 'Barefoot');

  const send = editor.getByRole('button', { name: 'Confirm' });
  const understood = page.locator('ion-popover').getByText('Confirm');

  let uploads = 0;
  await page.route('**/service/upload/**', (route) => (++uploads === 2 ? route.abort() : route.continue()));
  await send.dblclick();
  await page.getByText('The upload processing failed').waitFor();
  await understood.click();

  const found = await loseReply(page, 'send_post_create');
  await send.click();
  await page.getByText('Unexpected problem').waitFor();
  await found();
  await understood.click();
  await editor.waitFor({ state: 'detached' });

  await page.getByRole('button', { name: 'Create a post' }).click();
  await page.getByText('has arrived after all').waitFor();
  await editor.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('tab', { name: 'Latest' }).click();
  const story = page.locator('app-commu app-story-card', { hasText: 'Which shoes for the roof?' });
  await story.getByText('Sneakers old').waitFor({ timeout: 30_000 });
  await story.getByText('#rooftop', { exact: true }).click();
  await page.locator('app-hashtag-post app-story-card').getByText('Barefoot').waitFor();
  assert.equal(await page.locator('app-hashtag-post app-story-card .picture').count(), 3);

  await page.locator('app-hashtag-post').getByRole('button', { name: 'Create a post' }).click();
  await expect(editor.getByLabel('Story tag (1)')).toHaveValue('rooftop');
});

journey('whoever writes a story sees its last line', async ({ page }) => {
  await openStories(page, 'yuki');
  await page.getByRole('button', { name: 'Create a post' }).click();
  const words = page.locator('app-post-create').getByLabel('Write a post here');
  // Long words leave much of each line empty.
  await writeIn(words, '오디션프로그램심사위원에게 '.repeat(8));
  await expect.poll(() => words.evaluate((field) => field.scrollHeight - field.clientHeight)).toBe(0);
});

journey('an author who edits a translated story keeps their own words, removes its photo, and pins another one', async ({ page }) => {
  await openStories(page, 'maya');
  const mine = await openMine(page);
  const flyer = mine.filter({ hasText: 'Nine years in the choir' });

  await flyer.getByText('Nine years').click();
  const story = page.locator('app-pages-post');
  await story.getByText('Translate').first().click();
  await story.getByText('[en] Nine years').waitFor();
  await story.getByRole('banner').getByRole('button', { name: 'See more' }).click();
  await page.getByText('Edit', { exact: true }).click();
  const editor = page.locator('app-post-modify');
  const words = editor.getByLabel('Write a post here');
  await expect(words).toHaveValue(/^Nine years/);
  await writeIn(words, `${await words.inputValue()} Twice.`);
  await editor.getByRole('button', { name: 'Delete 1' }).click();
  await editor.getByRole('button', { name: 'Confirm' }).click();
  await editor.waitFor({ state: 'detached' });
  await story.getByText('I framed it anyway. Twice.').waitFor();
  await story.getByRole('button', { name: 'Close' }).click();

  await mine.nth(1).getByRole('button', { name: 'See more' }).click();
  await page.getByText('Pin the post to the Top').click();
  await page.getByText('The post fixed to the Top.').waitFor();
  const stories = mine.locator('.body p');
  const shown = await stories.allTextContents();

  await page.reload();
  await page.getByRole('tab', { name: 'Story' }).click();
  await openMine(page);
  await flyer.getByText('I framed it anyway. Twice.').waitFor();
  await expect(stories).toHaveText(shown);
  assert.equal(await flyer.locator('.picture').count(), 0);
  assert.ok(shown[0] !== (await flyer.locator('.body p').textContent()));
});
