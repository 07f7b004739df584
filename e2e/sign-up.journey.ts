import type { Page } from '@playwright/test';
import { onCommand } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { addPhoto, openLogin, openStories } from './people';

/** Someone whom the community doesn't know yet signs in with Google. */
const arrive = async (page: Page, name: string) => {
  await openLogin(page);
  await page.getByText('Start with Google').click();
  await writeIn(page.getByLabel('Name'), name);
  await writeIn(page.getByLabel('Email'), `${name}@example.com`);
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.waitForURL('**/create/usr');
};

const tellBirthday = async (page: Page, year: number) => {
  for (const choice of [String(year), 'Jan', '1']) await page.getByRole('button', { name: choice, exact: true }).click();
};

journey('a new user signs up with Google, and takes another ID when theirs is taken', async ({ page }) => {
  let uploads = 0;
  page.on('request', (request) => (uploads += request.method() === 'PUT' ? 1 : 0));
  await arrive(page, 'sora');
  await tellBirthday(page, 2004);
  await page.getByRole('button', { name: 'Creating a profile' }).click();
  await page.getByText('A profile photo is required.').waitFor();
  await addPhoto(page);

  await writeIn(page.getByLabel('ID', { exact: true }), 'jiho.acts');
  await page.getByRole('button', { name: 'Creating a profile' }).click();
  await page.locator('ion-input').getByText('This ID is taken').waitFor();
  await writeIn(page.getByLabel('ID', { exact: true }), 'sora.sings');
  await page.getByRole('button', { name: 'Creating a profile' }).click();
  await page.waitForURL('**/tab/home');
  expect(uploads).toBe(1);

  await page.goForward();
  await page.getByRole('tab', { name: 'Story' }).click();
  await page.waitForURL('**/tab/commu');

  await page.goto('/');
  await page.waitForURL('**/tab/home');
});

journey('whoever is under 14 can only look around', async ({ page }) => {
  await arrive(page, 'young');
  await tellBirthday(page, new Date().getFullYear() - 13);
  await page.getByText('available from the age of 14').waitFor();
  await page.waitForURL('**/tab/home');
  await page.goto('/');
  await page.waitForURL('**/tab/home');
});

journey('an agency that was interrupted continues, and proves its address in its mailbox', async ({ page, received }) => {
  await openLogin(page);
  await page.getByText('Business Member Login').click();
  await page.getByText('Sign up for Business member').click();
  await page.getByText('Join as business Member').click();
  await page.waitForURL('**/create/biz');
  const account = page.locator('app-create-biz');
  await writeIn(account.getByLabel('Email'), 'hello@moonrise.example');
  await writeIn(account.getByLabel('Password', { exact: true }), 'moonrise1');
  await writeIn(account.getByLabel('Confirm password'), 'moonrise1');
  await page.getByRole('button', { name: 'Create account' }).click();
  await page.getByRole('heading', { name: 'Create Business Profile' }).waitFor();
  const proof = await received(/^Mail to hello@moonrise.example: please verify your address at (\S+)/);

  await page.goto('/');
  await page.waitForURL('**/create/biz');
  await addPhoto(page);
  const profile = {
    'Business Name': 'Moonrise Talents',
    'Business registration number': '0098765432',
    'Name of Representative Person': 'Dana Moon',
    'Contact number': '0212345678',
    'Company Location': 'Seoul',
  };
  for (const [field, text] of Object.entries(profile)) await writeIn(page.getByLabel(field), text);
  await page.getByRole('button', { name: 'Create business profile' }).click();
  await page.waitForURL('**/tab/home');

  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByText('(Not authenticated)').waitFor();
  await page.evaluate(() => document.dispatchEvent(new Event('pause')));
  await page.request.get(proof);
  await page.evaluate(() => document.dispatchEvent(new Event('resume')));
  await expect(page.getByText('(Not authenticated)')).toBeHidden();
});

journey('a first story takes a phone that is proven by the code of a text message, and is written at once', async ({ page, received }) => {
  await onCommand(page, 'send_login', async (route) => {
    const response = await route.fetch();
    const { data, ...json } = await response.json();
    await route.fulfill({ response, json: { ...json, data: { ...data, phoneflg: 1, authflg: 1 } } });
  });
  await openStories(page, 'yuki');
  await page.getByRole('button', { name: 'Create a post' }).click();
  await page.getByRole('button', { name: 'Phone Authentication' }).click();
  await writeIn(page.locator('app-phone-verify').getByLabel('Phone number'), '09012345678');
  await page.getByRole('button', { name: 'Request verification code' }).click();
  const code = await received(/^Text message to \+819012345678: .* (\d+)$/);

  const field = page.getByLabel('Please enter a 6-digit verification code.');
  await writeIn(field, code === '123456' ? '654321' : '123456');
  await page.getByRole('button', { name: 'Check verification code' }).click();
  await page.getByText('The verification number does not match.').waitFor();
  await writeIn(field, code);
  await page.getByRole('button', { name: 'Check verification code' }).click();
  await page.getByText('The phone authentication process has been completed.').waitFor();
  await page.waitForURL('**/post/create');
  await page.locator('app-post-create').getByRole('button', { name: 'Close' }).click();
  await page.waitForURL('**/tab/commu');
});
