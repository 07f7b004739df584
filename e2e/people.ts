import type { Page, Route } from 'playwright-core';
import type { Phone } from './journey';

/** A new person looks around without an account, and sends the invitation of the day away. */
export const enterAsGuest = async ({ page }: Phone, address = '/') => {
  await page.goto(address);
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByText('Browse Zelvoria').click();
  await closeInvitation(page);
};

/** Sends away what invites people at the first sight of home. */
export const closeInvitation = async (page: Page) => {
  await page.getByRole('button', { name: 'Do not open for a day' }).click();
  await page.locator('ion-popover').waitFor({ state: 'detached' });
};

/** From the walkthrough to the sign-in page. */
export const openLogin = async (page: Page, phone = 'android-15') => {
  await page.goto(`/?phone=${phone}`);
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByText('Sign in', { exact: true }).click();
  await page.waitForURL('**/login');
};

/** Asks something of one of the app's services, where no page offers it yet. */
export const askApp = ({ page }: Phone, service: string, method: string, ...values: unknown[]) =>
  page.evaluate(
    async ([service, method, values]) => {
      const asked = (await window.phone!.app!(service)) as Record<string, (...values: readonly unknown[]) => unknown>;
      void asked[method](...values);
    },
    [service, method, values] as const,
  );

/** The phone remembers someone of the demo community who signed in by e-mail, such as "yeoul" (an agency). */
export const rememberSignIn = (phone: Phone, name: string) =>
  remember(phone, 'sign-in', { email: `${name}@example.com`, password: 'zelvoria' });

/** The phone remembers a performer who signed in with Google: "yuki" or "maya". */
export const rememberPerformer = async (phone: Phone, name: 'yuki' | 'maya') => {
  const provider = 'google';
  const chosen = await phone.page.request.post(`${phone.url}/service/kits/choose`, { data: { kit: provider, uid: `demo_${name}` } });
  const { token } = await chosen.json();
  await remember(phone, 'credential', { provider, token });
};

const remember = async ({ page, url }: Phone, way: string, proof: object) => {
  const answer = await page.request.post(`${url}/service/hosted/auth/${way}`, { data: proof });
  await page.addInitScript((kept) => {
    if (!sessionStorage.getItem('remembered')) localStorage.setItem('hosted.signed-in', kept);
    sessionStorage.setItem('remembered', 'yes');
  }, await answer.text());
};

/** A performer opens the story tab. */
export const openStories = async (phone: Phone, name: 'yuki' | 'maya') => {
  const { page } = phone;
  await rememberPerformer(phone, name);
  await page.goto('/');
  await closeInvitation(page);
  await page.getByRole('tab', { name: 'Story' }).click();
  await page.locator('app-commu app-story-card').first().waitFor();
};

/** Takes a photo from the library as it is cropped. */
export const addPhoto = async (page: Page, picture = 'src/assets/imgs/tutorial_en_1.jpg') => {
  const library = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add photo' }).click();
  await (await library).setFiles(picture);
  await page.locator('app-img-pick').getByRole('button', { name: 'Confirm' }).and(page.locator(':not(.button-disabled)')).click();
  await page.locator('app-img-pick').waitFor({ state: 'detached' });
};

/** Hears every command of one kind before it reaches the service. */
export const onCommand = (
  { page }: Phone, cmd: number, hear: (route: Route, data: Record<string, unknown>) => Promise<void>,
) =>
  page.route('**/service/api', (route) => {
    const sent = route.request().postDataJSON();
    return sent.cmd === cmd ? hear(route, sent.data) : route.fallback();
  });

/** Someone else's phone sends a command meanwhile; answers the reply's `data`. */
export const meanwhile = async ({ page, url }: Phone, cmd: number, data: object) =>
  (await (await page.request.post(`${url}/service/api`, { data: { cmd, data } })).json()).data;
