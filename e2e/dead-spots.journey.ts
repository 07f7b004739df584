import http from 'node:http';
import type { AddressInfo } from 'node:net';
import { drop, hold } from './commands';
import { drag, writeIn } from './finger';
import { expect, journey } from './journey';
import { enterAs, enterAsGuest } from './people';

journey('every file that comes later gets lost once, and home is whole all the same', async ({ page }) => {
  const lost = new Set<string>();
  await page.route('**/chunk-*.js', (route) => {
    const file = route.request().url();
    return lost.has(file) ? route.fallback() : (lost.add(file), route.abort());
  });
  await page.goto('/');
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByText('Browse Zelvoria').click();
  for (const part of ['app-artist-stage', 'app-audition-card', 'ion-refresher', 'app-side-menus'])
    await page.locator(part).first().waitFor({ state: 'attached' });
});

journey('what a dead spot has broken is there for whoever comes back to it', async ({ page }) => {
  await enterAsGuest(page);
  await page.locator('app-audition-card').first().waitFor();
  const lost = /service\/api|assets|\.mp4/;
  await page.route(lost, (route) => route.abort());
  await page.getByRole('tab', { name: 'Story' }).click();
  await page.getByRole('button', { name: 'Retry' }).waitFor();
  await page.getByRole('tab', { name: 'Home' }).click();
  await page.unroute(lost);

  await page.getByRole('tab', { name: 'Story' }).click();
  await page.locator('app-commu app-story-card').first().waitFor();
  const broken = () => page.evaluate(() => [...document.images].filter((picture) => picture.complete && !picture.naturalWidth).length);
  await expect.poll(broken).toBe(0);
});

journey('one’s own profile says once that there is no network', async ({ page }) => {
  await enterAs(page, 'haneul');
  await page.locator('app-audition-card').first().waitFor();
  await page.route('**/service/api', (route) => route.abort());
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.locator('app-profile').getByRole('button', { name: 'Retry' }).waitFor();
  // A toast would show by now.
  await page.waitForTimeout(1000);
  expect(await page.getByText('The network is temporarily unstable').count()).toBe(1);
});

journey('a list of home that gets lost takes no words away from whoever writes by then', async ({ page }) => {
  const banners = await hold(page, 'send_banner_list');
  await drop(page, 'send_recommend_clgpost_list');
  await enterAs(page, 'jordan');
  await banners.asked;
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.locator('app-my-performer app-story-card').first().getByRole('button', { name: 'See more' }).click();
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Edit' }).click();
  const words = page.getByLabel('Write a post here');
  await writeIn(words, 'Written anew on the bus');
  const lost = page.waitForEvent('requestfailed');
  banners.release();
  await lost;
  // Long enough for whatever people hear of it.
  await page.waitForTimeout(500);
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.locator('app-my-performer').getByText('Written anew on the bus').waitFor();
});

journey('nor does one’s own profile that was pulled down before', async ({ page }) => {
  await enterAs(page, 'jordan');
  await page.getByRole('tab', { name: 'Profile' }).click();
  const story = page.locator('app-my-performer app-story-card').first();
  await story.waitFor();
  const profile = await hold(page, 'send_profile_account_usr');
  await drop(page, 'send_profile_extra_usr');
  await drag(page, [195, 150], [195, 820], 30);
  await profile.asked;
  await story.getByRole('button', { name: 'See more' }).click();
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Edit' }).click();
  await writeIn(page.getByLabel('Write a post here'), 'Written anew on the bus');
  const lost = page.waitForEvent('requestfailed');
  profile.release();
  await lost;
  await page.waitForTimeout(500);
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.locator('app-my-performer').getByText('Written anew on the bus').waitFor();
});

journey('a film that got lost plays after all', async ({ page }) => {
  await enterAsGuest(page);
  await page.route('**/*.mp4', (route) => route.abort(), { times: 1 });
  await page.goto('/?link=clgpost,3');
  await page.waitForFunction(() => [...document.querySelectorAll('video')].some((film) => film.currentTime > 0.5));
});

journey('the app begins anew when its code got lost, but not for ever, and never for its styles', async ({ page }) => {
  let pages = 0;
  page.on('domcontentloaded', () => pages++);
  const app = page.getByRole('button', { name: 'Skip' });
  const code = '**/main-*.js';
  await page.route(code, (route) => route.abort(), { times: 1 });
  await page.goto('/');
  await app.waitFor();
  expect(pages).toBe(2);

  await page.route('**/styles-*.css', (route) => route.abort(), { times: 1 });
  await page.goto('/');
  await app.waitFor();
  await page.waitForFunction(() => [...document.styleSheets].some(({ href }) => href?.includes('styles-')));
  expect(pages).toBe(3);

  // Some servers answer with their first page what they don't have.
  await page.clock.install();
  await page.route(code, (route) => route.fulfill({ contentType: 'text/html', body: '<!doctype html>' }));
  await page.goto('/');
  for (let k = 0; k < 8; k++) {
    await page.clock.runFor(60_000);
    await page.waitForTimeout(300);
  }
  expect(pages).toBe(7);
});

journey('the app comes after its code has broken off half way, again and again', async ({ page }) => {
  const half = http.createServer((_, response) => {
    response.writeHead(200, { 'Content-Type': 'text/javascript', 'Content-Length': 1000 }).write('//', () => response.destroy());
  });
  await new Promise<void>((opened) => half.listen(0, opened));
  const url = `http://localhost:${(half.address() as AddressInfo).port}`;
  await page.route('**/main-*.js', (route) => route.continue({ url }), { times: 8 });
  await page.clock.install();
  await page.goto('/');
  await expect(async () => {
    await page.clock.runFor(30_000);
    expect(await page.getByRole('button', { name: 'Skip' }).count()).toBe(1);
  }).toPass({ timeout: 30_000 });
  half.close();
});

journey('whoever taps their own tab while another one is still on its way stays', async ({ page }) => {
  await enterAsGuest(page);
  let arrive!: () => void;
  const arrival = new Promise<void>((resolve) => (arrive = resolve));
  await page.route('**/chunk-*.js', async (route) => {
    if (page.url().endsWith('/tab/home')) await arrival;
    return route.fallback();
  });
  await page.goto('/');
  await page.getByRole('tab', { name: 'Story' }).click();
  await page.getByRole('tab', { name: 'Home' }).click();
  arrive();
  await page.locator('app-side-menus').waitFor({ state: 'attached' });
  expect(page.url()).toContain('/tab/home');
});
