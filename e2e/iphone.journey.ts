import { until } from 'selenium-webdriver';
import { hasWebKit, onIphone } from './webkit';

onIphone.skip(!hasWebKit, 'WebKit can not be installed here');

onIphone("in the iPhone's engine a guest finds home", async ({ iphone, see }) => {
  await (await see('Skip')).click();
  await (await see('Browse Zelvoria')).click();
  await iphone.wait(until.urlContains('/tab/home'), 30_000);
  await (await see('Do not open for a day')).click();
  await see('Most picked right now');
});
