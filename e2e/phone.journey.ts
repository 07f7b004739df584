import type {} from '../src/app/device/played-phone';
import { journey } from './journey';
import { rememberSignIn } from './people';

journey('a message that arrives while the app is open leads to its page, and the back button home again', async ({ page }) => {
  await rememberSignIn(page, 'yeoul');
  await page.goto('/?phone=android-14');
  await page.waitForURL('**/tab/home');
  await page.locator('app-push-banner').waitFor({ state: 'attached' });

  await page.evaluate(() => window.phone?.push({ type: 'postbox', id: '1', title: 'A gift for you', body: 'Open it' }));
  // The banner stays for some seconds only, however slow this machine is.
  await page.getByText('A gift for you').dispatchEvent('click');
  await page.waitForURL('**/mailbox');

  await page.evaluate(() => window.phone?.back());
  await page.waitForURL('**/tab/home');
});
