import type { Page } from 'playwright-core';
import { journey } from './journey';
import { openStories } from './people';

const pictures = ['dancer', 'singer', 'actor'].map((name) => `src/assets/imgs/${name}.jpg`);

const addPhoto = async (page: Page, picture: string) => {
  const library = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add photo' }).click();
  await (await library).setFiles(picture);
  await page.locator('app-img-pick').getByRole('button', { name: 'Confirm' }).and(page.locator(':not(.button-disabled)')).click();
  await page.locator('app-img-pick').waitFor({ state: 'detached' });
};

journey('a story with three photos and a poll outlives a failed upload, and stands on the tab', async (phone) => {
  const { page } = phone;
  await openStories(phone, 'maya');
  await page.getByRole('button', { name: 'Create a post' }).click();
  const editor = page.locator('app-post-create');
  await editor.getByLabel('Write a post here').fill('Which shoes for the roof?');
  await editor.getByLabel('Story tag (1)').fill('rooftop');
  for (const picture of pictures) await addPhoto(page, picture);
  await editor.getByRole('switch', { name: 'Poll' }).click();
  await editor.getByLabel('Insert option(s) (1)').fill('Sneakers, old');
  await editor.getByLabel('Insert option(s) (2)').fill('Barefoot');

  const sent: string[] = [];
  await page.route('**/service/upload/**', (route) => {
    sent.push(route.request().url());
    return sent.length === 2 ? route.abort() : route.continue();
  });
  const send = editor.getByRole('button', { name: 'Confirm' });
  await send.dblclick();
  await page.getByText('The upload processing failed').waitFor();
  await page.locator('ion-popover').getByText('Confirm').click();
  await send.click();

  const story = page.locator('app-commu app-story-card', { hasText: 'Which shoes for the roof?' });
  await story.getByText('Sneakers old').waitFor({ timeout: 30_000 });
});
