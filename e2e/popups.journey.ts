import { journey, type Phone } from './journey';
import { enterAsGuest, rememberPerformer } from './people';

/** Asks something of one of the app's services, twice, as a double tap does. */
const doubleTap = ({ page }: Phone, service: string, method: string, ...values: unknown[]) =>
  page.evaluate(
    async ([service, method, values]) => {
      const asked = (await window.phone!.app!(service)) as Record<string, (...values: readonly unknown[]) => void>;
      asked[method](...values);
      asked[method](...values);
    },
    [service, method, values] as const,
  );

journey('a guest is asked to sign in, and is led there', async (phone) => {
  const { page } = phone;
  await enterAsGuest(phone);
  const prompt = page.getByText('Log in required');

  await doubleTap(phone, 'gate', 'member', 3);
  await prompt.waitFor();
  await page.keyboard.press('Escape');
  await prompt.waitFor({ state: 'detached' });

  await doubleTap(phone, 'gate', 'member', 3);
  await page.locator('ion-button:focus').waitFor();
  await page.keyboard.press('Enter');
  await page.waitForURL('**/login');
  await prompt.waitFor({ state: 'detached' });
});

journey('a performer checks in, sends star pieces, and sees the balance follow', async (phone) => {
  const { page } = phone;
  await rememberPerformer(phone, 'yuki');
  await page.goto('/?phone=android-14&link=post,1');
  await page.waitForURL('**/post');

  await doubleTap(phone, 'utilHelper', 'openPopup', 'checkIn', {});
  await page.getByText('Check today!').dblclick();
  await page.getByText('Today Checked').waitFor();
  await page.evaluate(() => window.phone!.back());
  await page.getByText('Today Checked').waitFor({ state: 'detached' });

  const popup = page.locator('ion-popover');
  await doubleTap(phone, 'gifts', 'give', { acctid: 1, nicknm: 'haneul.moves' });
  await popup.getByText('1,150 SP').waitFor();
  await page.getByLabel('Number of Star Pieces to send').fill('100');
  await page.getByText('Send Star Pieces').dblclick();
  await page.getByText('has been delivered').waitFor();

  await doubleTap(phone, 'gifts', 'give', { acctid: 1, nicknm: 'haneul.moves' });
  await popup.getByText('1,050 SP').waitFor();
});
