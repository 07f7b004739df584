import type { Page } from '@playwright/test';
import { ShopReviewRow, ShopRow } from '@app/core/api/rows';
import { idOf } from '../service/people/demo/cast';
import { loseReply, meanwhile, reply } from './commands';
import { expect, journey } from './journey';
import { addPhoto, enterAs, openLink, openMenu } from './people';

/** The number of an item of the points shop, by its picture. */
const serviceOf = async (page: Page, picture: string) => {
  const { lists } = await meanwhile(page, 'send_shop_list', 0);
  return ShopRow.fromJson(lists).lists.find(({ mainimg }) => mainimg.startsWith(picture))!.idx;
};

const agree = (page: Page) => page.locator('ion-popover').getByRole('button', { name: 'Confirm' }).click();

journey('a user asks to cancel, the host agrees, and the star pieces are back', async ({ page, anotherPhone }) => {
  await enterAs(page, 'haneul');
  await openMenu(page, 'Use of Star Piece Center');
  const order = page.locator('app-my-buylist app-order-card', { hasText: 'booth’s cat' });
  const cancel = async () => {
    await order.getByRole('button', { name: 'Cancel the use' }).click();
    await agree(page);
  };
  const accept = await reply(page, 'send_shop_cancel_request', { result: 500 });
  await cancel();
  await page.getByText('A problem occurred').waitFor();
  await expect(order).toContainText('Booking confirmed');
  await accept();
  // It arrives, but nobody hears of it: the next try says the same.
  const found = await loseReply(page, 'send_shop_cancel_request');
  await cancel();
  await page.getByText('temporarily unstable').waitFor();
  await found();
  await cancel();
  await page.getByText('Cancellation of the application has been requested').waitFor();
  await expect(order).toContainText('Cancellation request');
  await expect(order.getByRole('button', { name: 'Cancel the use' })).toBeHidden();

  const host = await anotherPhone();
  await enterAs(host, 'sorimaru');
  await openLink(host, `shop,${await serviceOf(page, 'cat-')}`);
  await host.getByRole('button', { name: /Applicants/ }).click();
  await host.getByPlaceholder('Search Applicant').fill('HANEUL');
  const sale = host.locator('app-shop-buylist app-order-card');
  await sale.getByRole('button', { name: 'Confirm cancellation' }).click();
  await agree(host);
  await host.getByText('Your application has been canceled').waitFor();
  await expect(sale).toContainText('Cancellation confirmed');

  await page.locator('app-my-buylist').getByRole('button', { name: 'Close' }).click();
  await openMenu(page, 'My Star Pieces(SP)');
  await expect(page.locator('app-entry-row').first()).toHaveText(/Cancellation confirmed.*\+200\sSP/);
  const { spamt } = await meanwhile(page, 'send_login', idOf('haneul'), 'usr', 0, 'en');
  await expect(page.locator('app-sp-box section')).toContainText(`${spamt!.toLocaleString()}\u00a0SP`);
});

journey('a review with a photo whose reply got lost is there once, as it was mended', async ({ page }) => {
  await enterAs(page, 'haneul');
  await openMenu(page, 'Use of Star Piece Center');
  await page.locator('app-my-buylist').getByRole('button', { name: 'Add review post' }).click();
  const editor = page.locator('app-review-create');
  const write = async (words: string) => {
    await editor.getByLabel('Describe your experience').fill(words);
    await editor.getByRole('button', { name: 'Confirm' }).click();
  };
  await addPhoto(page);
  const found = await loseReply(page, 'send_shop_review_create');
  await write('My rnage has grown');
  await page.getByText('temporarily unstable').waitFor();
  await found();
  await write('My range has grown');
  await page.getByText('You have registered a new review').waitFor();

  const rows = await meanwhile(page, 'send_shop_review_list', 0, await serviceOf(page, 'microphone-'), 0);
  const written = ShopReviewRow.fromJson(rows).lists.filter(({ comment }) => comment.startsWith('My r'));
  expect(written.map(({ comment, photo }) => [comment, photo.length > 4])).toEqual([['My range has grown', true]]);
});
