import type { Page } from '@playwright/test';
import { MagazineRow } from '@app/core/api/rows';
import { drop, loseReply, meanwhile, onCommand } from './commands';
import { tryAgain, writeIn } from './finger';
import { expect, journey } from './journey';
import { chooseInKit, enterAs, enterAsGuest } from './people';
import { idOf } from '../service/people/demo/cast';
import { playFilms } from './video-service';

const openMagazine = async (page: Page) => {
  await page.getByRole('tab', { name: 'Challenge' }).click();
  await page.getByRole('button', { name: 'Magazine' }).click();
  return page.locator('app-magazine');
};

/** The newest article comes with two films of the video service, before its second and behind its last page. */
const addFilms = (page: Page, ...films: string[]) =>
  onCommand(page, 'send_magazine_list', async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    const [first, ...others] = MagazineRow.fromJson(json.data.lists).lists;
    json.data.lists = MagazineRow.toRows([{ ...first, yt_url: films.join(), yt_loc: '2,4' }, ...others]);
    await route.fulfill({ response, json });
  });

journey('an article with three pages and two films is read, liked, talked about and shared', async ({ page, anotherPhone }) => {
  await playFilms(page, 'gone');
  await addFilms(page, 'rehearsal', 'gone');
  const shared: string[] = [];
  await page.exposeFunction('shareOut', (url: string) => shared.push(url));
  await page.addInitScript(() => {
    navigator.share = async (content) => void (window as unknown as { shareOut: (url?: string) => void }).shareOut(content?.url);
  });
  await page.route('**/magazine/l/page-*-1-*', (route) => route.abort(), { times: 1 });
  await enterAs(page, 'maya');
  const cover = (await openMagazine(page)).locator('.body > button').first();
  const title = (await cover.locator('b').textContent())!;
  await cover.click();

  const article = page.locator('app-magazine-view');
  await article.getByRole('heading', { name: title }).waitFor();
  await expect(article.locator('.body > *')).toHaveCount(5);
  const kinds = await article.locator('.body > *').evaluateAll((pieces) => pieces.map(({ tagName }) => tagName.toLowerCase()));
  expect(kinds).toEqual(['app-picture', 'app-video-slot', 'app-picture', 'app-picture', 'app-video-slot']);
  const lostPage = article.locator('app-picture').nth(1);
  await lostPage.scrollIntoViewIfNeeded();
  await lostPage.locator('img').waitFor();
  await article.getByText('rehearsal is ready').click();
  await article.getByText('rehearsal plays').waitFor();
  // What can't play leads to its own page.
  const film = page.waitForEvent('popup');
  await article.locator('app-video-slot').getByRole('button', { name: title }).click();
  await (await film).waitForURL('**/watch?v=gone');
  await page.bringToFront();

  const heart = article.getByRole('button', { name: 'Like' });
  const likes = Number(await heart.textContent());
  const wasLiked = (await heart.getAttribute('aria-pressed')) === 'true';
  await heart.click();
  await expect(heart).toContainText(`${likes + (wasLiked ? -1 : 1)}`);

  const comments = Number(/\d+/.exec((await article.getByText(/^Comment \(/).textContent())!)![0]);
  await writeIn(article.getByPlaceholder('Leave a comment'), 'I have a notebook like that.');
  const lost = await loseReply(page, 'send_magazine_comment_create');
  await article.getByRole('button', { name: 'Comment' }).click();
  await page.getByText('temporarily unstable').waitFor();
  await lost();
  await article.getByRole('button', { name: 'Comment' }).click();
  await article.getByText(`Comment (${comments + 1})`).waitFor();
  await expect(article.getByText('I have a notebook like that.')).toHaveCount(1);

  await article.getByRole('button', { name: 'Share' }).click();
  await expect.poll(() => shared.length).toBe(1);
  const friend = await anotherPhone();
  await friend.goto(shared[0]);
  await friend.getByRole('button', { name: 'Skip' }).click();
  await friend.getByText('Browse Zelvoria').click();
  await friend.locator('app-magazine-view').getByText(`Comment (${comments + 1})`).waitFor();
  await friend.locator('app-magazine-view').getByRole('button', { name: 'Close' }).click();
  await friend.waitForURL('**/tab/home');
});

journey('the magazine comes after a failure, and a guest who signs in on an article finds what they like there', async ({ page }) => {
  await meanwhile(page, 'send_magazine_like', { idx: 1, acctid: idOf('maya'), nicknm: 'maya', toacctid: 0, type: 1 });
  await enterAsGuest(page);
  const found = await drop(page, 'send_magazine_list');
  const magazine = await openMagazine(page);
  const retry = magazine.getByRole('button', { name: 'Retry' });
  await retry.waitFor();
  await found();
  await tryAgain(retry);
  await magazine.locator('.body > button').first().click();
  const heart = page.locator('app-magazine-view').getByRole('button', { name: 'Like' });
  await expect(heart).toHaveAttribute('aria-pressed', 'false');
  await heart.click();
  await page.locator('ion-popover').getByText('Sign in', { exact: true }).click();
  await chooseInKit(page, 'Start with Google', 'maya');
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
});
