import type { Page } from '@playwright/test';
import { refuse } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { chooseInKit, closeInvitation, openLogin, openStories, signOut } from './people';

/** All that the app keeps on the phone. */
const kept = (page: Page) =>
  page.evaluate(async () => {
    const texts = [JSON.stringify(localStorage)];
    for (const { name } of await indexedDB.databases()) {
      const database = await new Promise<IDBDatabase>((resolve) => {
        const opening = indexedDB.open(name!);
        opening.onsuccess = () => resolve(opening.result);
      });
      for (const store of database.objectStoreNames) {
        const reading = database.transaction(store).objectStore(store).getAll();
        await new Promise((resolve) => (reading.onsuccess = resolve));
        texts.push(JSON.stringify(reading.result));
      }
      database.close();
    }
    return texts.join('\n');
  });

const people: Record<string, [kit: string, person: string][]> = {
  'ios-17': [
    ['Sign in with Apple', 'ren'],
    ['Start with Google', 'maya'],
    ['Start with Facebook', 'jordan'],
    ['Start with Kakao', 'haneul'],
    ['Start with Naver', 'seoah'],
  ],
  'android-15': [
    ['Start with Google', 'maya'],
    ['Start with Google', 'yuki'],
  ],
};
for (const [system, members] of Object.entries(people)) {
  journey(`performers sign in one after another on ${system}, and leave nothing behind`, async ({ page }) => {
    await openLogin(page, system);
    for (const [nth, [kit, person]] of members.entries()) {
      await chooseInKit(page, kit, person);
      await page.waitForURL('**/tab/home');
      if (nth === 0) await closeInvitation(page);
      expect(await kept(page)).toContain(person);

      await signOut(page);
      expect(await kept(page)).not.toMatch(new RegExp(person, 'i'));
    }
  });
}

journey('whoever could not be looked up signs in with the next try', async ({ page }) => {
  await openLogin(page);
  const known = await refuse(page, 'send_check_firebase_uid', 416);
  await chooseInKit(page, 'Start with Google', 'maya');
  await page.locator('ion-popover').getByText('Confirm').click();
  await known();
  // The first tap after a sign-in that failed may only free the buttons.
  const people = page.locator('app-kit-chooser');
  await expect(async () => {
    await page.getByRole('button', { name: 'Start with Google' }).click();
    await people.waitFor({ timeout: 1000 });
  }).toPass();
  await people.getByText('maya').first().click();
  await page.waitForURL('**/tab/home');
});

journey('whose sign-in was ended elsewhere is led out, and comes in with the next one', async ({ page }) => {
  await openStories(page, 'yuki');
  await page.locator('app-commu app-story-card').nth(2).locator('.body').click();
  const story = page.locator('app-pages-post');
  await writeIn(story.getByPlaceholder('Leave a comment'), 'Who am I?');
  const known = [await refuse(page, 'send_comment_create', 202), await refuse(page, 'send_login', 202)];
  await story.getByRole('button', { name: 'Comment' }).click();
  await page.locator('ion-popover').getByText('Confirm').click();
  await page.waitForURL('**/login');
  for (const again of known) await again();
  await chooseInKit(page, 'Start with Google', 'yuki');
  await page.waitForURL('**/tab/home');
});

journey('an agency mistypes its password, and signs in with the right one', async ({ page }) => {
  await openLogin(page);
  await page.getByText('Business Member Login').click();
  const [email, password] = [page.getByLabel('Email'), page.getByLabel('Password', { exact: true })];
  await writeIn(email, 'yeoul@example.com');
  await writeIn(password, 'not-this-one');
  await password.press('Enter');
  await page.getByText('Please check password again.').waitFor();
  await expect(email).toHaveValue('yeoul@example.com');
  await expect(password).toHaveValue('');

  await writeIn(password, 'zelvoria');
  await page.getByText('Log in as a Business / Host Member').click();
  await page.waitForURL('**/tab/home');
});

journey('a host finds their address, and chooses a new password by mail', async ({ page, context, received }) => {
  await openLogin(page);
  await page.getByText('Business Member Login').click();
  await page.getByText('Find Account').click();
  await writeIn(page.getByLabel('Business registration number'), '1058900536');
  await page.keyboard.press('Enter');
  await page.getByText('so***@example.com').waitFor();
  await page.getByRole('button', { name: 'Confirm' }).click();

  await page.getByText('Reset Password').click();
  await writeIn(page.locator('app-login-findbiz').getByLabel('Email'), 'sorimaru@example.com');
  await page.getByText('Send password reset mail').click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.locator('app-login-findbiz').waitFor({ state: 'detached' });

  const mail = await context.newPage();
  await mail.goto(await received(/^Mail to sorimaru@example.com: choose a new password at (\S+)/));
  await writeIn(mail.getByRole('textbox'), 'breathe!');
  await mail.getByText('Save').click();
  await mail.getByText('Your password is changed').waitFor();

  await writeIn(page.getByLabel('Email'), 'sorimaru@example.com');
  await writeIn(page.getByLabel('Password', { exact: true }), 'breathe!');
  await page.getByText('Log in as a Business / Host Member').click();
  await page.waitForURL('**/tab/home');
});

journey('a guest who is asked to sign in comes back to where they were', async ({ page }) => {
  await openLogin(page);
  await page.locator('app-login').getByText('Browse Zelvoria').click();
  await closeInvitation(page);
  await page.getByRole('tab', { name: 'Profile' }).click();
  const ask = async () => {
    await page.locator('app-guest-view').getByText('Sign in', { exact: true }).click();
    await page.waitForURL('**/login');
  };

  await ask();
  await page.locator('app-login').getByRole('button', { name: 'Close' }).click();
  await page.waitForURL('**/tab/profile');

  await ask();
  await chooseInKit(page, 'Start with Naver', 'jiho');
  await page.waitForURL('**/tab/home');
  await page.waitForURL('**/tab/profile');
  await page.locator('app-my-performer h1').getByText('jiho').waitFor();
});
