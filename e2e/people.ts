import type { FileChooser, Page } from '@playwright/test';
import type { Person } from '../service/people/demo/cast';
import { kitOf } from '../service/people/demo/sign-ins';
import { writeIn } from './finger';

/** A new person looks around without an account, and sends the invitation of the day away. */
export const enterAsGuest = async (page: Page, address = '/') => {
  await page.goto(address);
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByText('Browse Zelvoria').click();
  await closeInvitation(page);
};

/** Someone of the demo community comes back to the app: a performer, an agency or a host. */
export const enterAs = async (page: Page, name: Person, address = '/') => {
  await rememberSignIn(page, name);
  await page.goto(address);
  await page.waitForURL('**/tab/home');
  // Agencies and hosts aren't invited.
  if (kitOf[name]) await closeInvitation(page);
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

/** Opens an entry of the menu beside the own profile, from anywhere on the tabs. */
export const openMenu = async (page: Page, entry: string) => {
  await page.getByRole('tab', { name: 'Profile' }).click();
  // The side menus come a moment after the first page.
  await page.locator('app-side-menus').waitFor({ state: 'attached' });
  await page.locator('app-profile ion-header').getByRole('button', { name: 'See more' }).click();
  await page.locator('app-side-menus').getByRole('button', { name: entry }).click();
};

/** Signs in as someone of the demo community: in a kit that the sign-in page offers. */
export const chooseInKit = async (page: Page, kit: string, person: string) => {
  await page.getByRole('button', { name: kit }).click();
  await page.locator('app-kit-chooser').getByText(person).first().click();
};

/** The way out of an account, from anywhere on the tabs. */
export const signOut = async (page: Page) => {
  await openMenu(page, 'Setting');
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.locator('ion-popover').getByText('Log out', { exact: true }).click();
  await page.waitForURL('**/login');
};

/** Types the number back that stands between a person and a loss, or another one that is so much higher. */
export const typeBack = async (page: Page, difference = 0) => {
  const check = page.locator('app-random-number');
  const shown = Number(/\d{4}/.exec((await check.textContent())!)![0]);
  await writeIn(check.locator('input'), String(shown === 9999 ? shown - difference : shown + difference));
  await check.getByRole('button').last().click();
};

/** Someone of the demo community signs in, with a kit or by e-mail; answers what the phone then keeps. */
export const signIn = async (page: Pick<Page, 'request'>, name: string) => {
  const email = `${name}@example.com`;
  const kit = kitOf[name];
  return kit
    ? ask(page, 'hosted/auth/credential', { provider: kit, token: await kitToken(page, kit, email) })
    : ask(page, 'hosted/auth/sign-in', { email, password: 'zelvoria' });
};

/** The phone remembers someone of the demo community who has signed in before the app starts. */
export const rememberSignIn = async (page: Page, name: Person) => {
  const signedIn = await signIn(page, name);
  await page.addInitScript((kept) => {
    if (!sessionStorage.getItem('remembered')) localStorage.setItem('hosted.signed-in', kept);
    sessionStorage.setItem('remembered', 'yes');
  }, JSON.stringify(signedIn));
};

/** What a sign-in kit hands out when someone is chosen in it. */
const kitToken = async (page: Pick<Page, 'request'>, kit: string, email: string) => {
  const { people } = await ask(page, 'kits/people', { kit });
  const { uid } = people.find((one: { email: string }) => one.email === email);
  return (await ask(page, 'kits/choose', { kit, uid })).token;
};

const ask = async (page: Pick<Page, 'request'>, what: string, data: object) => (await page.request.post(`/service/${what}`, { data })).json();

/** A performer opens the story tab. */
export const openStories = async (page: Page, name: Person, address = '/') => {
  await enterAs(page, name, address);
  await page.getByRole('tab', { name: 'Story' }).click();
  await page.locator('app-commu app-story-card').first().waitFor();
};

/** Asks something of one of the app's services, where no page offers it yet. */
export const askApp = (page: Page, service: string, method: string, ...values: unknown[]) =>
  page.evaluate(
    async ([service, method, values]) => {
      const asked = (await window.phone!.app!(service)) as Record<string, (...values: readonly unknown[]) => unknown>;
      void asked[method](...values);
    },
    [service, method, values] as const,
  );

/** Takes a file from the phone's library when a button offers it. */
export const pickFile = async (page: Page, button: string, file: Parameters<FileChooser['setFiles']>[0]) => {
  const library = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button }).click();
  await (await library).setFiles(file);
};

/** Adds a photo as it is cropped. */
export const addPhoto = async (page: Page, picture = 'src/assets/imgs/tutorial_en_1.jpg', button = 'Add photo') => {
  await pickFile(page, button, picture);
  await page.locator('app-img-pick').getByRole('button', { name: 'Confirm' }).and(page.locator(':not(.button-disabled)')).click();
  await page.locator('app-img-pick').waitFor({ state: 'detached' });
};

/** Somebody sends a link into the app, such as "profileusr,1". */
export const openLink = (page: Page, link: string) =>
  page.evaluate((link) => window.phone?.open(`https://zelvoria.example/?link=${link}`), link);

/** The same for a challenge. The first time, it tells about itself. */
export const openChallenge = async (page: Page, idx: number) => {
  await openLink(page, `challenge,${idx}`);
  const info = page.locator('app-chall-info');
  await info.getByRole('button', { name: 'Close' }).click();
  await info.waitFor({ state: 'detached' });
};

/** Adds a video as it is trimmed and framed. */
export const addVideo = async (page: Page) => {
  await pickFile(page, 'Add video', 'src/assets/imgs/tutorial_en.mp4');
  const picker = page.locator('app-video-pick');
  await picker.getByRole('button', { name: 'Confirm' }).last().click();
  await picker.locator('video[controls]').waitFor({ timeout: 60_000 });
  await picker.getByRole('button', { name: 'Confirm' }).click();
  await picker.waitFor({ state: 'detached' });
};
