import { until, type WebDriver, type WebElementPromise } from 'selenium-webdriver';
import type {} from '../src/environments/played-phone';
import { expect } from './journey';
import { signIn } from './people';
import { hasWebKit, onIphone } from './webkit';

onIphone.skip(!hasWebKit, 'WebKit can not be installed here');
onIphone.slow(true, 'WebKit draws without a graphics card here');

type See = (what: string) => WebElementPromise;

/** A guest arrives at home. */
const enter = async (iphone: WebDriver, see: See) => {
  await (await see('Skip')).click();
  await (await see('Browse Zelvoria')).click();
  await arrive(iphone, see);
};

const arrive = async (iphone: WebDriver, see: See) => {
  await iphone.wait(until.urlContains('/tab/home'), 30_000);
  await (await see('Do not open for a day')).click();
  await see('Most picked right now');
};

onIphone("in the iPhone's engine a guest finds home", ({ iphone, see }) => enter(iphone, see));

onIphone("in the iPhone's engine a finger leads on by one entry", async ({ iphone, see }) => {
  await enter(iphone, see);
  await (await see('css:app-entry-cards button')).click();
  const slide = 'css:app-slide:not([inert])';
  await see(`${slide} > img`);
  await iphone.sleep(1000);
  const place = async () => (await see(slide)).getAttribute('style');
  for (const next of ['translateY(100%)', 'translateY(200%)']) {
    const before = await place();
    await iphone.actions().move({ x: 200, y: 500 }).press().move({ x: 200, y: 250 }).release().perform();
    await expect.poll(place).not.toBe(before);
    expect(await place()).toContain(next);
  }
});

onIphone("in the iPhone's engine a film shows its first picture", async ({ iphone, see }) => {
  await enter(iphone, see);
  await iphone.executeScript(() => window.phone!.open('zelvoria://clgpost,5'));
  await see('css:app-slide:not([inert]) video.shown');
});

onIphone("in the iPhone's engine a comment's field grows with its words", async ({ iphone, see, request }) => {
  const kept = JSON.stringify(await signIn({ request }, 'maya'));
  await iphone.executeScript((kept: string) => localStorage.setItem('hosted.signed-in', kept), kept);
  await iphone.navigate().refresh();
  await arrive(iphone, see);
  await iphone.executeScript(() => window.phone!.open('zelvoria://post,5'));
  const field = await see('css:app-thread-field textarea');
  const { height } = await field.getRect();
  await field.sendKeys('A few words more than fit. '.repeat(5));
  await expect.poll(async () => (await field.getRect()).height).toBeGreaterThan(height + 30);
});
