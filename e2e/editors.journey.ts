import type { Page } from '@playwright/test';
import { challengeId } from '../service/challenges/demo/compete';
import { entriesOf, reply } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { addPhoto, enterAs, openChallenge, pickFile } from './people';

const pictures = ['dancer', 'singer', 'actor'].map((name) => `src/assets/imgs/${name}.jpg`);
const send = (page: Page) => page.locator('app-editor').getByRole('button', { name: 'Confirm' });

/** The media host refuses one of the files that come next. The person reads why, and everything is still there. */
const failOnce = async (page: Page) => {
  let uploads = 0;
  await page.route('**/service/upload/**', (route) => (++uploads === 2 ? route.abort() : route.continue()));
  await send(page).click();
  await page.getByText('The upload processing failed').waitFor();
  await page.locator('ion-popover').getByText('Confirm').click();
  await page.locator('ion-popover').waitFor({ state: 'detached' });
  await expect(page.locator('app-editor .held')).toHaveCount(3);
};

/** What Maya has entered last. */
const newest = async (page: Page) => (await entriesOf(page, 'maya'))[0];

journey('a performer enters a challenge with three photos, of which one arrives only the second time, and finds all of it after a closed door', async ({ page }) => {
  await enterAs(page, 'maya');
  await openChallenge(page, challengeId('hello'));
  await page.getByRole('button', { name: 'Join Challenge' }).last().click();
  const editor = page.locator('app-chall-create');
  await editor.getByRole('button', { name: 'Challenge Info.' }).click();
  await editor.getByText('One photo that introduces you').click();
  await writeIn(editor.getByLabel('Challenge description'), 'Maya. I sing too loud.');
  for (const picture of pictures) await addPhoto(page, picture);
  await failOnce(page);

  const letIn = await reply(page, 'send_clg_post_create', { result: 344 });
  await send(page).click();
  await page.getByText('You cannot upload during the voting period').waitFor();
  await editor.waitFor({ state: 'detached' });
  await letIn();
  await page.getByRole('button', { name: 'Join Challenge' }).last().click();
  await send(page).dblclick();
  await editor.waitFor({ state: 'detached' });

  await page.locator('ion-popover').getByText('Cancel').click();
  await page.locator('app-entry-text').getByText('Maya. I sing too loud.').waitFor();
  expect((await newest(page)).photo.split(',')).toHaveLength(3);
});

journey('the cover of a video is changed, then its words: the old cover doesn’t come back', async ({ page }) => {
  await enterAs(page, 'maya');
  await openChallenge(page, challengeId('eight'));
  const viewer = page.locator('app-pages-chall');
  await viewer.getByRole('button', { name: 'Join Challenge' }).click();
  await writeIn(page.getByLabel('Challenge description'), 'One line.');
  await pickFile(page, 'Add video', 'src/assets/imgs/tutorial_en.mp4');
  await page.getByLabel('End').fill('5');
  await page.getByRole('button', { name: 'Confirm' }).last().click();
  await page.locator('video[controls]').waitFor({ timeout: 60_000 });
  await page.locator('app-video-pick').getByRole('button', { name: 'Confirm' }).click();
  await page.locator('app-video-pick').waitFor({ state: 'detached' });
  await addPhoto(page, pictures[0], 'Cover (optional)');
  await send(page).click();
  await page.locator('app-chall-create').waitFor({ state: 'detached' });
  await page.locator('ion-popover').getByText('Cancel').click();

  const change = async (edit: () => Promise<unknown>) => {
    await viewer.getByRole('button', { name: 'See more' }).click();
    await page.getByText('Edit', { exact: true }).click();
    await edit();
    await send(page).click();
    await page.locator('app-chall-modify').waitFor({ state: 'detached' });
    return newest(page);
  };
  const entered = await newest(page);
  const covered = await change(async () => {
    await page.getByRole('button', { name: 'Delete 1' }).click();
    // The button stands where the other was. A tap at once would count as the second half of a double tap.
    await page.waitForTimeout(400);
    await addPhoto(page, pictures[1], 'Cover (optional)');
  });
  const reworded = await change(() => writeIn(page.getByLabel('Challenge description'), 'One line, twice.'));
  expect(entered).toMatchObject({ playtm: 5, content: 'One line.' });
  expect(covered.thumb).not.toBe(entered.thumb);
  expect(reworded).toMatchObject({ photo: entered.photo, thumb: covered.thumb, playtm: 5, content: 'One line, twice.' });
  await viewer.getByText('One line, twice.').waitFor();
});

journey('an agency shows three photos as a highlight, changes its words and takes it away', async ({ page }) => {
  await enterAs(page, 'yeoul');
  await page.getByRole('tab', { name: 'Profile' }).click();
  const grid = page.locator('app-highlight-grid');
  await grid.locator('temp-hl').first().waitFor();
  const before = await grid.locator('temp-hl').count();
  await grid.getByRole('button', { name: 'Post a new High-light' }).click();
  for (const picture of pictures) await addPhoto(page, picture);
  await writeIn(page.getByLabel('High-light Description'), 'Opening night');
  await failOnce(page);
  await send(page).click();
  await grid.getByRole('button', { name: 'Opening night' }).click();

  const detail = page.locator('app-highlight-detail');
  await expect(detail.locator('app-slider app-picture')).toHaveCount(3);
  await detail.getByRole('button', { name: 'See more' }).click();
  await page.getByText('Edit', { exact: true }).click();
  await page.getByRole('button', { name: 'Delete 2' }).click();
  await writeIn(page.getByLabel('High-light Description'), 'Closing night');
  await send(page).click();
  await detail.getByText('Closing night').waitFor();
  await expect(detail.locator('app-slider app-picture')).toHaveCount(2);

  await detail.getByRole('button', { name: 'See more' }).click();
  await page.getByText('Delete', { exact: true }).click();
  await page.locator('ion-popover').getByText('Delete', { exact: true }).click();
  await detail.waitFor({ state: 'detached' });
  await expect(grid.locator('temp-hl')).toHaveCount(before);
});

journey('what an agency writes in a notice is text, whatever it looks like', async ({ page }) => {
  await enterAs(page, 'yeoul');
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('tab', { name: 'Notice' }).click();
  await page.getByRole('button', { name: 'Post a new notice' }).click();
  await writeIn(page.getByLabel('Title of notice'), '<b>New</b> rooms');
  await writeIn(page.getByLabel('Notice detail'), '<img src=x onerror="document.title=1">\nwww.yeoul.example/"onclick="alert(1)\njavascript:alert(1)');
  await send(page).click();
  await page.locator('app-notice-list').getByText('<b>New</b> rooms').click();

  const detail = page.locator('app-biz-noti-detail');
  await detail.getByText('＜img src=x').waitFor();
  await expect(detail.locator('app-linked-text img, b')).toHaveCount(0);
  const links = detail.getByRole('link');
  await expect(links).toHaveCount(1);
  expect(await links.evaluate((link) => link.getAttributeNames())).not.toContain('onclick');
});
