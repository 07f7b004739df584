import type { Page } from '@playwright/test';
import type {} from '../src/environments/played-phone';
import { idOf } from '../service/people/demo/cast';
import { drop, entriesOf, filmOf, hold, meanwhile, onCommand } from './commands';
import { drag, swipeBack, swipeOn, tryAgain } from './finger';
import { expect, journey } from './journey';
import { chooseInKit, enterAs, enterAsGuest, openChallenge, openLink } from './people';

const viewer = (page: Page) => page.locator('app-pages-chall').last();
const slide = (page: Page) => viewer(page).locator('app-slide:not([inert])');

/** What stands on the screen: the address of its picture. */
const shown = (page: Page) => slide(page).locator('img').first().getAttribute('src');

/** The first entry stands there, and the page has moved in. */
const ready = async (page: Page) => {
  await slide(page).locator('img').first().waitFor();
  await page.waitForTimeout(500);
};

/** Swipes on until the next entry stands there. */
const next = async (page: Page) => {
  const before = await shown(page);
  await swipeOn(page);
  await expect.poll(() => shown(page)).not.toBe(before);
  return shown(page);
};

journey('a long challenge is watched from its first entry to its last, each once, and back again', async ({ page }) => {
  await enterAsGuest(page);
  await openChallenge(page, 1);
  await viewer(page).getByRole('tab', { name: 'Latest' }).click();
  // Until then the most picked entries stand there.
  await viewer(page).getByRole('tab', { name: 'Latest', selected: true }).waitFor();
  await slide(page).locator('img').first().waitFor();
  const seen = [await shown(page)];
  while (seen.length < 49) seen.push(await next(page));
  expect(new Set(seen).size).toBe(49);

  await swipeOn(page);
  await page.waitForTimeout(500);
  expect(await shown(page)).toBe(seen.at(-1));
  for (const before of seen.slice(-4, -1).reverse()) {
    await swipeBack(page);
    await expect.poll(() => shown(page)).toBe(before);
  }
  expect(await viewer(page).locator('video[src]').count()).toBeLessThanOrEqual(3);
});

journey('after the entries of home come others; one that is late doesn’t skip any', async ({ page }) => {
  await enterAsGuest(page);
  const recommended = await hold(page, 'send_recommend_clgpost_list2');
  await page.locator('app-entry-cards').first().getByRole('button').nth(9).click();
  await ready(page);
  for (let k = 9; k < 19; k++) await next(page);
  await recommended.asked;
  const last = await shown(page);
  await swipeOn(page);
  await viewer(page).locator('ion-spinner').waitFor();
  recommended.release();
  await expect.poll(() => shown(page)).not.toBe(last);
  await swipeBack(page);
  await expect.poll(() => shown(page)).toBe(last);
});

journey('an entry that a link opens closes to home, by its button and by the phone’s', async ({ page }) => {
  await enterAsGuest(page, '/?phone=android-14');
  const open = async () => {
    await openLink(page, 'clgpost,5');
    await ready(page);
  };
  await open();
  await viewer(page).getByRole('button', { name: 'Close' }).click();
  await page.waitForURL('**/tab/home');
  await open();
  await page.evaluate(() => window.phone?.back());
  await page.waitForURL('**/tab/home');
});

journey('a tap right after a quick swipe counts, over the entries and beside their comments', async ({ page }) => {
  await enterAsGuest(page);
  await openLink(page, 'clgpost,5');
  await ready(page);
  const comments = page.locator('ion-modal.show-modal');
  for (const to of [300, 600]) {
    await drag(page, [195, 450], [195, to], 4);
    await viewer(page).getByRole('button', { name: 'Comment' }).tap();
    await comments.getByRole('button', { name: 'Close' }).waitFor();
    await page.waitForTimeout(500);
    await drag(page, [195, 60], [195, 200], 4);
    await comments.getByRole('button', { name: 'Close' }).tap();
    await comments.waitFor({ state: 'hidden' });
  }
});

journey('a photo opens at a tap, not when a mouse pulls to the side', async ({ page }) => {
  await enterAsGuest(page);
  const { idx } = (await entriesOf(page, 'haneul')).find(({ photo }) => !photo.endsWith('.mp4'))!;
  await openLink(page, `clgpost,${idx}`);
  await ready(page);
  await page.mouse.move(120, 400);
  await page.mouse.down();
  await page.mouse.move(260, 410, { steps: 5 });
  await page.mouse.up();
  await page.waitForTimeout(500);
  await expect(page.locator('app-image-modal')).toHaveCount(0);
  await page.mouse.click(195, 400);
  await page.locator('app-image-modal').waitFor();
});

