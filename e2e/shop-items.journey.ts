import type { Page } from '@playwright/test';
import { idOf, type Person } from '../service/people/demo/cast';
import { itemId } from '../service/shops/demo/stock';
import { answered, drop, heard, hold, loseReply, meanwhile, reply } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { enterAs, enterAsGuest, openLink, rememberSignIn } from './people';

const cat = itemId('cat');

/** Gives all but so many star pieces away. */
const leaveWith = async (page: Page, name: Person, left: number) => {
  const { spamt = 0 } = await meanwhile(page, 'send_login', idOf(name), 'usr', 9, 'en');
  expect((await meanwhile(page, 'send_sponsor', idOf(name), idOf('khoa'), 'khoa', spamt - left, '')).myspamt).toBe(left);
};

/** What somebody has, and what they have applied for at the booth with the cat. */
const account = async (page: Page, name: Person) => {
  const { lists } = await meanwhile(page, 'send_shop_buy_history_for_user', idOf(name));
  const { spamt } = await meanwhile(page, 'send_login', idOf(name), 'usr', 9, 'en');
  return { spamt, orders: lists.filter(({ shopid }) => shopid === cat).length };
};

/** Somebody looks at the booth with the cat, which takes 200 star pieces, or 250 with a picture. */
const openBooth = async (page: Page, name: Person) => {
  await enterAs(page, name);
  await openLink(page, `shop,${cat}`);
  const booth = page.locator('app-shop-home');
  await booth.getByText('A ten-minute demo').waitFor();
  const apply = booth.getByRole('button', { name: 'Apply', exact: true });
  const choose = (option: number) => booth.getByRole('radio', { name: `Option ${option}` }).click();
  const confirm = page.locator('ion-popover').getByRole('button', { name: 'Apply' });
  return { booth, apply, choose, confirm, sent: booth.getByRole('button', { name: 'Application sent' }) };
};

journey('someone with exactly enough star pieces chooses what they can pay, and an impatient finger buys it once', async ({ page }) => {
  await leaveWith(page, 'jordan', 200);
  const { apply, choose, confirm, sent } = await openBooth(page, 'jordan');
  await apply.click();
  await page.getByText('Please select an option.').waitFor();
  await choose(2);
  await apply.click();
  await page.getByText('You do not have enough Star Pieces').waitFor();

  await choose(1);
  // What is refused is no application.
  const accept = await reply(page, 'send_shop_order_request', { result: 410 });
  await apply.click();
  await confirm.click();
  await page.getByText('This item is sold out.').waitFor();
  await accept();
  await expect(apply).toBeEnabled();

  const sending = await hold(page, 'send_shop_order_request');
  const commands = heard(page);
  await apply.dblclick();
  await confirm.dblclick();
  await sending.asked;
  await expect(apply).toBeDisabled();
  sending.release();
  await expect(sent).toBeFocused();
  await page.getByText('Your application has been sent to the host.').waitFor();
  expect(commands.filter((name) => name === 'send_shop_order_request')).toHaveLength(1);
  expect(await account(page, 'jordan')).toEqual({ spamt: 0, orders: 1 });
});

journey('whoever applies again after a lost reply has applied once, also when the app was closed in between', async ({ page, anotherPhone }) => {
  const { apply, choose, confirm, sent } = await openBooth(page, 'maya');
  const before = await account(page, 'maya');
  await choose(1);
  const found = await loseReply(page, 'send_shop_order_request');
  await apply.click();
  await confirm.click();
  await page.getByText('The network is temporarily unstable.').waitFor();
  await found();
  await apply.click();
  await confirm.click();
  await sent.waitFor();
  expect(await account(page, 'maya')).toEqual({ spamt: before.spamt! - 200, orders: before.orders + 1 });

  const phone = await anotherPhone();
  const closed = await openBooth(phone, 'jordan');
  await closed.choose(2);
  await loseReply(phone, 'send_shop_order_request');
  await closed.apply.click();
  await closed.confirm.click();
  await phone.getByText('The network is temporarily unstable.').waitFor();
  await phone.reload();
  await phone.getByText('Your application has been sent to the host.').waitFor();
});

journey('whoever changes their mind after a lost reply hears that the first application counts', async ({ page }) => {
  const { booth, apply, choose, confirm, sent } = await openBooth(page, 'jordan');
  const before = await account(page, 'jordan');
  await choose(1);
  const found = await loseReply(page, 'send_shop_order_request');
  await apply.click();
  await confirm.click();
  await page.getByText('The network is temporarily unstable.').waitFor();
  await found();
  await choose(2);
  await apply.click();
  await confirm.click();
  await page.getByText('Your earlier application had arrived after all.').waitFor();
  await sent.waitFor();
  await expect(booth.getByRole('button', { name: 'Apply', exact: true })).toHaveCount(0);
  expect(await account(page, 'jordan')).toEqual({ spamt: before.spamt! - 200, orders: before.orders + 1 });
});

