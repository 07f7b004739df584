import type { Page } from '@playwright/test';
import { idOf, type Person } from '../service/people/demo/cast';
import { itemId } from '../service/shops/demo/stock';
import { answered, drop, hold, loseReply, meanwhile, reply } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { addPhoto, askApp, enterAs, openLink, openMenu } from './people';

const agree = (page: Page) => page.locator('ion-popover').last().getByRole('button', { name: 'Yes, cancel' }).click();

journey('a user asks to cancel, the host agrees, and the star pieces are back, to be spent at once', async ({ page, anotherPhone }) => {
  await enterAs(page, 'haneul');
  await openMenu(page, 'Use of Star Piece Center');
  const order = page.locator('app-my-buylist app-order-card', { hasText: 'booth’s cat' });
  const cancel = async () => {
    await order.getByRole('button', { name: 'Cancel the use' }).click();
    await agree(page);
  };
  const accept = await reply(page, 'send_shop_cancel_request', { result: 500 });
  const renewed = answered(page, 'send_shop_buy_history_for_user');
  await cancel();
  await page.getByText('A problem occurred').last().waitFor();
  await renewed;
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
  await openLink(host, `shop,${itemId('cat')}`);
  await host.getByRole('button', { name: /Applicants/ }).click();
  await writeIn(host.getByPlaceholder('Search Applicant'), 'HANEUL');
  const sale = host.locator('app-shop-buylist app-order-card');
  await sale.getByRole('button', { name: 'Confirm cancellation' }).click();
  await agree(host);
  await host.getByText('Your application has been canceled').waitFor();
  await expect(sale).toContainText('Cancellation confirmed');

  // Without them there are too few for this.
  await openLink(page, `shop,${itemId('onepicture')}`);
  const item = page.locator('app-shop-home');
  await item.getByRole('radio', { name: 'Option 2' }).click();
  await item.getByRole('button', { name: 'Apply', exact: true }).click();
  await page.locator('ion-popover').getByRole('button', { name: 'Cancel' }).click();
  await item.getByRole('button', { name: 'Close' }).click();
  await openMenu(page, 'My Star Pieces(SP)');
  await expect(page.locator('app-entry-row').first()).toHaveText(/cancellation confirmed.*\+200\sSP/);
  const { spamt } = await meanwhile(page, 'send_login', idOf('haneul'), 'usr', 0, 'en');
  await expect(page.locator('app-sp-box app-balance')).toContainText(`${spamt!.toLocaleString()}\u00a0SP`);
});

journey('a review with a photo whose reply got lost is there once', async ({ page }) => {
  await enterAs(page, 'haneul');
  await openMenu(page, 'Use of Star Piece Center');
  await page.locator('app-my-buylist').getByRole('button', { name: 'Add review post' }).click();
  const editor = page.locator('app-review-create');
  await addPhoto(page);
  const found = await loseReply(page, 'send_shop_review_create');
  await writeIn(editor.getByLabel('Describe your experience'), 'My range has grown');
  await editor.getByRole('button', { name: 'Confirm' }).click();
  await page.getByText('temporarily unstable').waitFor();
  await found();
  await editor.getByRole('button', { name: 'Confirm' }).click();
  await page.getByText('You have registered a new review').waitFor();

  const rows = await meanwhile(page, 'send_shop_review_list', 0, itemId('range'), 0);
  const written = rows.filter(({ comment }) => comment.startsWith('My range'));
  expect(written.map(({ comment, photo }) => [comment, photo.length > 4])).toEqual([['My range has grown', true]]);
});

const openStoreOrders = async (page: Page, name: Person) => {
  await enterAs(page, name);
  await askApp(page, 'param', 'openPage', 'cashshop/my-buylist', { prev_page: 'tab/shop' });
  return page.locator('app-my-cash-buylist app-order-card');
};

const openSales = async (page: Page, host: Person, item: string) => {
  await enterAs(page, host);
  await openLink(page, `cashshop,${itemId(item)}`);
  await page.getByRole('button', { name: '구매자 목록' }).click();
  return page.locator('app-cash-shop-buylist app-order-card');
};

journey('a host sends a parcel with a typed number and a carrier, and its buyer follows it', async ({ page, anotherPhone }) => {
  const host = await anotherPhone();
  const sale = (await openSales(host, 'backstage', 'shoe')).filter({ hasText: 'doyun' });
  const ship = async () => sale.getByRole('button', { name: '배송 준비' }).click();
  const dialog = host.locator('app-pay-yes-no-popup');
  const confirm = dialog.getByRole('button', { name: 'Confirm' });
  await ship();
  await writeIn(dialog.getByLabel('배송 송장 번호'), '6810&45=7');
  await expect(confirm).toBeDisabled();
  await dialog.getByLabel('택배사 선택').click();
  await host.locator('app-choice-popup').getByText('한진택배').click();
  // What was typed is there again when the network has lost it.
  const found = await drop(host, 'send_cashshop_order_confirm_for_host');
  await confirm.click();
  await host.getByText('temporarily unstable').waitFor();
  await found();
  await dialog.waitFor({ state: 'detached' });
  await ship();
  await confirm.click();
  await host.getByText('배송 준비로 처리했어요.').waitFor();
  await expect(sale).toContainText('배송 준비 중');

  // Nobody waits for the store's catalogue to read their orders.
  await hold(page, 'send_cashshop_list');
  const order = (await openStoreOrders(page, 'doyun')).filter({ hasText: '6810&45=7' });
  await expect(order).toContainText('배송 준비 중');
  await order.getByRole('button', { name: '배송 조회' }).click();
  const parcel = page.locator('app-shipnum-popup');
  for (const text of ['6810&45=7', '한진택배', '집화처리']) await expect(parcel).toContainText(text);
  await parcel.getByRole('heading').tap();
  await parcel.waitFor({ state: 'detached' });
});

journey('a buyer asks for a refund in the store, and what star pieces have paid comes back once the host agrees', async ({ page, anotherPhone }) => {
  const order = (await openStoreOrders(page, 'seoah')).filter({ hasText: 'One-to-one lesson' });
  const dialog = page.locator('app-pay-yes-no-popup');
  const confirm = dialog.getByRole('button', { name: 'Confirm' });
  await order.getByRole('button', { name: '환불 요청' }).click();
  await expect(confirm).toBeDisabled();
  await writeIn(dialog.locator('textarea'), 'The line was too bad to sing.');
  await confirm.click();
  await page.getByText('환불을 요청했어요.').waitFor();
  await expect(order).toContainText('The line was too bad to sing.');
  await expect(order.getByRole('button', { name: '환불 요청' })).toBeHidden();

  const host = await anotherPhone();
  const sale = (await openSales(host, 'voicelab', 'lesson')).filter({ hasText: 'too bad to sing' });
  await sale.getByRole('button', { name: '취소/환불 승인' }).click();
  await host.locator('app-pay-yes-no-popup').getByRole('button', { name: 'Confirm' }).click();
  await host.getByText('취소/환불 요청을 승인').waitFor();

  await page.locator('app-my-cash-buylist').getByRole('button', { name: 'Close' }).click();
  const { spamt } = await meanwhile(page, 'send_login', idOf('seoah'), 'usr', 9, 'en');
  await openMenu(page, `${spamt!.toLocaleString()}\u00a0SP`);
  await expect(page.locator('app-entry-row').first()).toHaveText(/cancellation confirmed.*\+200\sSP/);
});
