import { until, type WebDriver, type WebElementPromise } from 'selenium-webdriver';
import { hasWebKit, onIphone } from './webkit';

onIphone.skip(!hasWebKit, 'WebKit can not be installed here');

/** A guest arrives at home. */
const enter = async (iphone: WebDriver, see: (what: string) => WebElementPromise) => {
  await (await see('Skip')).click();
  await (await see('Browse Zelvoria')).click();
  await iphone.wait(until.urlContains('/tab/home'), 30_000);
  await (await see('Do not open for a day')).click();
  await see('Most picked right now');
};

onIphone("in the iPhone's engine a guest finds home", ({ iphone, see }) => enter(iphone, see));

onIphone("in the iPhone's engine a finger leads on to the next entry", async ({ iphone, see }) => {
  await enter(iphone, see);
  await (await see('css:app-entry-cards button')).click();
  const entry = 'css:app-slide:not([inert]) > img';
  const first = await (await see(entry)).getAttribute('src');
  await iphone.sleep(1000);
  // In a wide window the page stands in the middle.
  const x = await iphone.executeScript<number>('return innerWidth / 2');
  await iphone.actions().move({ x, y: 500 }).press().move({ x, y: 250 }).release().perform();
  await iphone.wait(async () => (await (await see(entry)).getAttribute('src')) !== first, 30_000);
});