journey('a private question about an item is read by who asks and by the host who answers, and by nobody else', async ({ page, anotherPhone }) => {
  const look = async (phone: Page, name: Person) => {
    await rememberSignIn(phone, name);
    await phone.goto(`/?link=cashshop,${itemId('kneepads')}`);
    const item = phone.locator('app-shop-home');
    const received = answered(phone, 'send_cashshop_qna_list');
    await item.getByRole('button', { name: /^Q & A/ }).first().click();
    return { item, received: await (await received).text() };
  };
  const { item: asker } = await look(page, 'jiho');
  await asker.getByRole('button', { name: 'Inquiry' }).first().click();
  await writeIn(asker.getByPlaceholder('Leave a private inquiry'), 'Do they hide an old scar?');
  await asker.getByRole('button', { name: 'Comment' }).click();
  await asker.getByRole('button', { name: 'Q & A (3)' }).first().waitFor();

  const { item: host } = await look(await anotherPhone(), 'backstage');
  const question = host.locator('article', { hasText: 'an old scar' });
  await question.getByRole('button', { name: 'Answer' }).click();
  await writeIn(host.getByPlaceholder('Leave a private answer'), 'All of it, and the new ones.');
  await host.getByRole('button', { name: 'Comment' }).click();
  await host.getByText('and the new ones').waitFor();
  await host.getByRole('button', { name: '구매자 목록' }).waitFor();

  const { item: again } = await look(page, 'jiho');
  await again.getByText('and the new ones').waitFor();
  const { item: stranger, received } = await look(await anotherPhone(), 'maya');
  expect(received).not.toMatch(/scar|new ones/);
  await expect(stranger.locator('app-thread article').first()).toContainText('Private message.');
});

journey('the store opens without its banners, tries its items again, and leads to the checkout once an option is chosen', async ({ anotherPhone }) => {
  const page = await anotherPhone({ locale: 'ko-KR' });
  await drop(page, 'send_cashshop_banner_list');
  const found = await drop(page, 'send_cashshop_list');
  await rememberSignIn(page, 'maya');
  await page.goto('/');
  await page.getByRole('button', { name: '오늘 하루 보지 않기' }).click();
  await page.getByRole('tab', { name: '젤보리아 스토어' }).click();
  const store = page.locator('app-cash-shop');
  const again = store.getByRole('button', { name: '다시 시도' });
  await again.waitFor();
  await found();
  // After two failures in a row the app itself may hold the next command back.
  await expect(async () => {
    if (await again.isVisible()) await again.click();
    await expect(store.locator('app-item-card').first()).toBeVisible({ timeout: 2000 });
  }).toPass();
  await store.getByRole('button', { name: '뷰티', exact: true }).click();
  await expect(store.locator('app-item-card')).toHaveCount(2);
  await store.getByText('무대 메이크업 배우기').click();

  const item = page.locator('app-shop-home');
  const reserve = item.getByRole('button', { name: '예약하기' });
  await reserve.click();
  await reserve.click();
  await page.getByText('예약 옵션을 골라 주세요.').waitFor();
  await item.getByRole('button', { name: '구매 옵션' }).click();
  await page.locator('app-choice-popup').getByText('2인 · with a friend (₩110,000)').click();
  await reserve.click();
  await page.waitForURL('**/shop/payment');
});

journey('a guest who signs in on an item finds their choice and their application; a link to an item that is gone says so', async ({ page }) => {
  await enterAsGuest(page);
  await page.getByRole('tab', { name: 'Star Piece Center' }).click();
  const shop = page.locator('app-sp-shop');
  await shop.getByRole('button', { name: 'By date' }).click();
  await expect(page.getByRole('radio', { name: 'By date' })).toBeChecked();
  await page.getByRole('radio', { name: 'More popular' }).click();
  await shop.locator('app-item-card').first().filter({ hasText: 'the booth’s cat' }).click();
  const item = page.locator('app-shop-home');
  await item.getByRole('button', { name: 'Q & A' }).first().click();
  await expect(item.getByText('Private message.').first()).toBeVisible();
  await item.getByRole('radio', { name: 'Option 2' }).click();
  await item.getByRole('button', { name: 'Apply', exact: true }).click();
  await page.locator('ion-popover').getByRole('button', { name: 'Sign in' }).click();
  await page.getByRole('button', { name: 'Start with Kakao' }).click();
  await page.locator('app-kit-chooser').getByText('haneul').first().click();
  await item.getByRole('button', { name: 'Booking confirmed' }).waitFor();
  await expect(item.getByRole('radio', { name: 'Option 2' })).toBeChecked();

  await openLink(page, 'shop,9999');
  await page.getByText('This item is no longer available.').waitFor();
  await page.waitForURL('**/tab/home');
});
