import type { Page } from '@playwright/test';
import type {} from '../src/environments/played-phone';
import { challengeId } from '../service/challenges/demo/compete';
import { idOf, type Person } from '../service/people/demo/cast';
import { entriesOf, hold, meanwhile, reply } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { enterAs, openChallenge, openLink } from './people';

const viewer = (page: Page) => page.locator('app-pages-chall').last();
const pick = (page: Page) => viewer(page).getByRole('button', { name: /^Pick!?$/ }).first();
const picks = async (page: Page) => Number(await viewer(page).locator('app-entry-bar .mark').nth(1).textContent());
const performer = (page: Page) => viewer(page).locator('app-viewer-header .name').textContent();

/** What a performer has entered in a challenge that still goes on. */
const entryOf = async (page: Page, name: Person) =>
  (await entriesOf(page, name)).find(({ clgidx }) => clgidx === challengeId('eight'))!;

/** Goes on to the next entry, or back to the one before. */
const turn = async (page: Page, key: 'ArrowDown' | 'ArrowUp' = 'ArrowDown') => {
  await page.keyboard.press(key);
  await page.waitForTimeout(400);
};

/** Goes on until there is an entry that can still be picked. */
const findUnpicked = async (page: Page) => {
  while ((await pick(page).getAttribute('aria-pressed')) === 'true') await turn(page);
};

journey('a pick counts once, and one that is refused is taken back from its own entry', async ({ page }) => {
  await enterAs(page, 'maya');
  await openChallenge(page, 1);

  await findUnpicked(page);
  const before = await picks(page);
  await pick(page).dblclick();
  await expect.poll(() => picks(page)).toBe(before + 1);
  await page.waitForTimeout(1000);
  await expect(page.getByText('You cannot cancel your vote')).toHaveCount(0);
  await pick(page).click();
  await page.getByText('You cannot cancel your vote').waitFor();
  expect(await picks(page)).toBe(before + 1);

  await findUnpicked(page);
  const [name, refused] = [await performer(page), await picks(page)];
  await reply(page, 'send_clg_post_like', { result: 346 });
  const late = await hold(page, 'send_clg_post_like');
  await pick(page).click();
  await late.asked;
  await expect.poll(() => picks(page)).toBe(refused + 1);
  await turn(page);
  const next = await picks(page);
  late.release();
  await page.getByText('You only can vote during Picking period').waitFor();
  expect(await picks(page)).toBe(next);
  await turn(page, 'ArrowUp');
  expect([await performer(page), await picks(page)]).toEqual([name, refused]);
  await expect(pick(page)).toHaveAttribute('aria-pressed', 'false');
});

journey('people comment on an entry, answer each other, and look at who does; the phone’s back button closes the panel, then the viewer', async ({ page }) => {
  await enterAs(page, 'yuki', '/?phone=android-14');
  const { idx, reply: said } = await entryOf(page, 'maya');
  await openLink(page, `clgpost,${idx}`);
  const opener = viewer(page).locator('app-entry-bar .mark').last();
  await expect(opener).toHaveText(`${said}`);
  await opener.click();

  const panel = page.locator('ion-modal.show-modal');
  const [field, send] = [panel.getByPlaceholder('Leave a comment'), panel.getByRole('button', { name: 'Comment' })];
  await writeIn(field, 'Eight more, please');
  await field.press('ArrowDown');
  await send.dblclick();
  await panel.getByRole('heading', { name: `Comment ${said + 1}` }).waitFor();
  await panel.locator('article').first().getByText('Reply', { exact: true }).click();
  await writeIn(field, 'Mine too');
  await send.click();
  await expect(panel.locator('article').nth(1)).toContainText('Mine too');
  await expect(panel.locator('article').last()).toContainText('Eight more, please');

  const back = () => page.evaluate(() => window.phone?.back());
  await panel.locator('article .name').first().click();
  await page.waitForURL('**/profile/usr');
  await panel.waitFor({ state: 'hidden' });
  await back();
  await panel.getByText('Mine too').waitFor();
  await back();
  await panel.waitFor({ state: 'detached' });
  await expect(opener).toHaveText(`${said + 2}`);
  await back();
  await page.waitForURL('**/tab/home');
});

journey('whoever comments below forty others, or answers one of them, sees their own words', async ({ page }) => {
  await enterAs(page, 'yuki');
  const { idx } = await entryOf(page, 'maya');
  const [acctid, toacctid] = [idOf('yeoul'), idOf('maya')];
  const say = (k: number) =>
    meanwhile(page, 'send_clg_post_comment_create', { idx, acctid, toacctid, nicknm: 'yeoul', comment: `${k} ${'and more '.repeat(k)}`, toidx: 0 });
  for (let k = 0; k < 40; k++) await say(k);
  await openLink(page, `clgpost,${idx}`);
  await viewer(page).locator('app-entry-bar .mark').last().click();
  const panel = page.locator('ion-modal.show-modal');
  const send = async (words: string) => {
    await writeIn(panel.getByPlaceholder('Leave a comment'), words);
    await panel.getByRole('button', { name: 'Comment' }).click();
    await expect(panel.getByText(words, { exact: true })).toBeInViewport();
  };
  await send('Mine is the last one');
  await panel.getByText('Reply', { exact: true }).last().click();
  await send('And this an answer');
});

journey('performers see who has picked their entry, and whose picks are only counted', async ({ page }) => {
  await enterAs(page, 'maya');
  const { idx, like } = await entryOf(page, 'maya');
  await meanwhile(page, 'send_clg_post_like', { idx, acctid: idOf('yeoul'), type: 1 });
  await openLink(page, `clgpost,${idx}`);
  await viewer(page).locator('app-entry-bar .mark').nth(1).click();
  const panel = page.locator('ion-modal.show-modal');
  await panel.getByRole('heading', { name: `Pick! ${like + 1}` }).waitFor();
  await expect(panel.getByText('Picks by business profile')).toContainText('1');
  await panel.locator('app-person-row').first().click();
  await page.waitForURL('**/profile/usr');
});

journey('a translation is read, and the performer’s own words are changed', async ({ page }) => {
  await enterAs(page, 'haneul');
  await openLink(page, `clgpost,${(await entryOf(page, 'haneul')).idx}`);
  const text = viewer(page).locator('app-entry-text');
  const words = (await text.textContent())!.trim();
  const choose = async (option: string) => {
    await viewer(page).getByRole('button', { name: 'See more' }).click();
    await page.locator('ion-action-sheet').getByRole('button', { name: option, exact: true }).click();
    await page.locator('ion-action-sheet').waitFor({ state: 'detached' });
  };
  await choose('Translate');
  await expect(text).toContainText('[en]');
  await choose('Edit');
  const editor = page.locator('app-chall-modify');
  await expect(editor.getByLabel('Challenge description')).toHaveValue(words);
  await writeIn(editor.getByLabel('Challenge description'), `${words}!`);
  await editor.getByRole('button', { name: 'Confirm' }).click();
  await editor.waitFor({ state: 'detached' });
  await expect(text).toHaveText(`${words}!`);
});
