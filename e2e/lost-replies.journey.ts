import { idOf } from '../service/people/demo/cast';
import { loseReply, refuse } from './commands';
import { expect, journey } from './journey';
import { askApp, openStories, signOut } from './people';

const friend = { acctid: idOf('haneul'), nicknm: 'haneul.moves' };

journey('a comment and a gift whose replies got lost are there once after the next try', async ({ page }) => {
  await openStories(page, 'yuki');
  await page.locator('app-commu app-story-card').nth(2).locator('.body').click();
  const story = page.locator('app-pages-post');
  await story.locator('app-thread').waitFor();
  await story.getByPlaceholder('Leave a comment').fill('Only once, please');
  const send = story.getByRole('button', { name: 'Comment' });
  let found = await loseReply(page, 'send_comment_create');
  await send.click();
  await page.getByText('temporarily unstable').waitFor();
  await found();
  await send.click();
  await story.locator('app-thread article').getByText('Only once, please').waitFor();
  await expect(story.getByPlaceholder('Leave a comment')).toHaveValue('');

  await askApp(page, 'gifts', 'give', friend);
  const gift = page.locator('app-gift-popup');
  const balance = async () => Number((await gift.locator('.balance strong').textContent())!.replace(/\D/g, ''));
  const before = await balance();
  await gift.locator('input').fill('50');
  await gift.locator('textarea').fill('For your new strings');
  found = await loseReply(page, 'send_sponsor');
  await gift.locator('ion-button').click();
  await expect(gift.locator('ion-button')).not.toHaveClass(/button-disabled/);
  await expect(gift.locator('textarea')).toHaveValue('For your new strings');
  await found();
  await gift.locator('ion-button').click();
  await page.getByText('delivered successfully').waitFor();
  await gift.waitFor({ state: 'detached' });
  await askApp(page, 'gifts', 'give', friend);
  await expect.poll(balance).toBe(before - 50);
});

journey('whoever signs out is signed out, also when the account is gone', async ({ page }) => {
  await openStories(page, 'maya');
  await refuse(page, 'send_logout_account', 342);
  await signOut(page);
  await page.reload();
  await expect(page).not.toHaveURL(/home/);
});
