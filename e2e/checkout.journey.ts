import { expect, type Page } from '@playwright/test';
import { moneyBack, noneLeft, notOffered } from '@app/core/order';
import { idOf } from '../service/people/demo/cast';
import { drop, hold, meanwhile, onCommand, reply } from './commands';
import { writeIn } from './finger';
import { journey } from './journey';
import { askApp, enterAs } from './people';

const lesson = 'One-to-one lesson for your audition song (online, 50 minutes)';

/** Aoi has ordered nothing before. */
const paidOrders = async (page: Page) => {
  const { lists } = await meanwhile(page, 'send_cashshop_buy_history_for_user', idOf('aoi'));
  return lists.filter(({ orderstate }) => orderstate === 5);
};

const beginOrder = async (page: Page, title: string, button?: string) => {
  await enterAs(page, 'aoi');
  await fillIn(page, title, button);
};

/** She chooses the first option of an item, and says who she is. */
const fillIn = async (page: Page, title: string, button?: string) => {
  await openItem(page, title);
  await orderHere(page, 0, button);
};

const openItem = async (page: Page, title: string) => {
  const { lists } = await meanwhile(page, 'send_cashshop_list', 0);
  await askApp(page, 'openers', 'open', 'storeItem', lists.find((item) => [item.title, item.title_en].includes(title))!.idx, { from: 'tab/home' });
};

const goToCheckout = async (page: Page, option: number, button = '결제하기') => {
  const item = page.locator('app-shop-home');
  await item.getByRole('radio').nth(option).click();
  await item.getByRole('button', { name: button }).click();
  await item.locator('.row').first().waitFor();
  await item.getByRole('button', { name: button }).click();
};

const orderHere = async (page: Page, option: number, button?: string) => {
  await goToCheckout(page, option, button);
  await writeIn(page.getByLabel('구매자 이름'), 'AoiMori');
  await writeIn(page.getByLabel('Phone number'), '');
  await page.keyboard.insertText('+82 10-1234-5678');
  await page.getByText('신용카드').click();
};

/** Two taps of an impatient finger, and what the payment gateway does. */
const openGateway = (page: Page) => page.locator('app-shop-payment').getByRole('button', { name: /₩.*결제하기/ }).dblclick();
const choose = (page: Page, outcome: 'Pay' | 'Pay, and never tell the app' | 'Cancel') => page.frameLocator('dialog iframe').getByRole('button', { name: outcome, exact: true }).click();
const pay = async (page: Page, outcome: 'Pay' | 'Cancel') => {
  await openGateway(page);
  await choose(page, outcome);
};
/** The page takes the next tap. */
const rests = (page: Page) => page.locator('ion-loading').waitFor({ state: 'detached' });

/** In a tab of its own. */
const anotherTab = async (page: Page, title: string) => {
  const other = await page.context().newPage();
  await other.goto('/');
  await other.waitForURL('**/tab/home');
  await fillIn(other, title);
  return other;
};

journey('a buyer looks up an address, takes something off with star pieces, and pays once for a parcel of what they have chosen', async ({ page }) => {
  await beginOrder(page, 'Thin knee pads');
  await page.getByRole('button', { name: '주소 검색' }).click();
  await page.frameLocator('app-local-popup iframe').getByText('서울 마포구 노을동 31-4').click();
  await expect(page.getByLabel('우편번호')).toHaveValue('04001');
  await expect(page.getByLabel('Address', { exact: true })).toBeFocused();
  await writeIn(page.getByLabel('사용할 별조각(SP)'), '100');
  await page.getByText('할인 적용').click();
  await pay(page, 'Pay');
  await page.locator('app-payment-modal').getByText('상품 결제 완료').waitFor();
  expect(await paidOrders(page)).toMatchObject([{ phone: '821012345678', address: '서울 마포구 노을동 31-4', pgcost: 26_000, priceopt: [2, 'S', 24_000] }]);
});

journey('a buyer who has gone back on the way to the gateway, and then cancelled there, buys the lesson after all', async ({ page }) => {
  await beginOrder(page, lesson);
  const order = await hold(page, 'send_cashshop_pay_request');
  await openGateway(page);
  await order.asked;
  await page.goBack();
  order.release();
  await rests(page);
  await orderHere(page, 0);
  await pay(page, 'Cancel');
  await rests(page);
  expect(await paidOrders(page)).toEqual([]);
  await pay(page, 'Pay');
  await page.locator('app-payment-modal').getByText('상품 결제 완료').waitFor();
  expect(await paidOrders(page)).toHaveLength(1);
});

journey('a buyer who closes the gateway’s screen after they have paid isn’t charged again, here or in another tab, and has the order', async ({ page }) => {
  await beginOrder(page, lesson);
  const works = await drop(page, 'send_cashshop_pay_confirm');
  await openGateway(page);
  await choose(page, 'Pay, and never tell the app');
  await page.frameLocator('dialog iframe').getByRole('heading', { name: 'Paid' }).waitFor();
  const other = await anotherTab(page, lesson);
  await openGateway(other);
  await other.getByText('Your earlier payment is confirmed').waitFor();
  await page.getByRole('button', { name: 'Close' }).last().click();
  await page.getByText('We are confirming your payment').waitFor();
  await rests(page);
  await openGateway(page);
  await rests(page);
  await works();
  await page.locator('app-payment-modal').getByText('상품 결제 완료').waitFor();
  expect(await paidOrders(page)).toHaveLength(1);
});

