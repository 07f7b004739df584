import type { Page } from '@playwright/test';
import { ElectionRow } from '@app/core/api/rows';
import { idOf } from '../service/people/demo/cast';
import { drop, loseReply, meanwhile, onCommand, reply } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { closeInvitation, enterAsGuest, openLink, rememberSignIn } from './people';

const phone = '2025550143';
const vote = (page: Page) => page.locator('app-vote');
const main = (page: Page) => vote(page).locator('ion-footer ion-button');

const openElection = async (page: Page) => {
  await page.locator('app-votelist button.card').first().click();
  await page.waitForURL('**/util/vote');
};

const pick = async (page: Page, ...names: string[]) => {
  for (const name of names) await vote(page).getByRole('button', { name, exact: true }).click();
};

/** From the picks to the ad, with a code from the phone where it is asked for. */
const send = async (page: Page, received?: (message: RegExp) => Promise<string>) => {
  await main(page).click();
  const number = vote(page).getByLabel('Phone number').first();
  await number.clear();
  // Nobody presses the next button at once: it stands where the one before did.
  await number.pressSequentially(phone, { delay: 40 });
  await main(page).click();
  if (!received) return;
  const code = vote(page).getByLabel('6-digit verification code').first();
  await code.waitFor();
  await writeIn(code, await received(/your Zelvoria code is (\d+)/));
  await vote(page).getByRole('button', { name: 'Check verification code' }).click();
};

/** Sixteen seconds in a moment. */
const seeAd = async (page: Page) => {
  await page.locator('app-ad-overlay [role=timer]').waitFor();
  await page.clock.runFor(16_000);
};

const seven = ['Garam', 'Mir', 'Bada', 'Arin', 'Taeo', 'Haneul', 'Heesu'];

journey('somebody votes from a link, proves the phone, and gets a certificate that is there to stay', async ({ page, received }) => {
  await page.clock.install();
  await rememberSignIn(page, 'maya');
  await page.goto('/?link=election,1&phone=android-15');
  await page.waitForURL('**/util/votelist');
  await openElection(page);
  await pick(page, 'Garam', 'Daon', 'Mir');
  await main(page).click();
  await page.getByText('complete the puzzle').waitFor();
  await pick(page, 'Daon', ...seven.slice(2));
  await send(page, received);
  await page.locator('app-ad-overlay [role=timer]').waitFor();
  // Nobody gets lost on the way.
  await page.evaluate(() => window.phone!.back());
  await seeAd(page);

  const certificate = page.locator('app-certificate');
  // The place that Daon has left is taken last.
  const names = 'Garam, Heesu, Mir, Bada, Arin, Taeo, Haneul';
  await certificate.getByText(names).waitFor();
  await certificate.getByRole('heading', { name: 'maya.rivers' }).waitFor();
  await vote(page).getByRole('button', { name: 'Close' }).click();
  await page.waitForURL('**/util/votelist');
  await openElection(page);
  await certificate.getByText(names).waitFor();
  await page.evaluate(() => window.phone!.back());
  // The address changes before the page does.
  await vote(page).waitFor({ state: 'detached' });
  await page.evaluate(() => window.phone!.back());
  await page.waitForURL('**/tab/home');
});

journey('whoever is refused is back at their picks, and can vote after all', async ({ page, received }) => {
  await page.clock.install();
  await rememberSignIn(page, 'maya');
  await page.goto('/?link=election,1&phone=android-15');
  await openElection(page);
  await pick(page, ...seven);
  const again = async (why: string, stop: () => Promise<void>) => {
    await page.getByText(why).waitFor();
    await expect(main(page)).toContainText('7 / 7');
    await stop();
  };
  let stop = await reply(page, 'send_vote_request', { result: 374 });
  await send(page);
  await again('already voted in this round', stop);
  stop = await drop(page, 'send_vote_request');
  await send(page);
  await again('temporarily unstable', stop);
  await send(page, async () => '000000');
  await again('check the 6-digit', async () => undefined);
  // Nor does anybody lose their picks who goes back while they wait for the code.
  for (const back of [() => window.phone!.back(), () => history.back()]) {
    await send(page);
    await vote(page).getByLabel('6-digit verification code').first().waitFor();
    await page.evaluate(back);
    await expect(main(page)).toContainText('7 / 7');
    // A button that has just come under the finger takes no tap.
    await page.waitForTimeout(500);
  }
  await send(page, received);
  stop = await reply(page, 'send_vote_confirm', { result: 500 });
  await seeAd(page);
  await again('has not been processed', stop);
  // The phone is proven by now.
  await send(page);
  await seeAd(page);
  await page.locator('app-certificate').waitFor();
});

journey('a vote whose reply got lost counts once, and the person hears of it after a restart', async ({ page, received }) => {
  await page.clock.install();
  await rememberSignIn(page, 'maya');
  await page.goto('/?link=election,1');
  await openElection(page);
  await pick(page, ...seven);
  await send(page, received);
  const [found, answered] = [await loseReply(page, 'send_vote_confirm'), await drop(page, 'send_election_info')];
  await seeAd(page);
  await expect(main(page)).toContainText('7 / 7');
  await Promise.all([found(), answered()]);

  await page.goto('/');
  await closeInvitation(page);
  await page.getByText('Your vote has been completed!').waitFor();
  await openLink(page, 'election,1');
  await openElection(page);
  await page.locator('app-certificate').getByText(seven.join(', ')).waitFor();
  const { vote_cast } = await meanwhile(page, 'send_election_info', idOf('maya'), 1);
  expect(vote_cast?.split(',')).toHaveLength(7);
});

journey('an election that begins while somebody looks at the list can be entered, and one without an answer opens nothing', async ({ page }) => {
  await rememberSignIn(page, 'maya');
  const begin = await onCommand(page, 'send_election_list', async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    json.data.lists = ElectionRow.toRows(ElectionRow.fromJson(json.data.lists).lists.map((row) => ({ ...row, voteflg: 2 })));
    await route.fulfill({ response, json });
  });
  await page.goto('/?link=election,1');
  const election = page.locator('app-votelist button.card').first();
  await election.click();
  await page.getByText('not the vote period').waitFor();
  await begin();
  const answer = await reply(page, 'send_election_info', {});
  await election.click();
  await page.getByText('temporarily unstable').waitFor();
  await answer();
  await openElection(page);
});

journey('guests see the elections, and sign in to vote', async ({ page }) => {
  await enterAsGuest(page);
  await openLink(page, 'election,1');
  const elections = page.locator('app-votelist button.card');
  await elections.nth(1).click();
  await page.getByText('not the vote period').waitFor();
  await elections.first().click();
  await page.locator('ion-popover').getByRole('button', { name: 'Sign in' }).click();
  await page.waitForURL('**/login');
});
