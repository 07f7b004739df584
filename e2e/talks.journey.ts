import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { idOf } from '../service/people/demo/cast';
import { answered, hold } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { enterAs, openLink, openMenu, pickFile } from './people';
import { openTalks, pairOf, sayMany, tapMessage, travelling, write } from './talks';

const said = (page: Page) => page.locator('app-message');

/** Reads a talk from its end up to a message, and answers that and all that follow it. */
const readUp = async (page: Page, first: string) => {
  const bubbles = page.locator('app-message .bubble');
  let texts: string[] = [];
  await page.mouse.move(195, 300);
  while (!texts.includes(first)) {
    const shown = (await bubbles.allInnerTexts()).map((text) => text.trim());
    // Rows have no text until the list has measured them. Whoever has gone past some goes back for them.
    if (shown.every(Boolean)) {
      const isKnown = !texts.length || shown.some((text) => texts.includes(text));
      texts = [...shown.slice(0, texts.length ? Math.max(shown.indexOf(texts[0]), 0) : undefined), ...texts];
      await page.mouse.wheel(0, isKnown ? -400 : 200);
    }
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  return texts.slice(texts.indexOf(first));
};

const options = (page: Page) => page.locator('app-chat').getByRole('button', { name: 'See more' });

journey('an agency writes to a performer whom it has found; both see at once what happens, until the performer leaves', async ({ page, anotherPhone }) => {
  const bruna = await anotherPhone();
  await Promise.all([enterAs(page, 'sonakbi'), enterAs(bruna, 'bruna')]);
  await openTalks(bruna);
  await openLink(page, `profileusr,${idOf('bruna')}`);
  await page.getByRole('button', { name: 'ZelvoriaTalk' }).click();
  await page.getByText('Say hello to begin your talk.').waitFor();
  await write(page, 'Would you dance in the rain? <3\nhttps://sonakbi.example.com/rain');
  await expect(said(page).getByRole('link')).toHaveAttribute('href', 'https://sonakbi.example.com/rain');

  const row = bruna.locator('app-activ app-person-row').filter({ hasText: 'Would you dance' });
  await row.getByRole('img', { name: 'New message' }).waitFor();
  await row.getByRole('button').click();
  await said(bruna).getByText('Would you dance in the rain? <3').click({ button: 'right' });
  await bruna.getByRole('button', { name: 'Translate' }).click();
  await said(bruna).getByText('[en] Would you dance in the rain? <3').waitFor();
  await write(bruna, 'Only in the rain');
  await said(page).getByText('Only in the rain').waitFor();

  await options(page).last().click();
  await pickFile(page, 'Add photo', 'src/assets/imgs/tutorial_en_1.jpg');
  await page.getByRole('button', { name: 'Send photo' }).click();
  await said(page).getByRole('button', { name: 'Photo' }).click();
  const viewer = page.locator('app-image-modal');
  await viewer.locator('img.seen').waitFor();
  await expect(viewer.getByRole('button', { name: 'Delete' }), 'it is still on its way').toHaveCount(0);
  await viewer.getByRole('button', { name: 'Close' }).click();
  await said(bruna).getByRole('button', { name: 'Photo' }).waitFor();
  await said(page).getByRole('button', { name: 'Photo' }).click();
  await page.getByRole('button', { name: 'Delete' }).click();
  for (const phone of [page, bruna]) await said(phone).getByText('Deleted message.').waitFor();

  await options(bruna).first().click();
  await bruna.getByRole('button', { name: 'Leave the ZelvoriaTalk' }).click();
  await bruna.locator('ion-popover').getByRole('button', { name: 'Leave' }).click();
  await bruna.waitForURL('**/activ');
  await expect(bruna.locator('app-activ')).not.toContainText('Deleted message.');
  await write(page, 'The rain is back');
  await bruna.locator('app-activ').getByText('The rain is back').waitFor();
});

journey('one phone loses its network while the other writes thirty messages: both end with all of them; words that cross on a slow line are new to both', async ({ page, anotherPhone }) => {
  const lab = await anotherPhone();
  const network = await travelling(page);
  await Promise.all([enterAs(page, 'maya'), enterAs(lab, 'voicelab')]);
  for (const phone of [page, lab]) await tapMessage(phone, pairOf('maya', 'voicelab'));
  for (const phone of [page, lab]) await said(phone).getByText('a page to warm up with').waitFor();

  await network('no network');
  await write(page, 'Written in a tunnel');
  await said(page).filter({ hasText: 'Written in a tunnel' }).getByRole('img', { name: 'Sending' }).waitFor();
  for (let k = 1; k <= 30; k++) await write(lab, `Breath ${k}`);
  await expect(said(lab).getByText('Breath 30')).toBeVisible();
  await expect(page.locator('app-chat')).not.toContainText('Breath');

  await network('a network');
  await said(page).getByText('Breath 30').waitFor();
  // Its place is that of its arrival.
  await expect(said(page).getByRole('img', { name: 'Sending' })).toHaveCount(0);
  await expect(said(lab).getByText('Written in a tunnel')).toBeInViewport();
  const breaths = Array.from({ length: 30 }, (_, k) => `Breath ${k + 1}`);
  for (const phone of [page, lab]) expect(await readUp(phone, 'Breath 1')).toEqual([...breaths, 'Written in a tunnel']);

  const words = ['I cannot come today', 'See you at two'];
  // These leave the phones once both have gone from the talk.
  const gone = [page, lab].map(async (phone, k) => {
    await phone.route('**/documents/say', (route) => Promise.all(gone).then(() => route.continue()));
    await write(phone, words[k]);
    await phone.locator('app-chat').getByRole('button', { name: 'Close' }).click();
    await phone.waitForURL('**/tab/home');
  });
  await Promise.all(gone);
  for (const phone of [page, lab]) await openTalks(phone);
  for (const phone of [page, lab]) {
    const row = phone.locator('app-activ app-person-row').filter({ hasText: new RegExp(words.join('|')) });
    await row.getByRole('img', { name: 'New message' }).waitFor();
    await row.getByRole('button').click();
    for (const text of words) await expect(said(phone).getByText(text)).toBeInViewport();
    await phone.locator('app-chat').getByRole('button', { name: 'Close' }).click();
    await expect(row.getByRole('img', { name: 'New message' })).toHaveCount(0);
  }
});

journey('a thousand messages are read up to the first, and a tap leads back to the last', async ({ page }) => {
  await sayMany(page, 'kumo', 'camille', 1000);
  await enterAs(page, 'camille');
  const account = await hold(page, 'send_profile_account_usr', { acctid: idOf('kumo') });
  await tapMessage(page, pairOf('kumo', 'camille'));
  await said(page).getByText('Message 1000').waitFor();
  // The other phone called itself "kumo" there.
  const name = page.locator('app-chat').getByRole('heading');
  await expect(name).toHaveText('Checking the name...');
  account.release();
  await expect(name).toHaveText('KUMO Promotion');
  expect(await readUp(page, 'Message 1')).toEqual(Array.from({ length: 1000 }, (_, k) => `Message ${k + 1}`));
  const down = page.getByRole('button', { name: 'Go to the newest message' });
  await expect(down.locator('i'), 'nothing is new').toHaveCount(0);
  await down.click();
  await expect(said(page).getByText('Message 1000')).toBeInViewport();
});

journey('what was written without a network goes out once, also when the app was closed meanwhile', async ({ page, anotherPhone }) => {
  const lab = await anotherPhone();
  const network = await travelling(page);
  await Promise.all([enterAs(page, 'maya'), enterAs(lab, 'voicelab')]);
  await tapMessage(page, pairOf('maya', 'voicelab'));
  await said(page).getByText('a page to warm up with').waitFor();
  await network('no network');
  await write(page, 'Written on the bus');
  await writeIn(page.locator('app-writer textarea'), 'and not yet sent');
  await said(page).filter({ hasText: 'Written on the bus' }).getByRole('img', { name: 'Sending' }).waitFor();

  await tapMessage(lab, pairOf('maya', 'voicelab'));
  await write(lab, 'Where are you?');
  await lab.goto('/');
  await lab.waitForURL('**/tab/home');
  await openTalks(lab);
  const row = lab.locator('app-activ app-person-row').filter({ hasText: 'Written on the bus' });
  await expect(row).toHaveCount(0);

  await network('a network');
  await page.goto('/');
  await row.getByRole('img', { name: 'New message' }).waitFor();
  await row.getByRole('button').click();
  await expect(said(lab).last()).toContainText('Written on the bus');
  await page.waitForURL('**/tab/home');
  await tapMessage(page, pairOf('maya', 'voicelab'));
  await expect(page.getByPlaceholder('Write a message')).toHaveValue('and not yet sent');
  await write(lab, 'Get off at the river');
  for (const phone of [page, lab]) {
    await said(phone).getByText('Get off at the river').waitFor();
    await expect(said(phone).getByText('Written on the bus')).toHaveCount(1);
  }
});

/** As large as cameras make them, for a talk too. */
const cameraPhoto = async () => {
  const noise = { type: 'gaussian', mean: 128, sigma: 60 } as const;
  const buffer = await sharp({ create: { width: 900, height: 1100, channels: 3, background: 'gray', noise } }).jpeg().toBuffer();
  return { name: 'IMG_1.jpg', mimeType: 'image/jpeg', buffer };
};

journey('photos and the words after them arrive in their order, though the app ended right then; what still waits is not left behind unasked', async ({ page, anotherPhone }) => {
  const lab = await anotherPhone();
  await Promise.all([enterAs(page, 'maya'), enterAs(lab, 'voicelab')]);
  for (const phone of [page, lab]) await tapMessage(phone, pairOf('maya', 'voicelab'));
  const photo = await cameraPhoto();
  const sendTwo = async () => {
    for (let k = 0; k < 2; k++) {
      await options(page).last().click();
      await pickFile(page, 'Add photo', photo);
      await page.getByRole('button', { name: 'Send photo' }).click();
    }
  };
  const sent = sendTwo();
  await page.route('**/aws/**', (route) => sent.then(() => route.abort()));
  await sent;
  const failed = page.locator('ion-popover').filter({ hasText: 'The upload processing failed' });
  await failed.waitFor();
  await expect(said(page).locator('.waiting')).toHaveCount(0);
  await page.unrouteAll();
  await page.reload();
  await page.waitForURL('**/tab/home');
  await failed.getByRole('button', { name: 'Confirm' }).click();
  await expect(failed).toHaveCount(0);
  await tapMessage(page, pairOf('maya', 'voicelab'));
  for (let k = 0; k < 2; k++) await page.getByRole('button', { name: 'Send photo' }).click();
  await write(page, "That's me");
  await said(page).getByText("That's me").waitFor();
  await page.reload();
  await said(lab).getByText("That's me").waitFor();
  for (const place of [-3, -2]) await expect(said(lab).nth(place).getByRole('button', { name: 'Photo' })).toBeVisible();

  await page.waitForURL('**/tab/home');
  await tapMessage(page, pairOf('maya', 'voicelab'));
  await said(page).getByText("That's me").waitFor();
  const tab = await page.context().newPage();
  await tab.goto('/');
  await tab.waitForURL('**/tab/home');
  await page.route('**/documents/say', (route) => route.abort());
  await write(page, 'One more thing');
  await openMenu(tab, 'Setting');
  await tab.getByRole('button', { name: 'Log out' }).click();
  await tab.locator('ion-popover').getByText('Log out', { exact: true }).click();
  await tab.getByText('A message hasn’t been sent yet.').waitFor();
  await page.unrouteAll();
  await tab.getByRole('button', { name: 'Cancel' }).click();
  await said(lab).getByText('One more thing').waitFor();
});

journey('a push message opens its talk from a cold start; a banner there leads on to another talk, where what comes into a pocket stays new', async ({ page, anotherPhone }) => {
  const studio = await anotherPhone();
  const isReachable = answered(page, 'send_gcm_token_reflect');
  await Promise.all([enterAs(page, 'maya'), enterAs(studio, 'ohhu')]);
  await isReachable;
  const startFromMessage = async () => {
    const start = await hold(page, 'send_version_check');
    await page.reload();
    await page.waitForURL('**/landing');
    await tapMessage(page, pairOf('maya', 'voicelab'));
    start.release();
    await said(page).getByText('a page to warm up with').waitFor();
  };
  await startFromMessage();

  await tapMessage(studio, pairOf('maya', 'ohhu'));
  await write(studio, 'The light is good today');
  await page.locator('app-push-banner').getByText('The light is good today').click();
  await said(page).getByText('The light is good today').waitFor();
  await page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden' });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await write(studio, 'It will rain tomorrow');
  await said(page).getByText('It will rain tomorrow').waitFor();
  // The system ends an app that nobody looks at.
  await startFromMessage();
  await page.locator('app-chat').last().getByRole('button', { name: 'Close' }).click();
  await page.waitForURL('**/tab/home');
  await openTalks(page);
  const row = page.locator('app-activ app-person-row').filter({ hasText: 'It will rain tomorrow' });
  await row.getByRole('img', { name: 'New message' }).waitFor();
});