journey('comments follow the entry on the screen when its author is blocked, and are gone with the viewer', async ({ page }) => {
  await onCommand(page, 'send_clg_post_comment_list', async (route, { idx }) => {
    const { acctid, nicknm } = await meanwhile(page, 'send_clg_post_info', Number(idx), 0);
    const comment = [1, acctid, nicknm, `about ${idx}`, 0, 0, '2027-01-01 09:00:00', ''];
    await route.fulfill({ json: { status: 200, data: [comment] } });
  });
  await enterAs(page, 'yeoul');
  await openChallenge(page, 1);
  await ready(page);
  await viewer(page).getByRole('button', { name: 'Comment' }).click();
  const panel = page.locator('ion-modal.panel');
  const comment = panel.locator('article p');
  const first = await comment.textContent();
  await panel.locator('article .name').click();
  await page.waitForURL('**/profile/usr');
  await page.locator('app-profile-usr ion-header').getByRole('button', { name: 'See more' }).click();
  await page.getByRole('button', { name: 'Block' }).click();
  await page.locator('ion-popover').getByRole('button', { name: 'Block' }).click();
  await page.waitForURL('**/chall');
  await expect(comment).not.toHaveText(first!);
  await expect(comment).toHaveText(/about/);

  await openLink(page, `profileusr,${idOf('yerin')}`);
  await page.waitForURL('**/profile/usr');
  await page.evaluate(() => {
    const watch = () => {
      const shown = document.querySelector('ion-modal.panel')?.checkVisibility({ visibilityProperty: true });
      if (shown && location.pathname === '/tab/home') document.body.dataset['flashed'] = 'yes';
      requestAnimationFrame(watch);
    };
    watch();
  });
  await page.locator('app-profile-usr', { hasText: 'yerin' }).getByRole('button', { name: 'Close' }).last().click();
  await page.waitForURL('**/tab/home');
  await expect(panel).toHaveCount(0);
  await expect(page.locator('body')).not.toHaveAttribute('data-flashed');
});

journey('a video stops when another page comes over it, alone in memory, and goes on with a tap', async ({ page }) => {
  await enterAs(page, 'maya');
  await openChallenge(page, 1);
  const held = () => viewer(page).locator('video[src]').count();
  const plays = () => page.evaluate(() => [...document.querySelectorAll('video')].filter(({ paused }) => !paused).length);
  await next(page);
  await expect.poll(plays).toBe(1);
  await viewer(page).locator('app-viewer-header .name').click();
  await page.waitForURL('**/profile/usr');
  await expect.poll(plays).toBe(0);
  expect(await held()).toBe(1);
  await page.goBack();
  await page.waitForURL('**/chall');
  await page.waitForTimeout(1000);
  expect([await plays(), await held()]).toEqual([0, 3]);
  await slide(page).getByRole('button', { name: 'Video' }).click();
  await expect.poll(plays).toBe(1);
});

journey('a video that the phone doesn’t let sound yet waits for a tap', async ({ page }) => {
  await enterAsGuest(page);
  await page.evaluate(() => {
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = async () => Promise.reject(new DOMException('', 'NotAllowedError'));
    document.addEventListener('click', () => (HTMLMediaElement.prototype.play = play), { capture: true });
  });
  await openLink(page, `clgpost,${await filmOf(page, 'yerin')}`);
  await slide(page).locator('.touch img').waitFor();
  await slide(page).locator('.touch').click();
  await slide(page).locator('.touch img').waitFor({ state: 'detached' });
  await expect.poll(() => slide(page).locator('video').evaluate((video: HTMLVideoElement) => video.paused)).toBe(false);
});

journey('a guest who signs in to pick an entry comes back to that entry, and walks on from there', async ({ page }) => {
  await enterAsGuest(page);
  await openChallenge(page, 1);
  await ready(page);
  await next(page);
  const wanted = await next(page);
  await viewer(page).getByRole('button', { name: 'Pick', exact: true }).first().click();
  await page.getByRole('button', { name: 'Sign in' }).click();
  await chooseInKit(page, 'Start with Google', 'maya');
  await page.waitForURL('**/chall');
  await expect.poll(() => shown(page)).toBe(wanted);
  await viewer(page).getByRole('button', { name: 'See more' }).waitFor();
  await next(page);
});

journey('a list that fails offers another try, which the next swipe takes too', async ({ page }) => {
  await enterAsGuest(page);
  await openChallenge(page, 1);
  const retry = viewer(page).getByRole('button', { name: 'Retry' });
  for (const [list, command, again] of [
    ['Latest', 'send_clg_post_list', () => tryAgain(retry)],
    ['Popular', 'send_clg_post_rank_list', () => swipeOn(page)],
  ] as const) {
    const back = await drop(page, command);
    await viewer(page).getByRole('tab', { name: list }).click();
    await retry.waitFor();
    await back();
    await again();
    await slide(page).locator('img').first().waitFor();
  }
});