journey('a buyer whose money comes back reads so, and pays anew only at the next tap', async ({ page }) => {
  await beginOrder(page, lesson);
  await drop(page, 'send_cashshop_pay_confirm');
  await pay(page, 'Pay');
  await page.getByText('We are confirming your payment').waitFor();
  await rests(page);
  await reply(page, 'send_cashshop_pay_confirm', { result: moneyBack });
  // The order goes on under the number that it has.
  await reply(page, 'send_cashshop_pay_request', { result: 200 });
  const [answer, order] = [await hold(page, 'send_cashshop_pay_confirm'), await hold(page, 'send_cashshop_pay_request')];
  await openGateway(page);
  await answer.asked;
  answer.release();
  await page.getByText('you get your money back').waitFor();
  await rests(page);
  await openGateway(page);
  await order.asked;
  order.release();
  await page.locator('dialog iframe').waitFor();
});

journey('a payment of which no word has come through is an order when the app starts again', async ({ page }) => {
  await beginOrder(page, lesson);
  const works = await drop(page, 'send_cashshop_pay_confirm');
  await pay(page, 'Pay');
  await page.getByText('We are confirming your payment').waitFor();
  expect(await paidOrders(page)).toEqual([]);
  await works();
  await page.reload();
  await page.getByText('Your earlier payment is confirmed').waitFor();
  expect(await paidOrders(page)).toHaveLength(1);
});

journey('whoever chooses another option while a payment is being confirmed has both', async ({ page }) => {
  await beginOrder(page, lesson);
  const works = await drop(page, 'send_cashshop_pay_confirm');
  await pay(page, 'Pay');
  await page.getByText('We are confirming your payment').waitFor();
  await rests(page);
  await page.locator('app-shop-payment').getByRole('button', { name: 'Close' }).click();
  await works();
  await orderHere(page, 1);
  await expect(page.getByText('We are confirming your payment')).toBeHidden();
  await pay(page, 'Pay');
  await page.locator('app-payment-modal').getByText('상품 결제 완료').waitFor();
  expect((await paidOrders(page)).map(({ priceopt: [key] }) => key).sort()).toEqual([1, 2]);
});

journey('two payments in two tabs, of which no word has come through, are two orders as soon as the network works', async ({ page }) => {
  await beginOrder(page, lesson);
  const other = await anotherTab(page, 'Notes on your self-tape');
  for (const tab of [page, other]) {
    await openGateway(tab);
    await tab.locator('dialog iframe').waitFor();
  }
  const works = await Promise.all([page, other].map((tab) => drop(tab, 'send_cashshop_pay_confirm')));
  await choose(other, 'Pay');
  await other.getByText('We are confirming your payment').waitFor();
  await other.close();
  await choose(page, 'Pay');
  await page.getByText('We are confirming your payment').waitFor();
  await rests(page);
  await page.locator('app-shop-payment').getByRole('button', { name: 'Close' }).click();
  await askApp(page, 'param', 'openPage', 'cashshop/my-buylist', { prev_page: 'tab/shop' });
  const orders = page.locator('app-my-cash-buylist');
  await orders.getByText('We are confirming your payment').waitFor();
  await works[0]();
  await expect(orders.locator('app-order-card')).toHaveCount(2);
  await expect(orders.getByText('We are confirming your payment')).toBeHidden();
  expect(await paidOrders(page)).toHaveLength(2);
});

journey('on the last day of a month a session is reserved for the next one', async ({ page }) => {
  await page.clock.setFixedTime(new Date('2027-01-31T10:00:00+09:00'));
  await beginOrder(page, 'Three pictures for your audition profile', '예약하기');
  // The pale button leads to what is still missing.
  await page.locator('app-shop-payment .pay').tap();
  await page.locator('ion-datetime .calendar-day:not([disabled])').first().click();
  await page.getByRole('button', { name: '15:00' }).click();
  await pay(page, 'Pay');
  await page.locator('app-payment-modal').getByText('2027-02-01 15:00').waitFor();
  expect(await paidOrders(page)).toMatchObject([{ reserved: '2027-02-01 15:00' }]);
});

journey('a buyer of something that costs more by now isn’t charged, sees the new price, and hears when it is gone or sold out', async ({ page }) => {
  await beginOrder(page, lesson);
  await reply(page, 'send_cashshop_pay_request', { result: 200, buyidx: 1, pgcost: 47_000 });
  await onCommand(page, 'send_cashshop_info', async (route) => {
    const answer = await (await route.fetch()).text();
    await route.fulfill({ body: answer.replaceAll('45000', '47000') });
  });
  const confirm = (price: string) => page.locator('app-shop-payment').getByRole('button', { name: `₩ ${price} 결제하기` }).click();
  await confirm('45,000');
  await page.getByText('The price has changed').waitFor();
  for (const [result, text] of [[notOffered, 'no longer available'], [noneLeft, 'This item is sold out']] as const) {
    await reply(page, 'send_cashshop_pay_request', { result });
    await confirm('47,000');
    await page.getByText(text).waitFor();
  }
  await page.locator('app-shop-payment').getByRole('button', { name: 'Close' }).click();
  await page.locator('app-shop-home').getByRole('radio', { name: '₩ 47,000' }).waitFor();
});

journey('a buyer who was away for long finds what they had filled in, and nothing once they have left the order', async ({ page }) => {
  await beginOrder(page, lesson);
  await page.evaluate(() => (window.phone!.pause(), window.phone!.resume(3610)));
  await page.waitForURL('**/tab/home');
  const name = page.getByLabel('구매자 이름');
  await openItem(page, lesson);
  await goToCheckout(page, 0);
  await expect(name).toHaveValue('AoiMori');
  await page.locator('app-shop-payment').getByRole('button', { name: 'Close' }).click();
  await name.waitFor({ state: 'detached' });
  await goToCheckout(page, 0);
  await expect(name).toHaveValue('');
});
