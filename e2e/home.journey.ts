import type { Page } from 'playwright-core';
import { journey } from './journey';
import { enterAsGuest, onCommand, rememberPerformer, rememberSignIn } from './people';

const channel = '**/service/api';
const artists = 3038;

/** The numbers of the commands that the app sends from now on. */
const heard = (page: Page) => {
  const commands: number[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/service/api')) commands.push(request.postDataJSON().cmd);
  });
  return commands;
};

journey('a guest reads home, and is asked to sign in to meet an artist', async (phone) => {
  const { page } = phone;
  await enterAsGuest(phone);
  await page.getByText('Most picked right now').waitFor();
  const audition = page.locator('app-audition-card').last();
  await audition.scrollIntoViewIfNeeded();
  await audition.getByText('In progress').waitFor();

  await page.locator('app-artist-stage .name').click();
  await page.getByText('Log in required').waitFor();
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.waitForURL('**/login');
});

journey('home keeps what has arrived when a list fails, and goes on from there', async (phone) => {
  const { page } = phone;
  let away = true;
  await onCommand(phone, artists, (route) => (away ? route.abort() : route.fallback()));
  await enterAsGuest(phone);
  const again = page.getByRole('button', { name: 'Retry' });
  await again.waitFor();
  await page.getByText('Most picked right now').waitFor();

  away = false;
  const commands = heard(page);
  await again.click();
  await page.locator('app-audition-card').first().waitFor();
  await again.waitFor({ state: 'detached' });
  if (commands[0] !== artists) throw new Error(`Home began again with ${commands}`);
});

/** Opens the app and waits until home has asked for all of these, in this order. */
const expectLoads = async (page: Page, ...expected: number[]) => {
  const commands = heard(page);
  await page.goto('/');
  while (!commands.includes(expected.at(-1)!)) await page.waitForRequest(channel);
  const loads = commands.filter((command) => expected.includes(command));
  if (`${loads}` !== `${expected}`) throw new Error(`Home loaded ${loads}`);
};

journey('home begins the session of a performer after the invitation of the day', async (phone) => {
  await rememberPerformer(phone, 'maya');
  const invitation = phone.page.getByRole('button', { name: 'Do not open for a day' });
  await Promise.all([
    expectLoads(phone.page, 3001, 3403, 3053, 3504, 3026, 3481, 3061, 3038, 3105, 3404),
    invitation.click(),
  ]);
});

journey('home begins the session of an agency, which has neither mail nor stars', async (phone) => {
  await rememberSignIn(phone, 'yeoul');
  await expectLoads(phone.page, 3001, 3403, 3053, 3504, 3026, 3038, 3105, 3404);
  await phone.page.getByLabel('Notification').waitFor();
  if (await phone.page.getByLabel('Star Pieces Box').count()) throw new Error('An agency is offered a mailbox');
});
