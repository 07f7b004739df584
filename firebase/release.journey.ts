import { expect, type Page, test } from '@playwright/test';
import { idOf } from '../service/people/demo/cast';
import { openMenu, typeBack } from '../e2e/people';
import { openPhone } from '../e2e/phone';
import { openService } from '../e2e/service';
import { openTalks, pairOf, write } from '../e2e/talks';
import { endSignIn, enter, hasDocument } from './people';

const said = (page: Page) => page.locator('app-message');

let service: Awaited<ReturnType<typeof openService>>;
test.beforeEach(async () => (service = await openService('--site', '.cache/release')));
test.afterEach(() => service.close());

test('two people talk on the release build, also when one has lost the network meanwhile, until both delete their accounts', async ({ browser }) => {
  const [agency, bruna] = await Promise.all([openPhone(browser, service.url), openPhone(browser, service.url)]);
  await Promise.all([enter(agency, 'sonakbi'), enter(bruna, 'bruna')]);
  await openTalks(bruna);

  await agency.goto(`/?link=profileusr,${idOf('bruna')}`);
  await agency.getByRole('button', { name: 'ZelvoriaTalk' }).click();
  await write(agency, 'Would you dance in the rain?');
  await bruna.locator('app-activ').getByText('Would you dance in the rain?').click();
  await said(bruna).getByText('Would you dance in the rain?').waitFor();

  await bruna.context().setOffline(true);
  await write(bruna, 'Only in the rain');
  for (const text of ['It rains on Monday', 'And on Tuesday']) await write(agency, text);
  await said(agency).getByText('And on Tuesday').waitFor();
  await expect(said(agency).getByRole('img', { name: 'Sending' })).toHaveCount(0);
  await bruna.context().setOffline(false);
  for (const phone of [agency, bruna]) {
    await expect.poll(async () => (await phone.locator('app-message .bubble').allInnerTexts()).map((text) => text.trim())).toEqual([
      'Would you dance in the rain?', 'It rains on Monday', 'And on Tuesday', 'Only in the rain',
    ]);
  }

  for (const phone of [agency, bruna]) {
    expect(await hasDocument(`chats/${pairOf('sonakbi', 'bruna')}`)).toBe(true);
    await phone.goto('/');
    await openMenu(phone, 'Setting');
    await phone.getByText('Membership Withdrawal').click();
    await phone.locator('ion-popover').getByRole('button').last().click();
    await typeBack(phone);
    await phone.waitForURL('**/login');
  }
  expect(await hasDocument(`chats/${pairOf('sonakbi', 'bruna')}`), 'whoever leaves last takes the talk away').toBe(false);
});

test('whoever comes back is at home before Google has answered, and leaves when their sign-in is gone', async ({ browser }) => {
  const page = await openPhone(browser, service.url);
  await enter(page, 'camille');
  await endSignIn('camille');
  let answer!: () => void;
  const answered = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/accounts:lookup*', async (route) => {
    await answered;
    await route.continue();
  });
  await page.goto('/');
  await page.locator('app-entry-cards img').first().waitFor();
  answer();
  await page.getByRole('button', { name: 'Skip' }).waitFor();
});
