import { expect, type Page, test } from '@playwright/test';
import { idOf, type Person } from '../service/people/demo/cast';
import { kitOf, masterid } from '../service/people/demo/sign-ins';
import type {} from '../src/environments/environment.emulators.release';
import { closeInvitation, openLogin, signIn } from '../e2e/people';
import { openPhone } from '../e2e/phone';
import { openService } from '../e2e/service';
import { openTalks, write } from '../e2e/talks';
import { AppEnvironment } from './environment';

const { emulators, projectId } = AppEnvironment.firebase;
const password = 'zelvoria';
const said = (page: Page) => page.locator('app-message');

/** Somebody of the demo community gets a sign-in of the hosted project, which tells of their account. */
const addSignIn = async (name: Person) => {
  const ask = (what: string, data: object) =>
    fetch(`${emulators.auth}/identitytoolkit.googleapis.com/v1/projects/${projectId}/${what}`, {
      method: 'POST',
      headers: { Authorization: 'Bearer owner', 'Content-Type': 'application/json' },
      body: JSON.stringify(data),
    });
  const localId = masterid(name, idOf(name));
  await ask('accounts', { localId, email: `${name}@example.com`, password });
  await ask('accounts:update', { localId, customAttributes: JSON.stringify({ acctid: idOf(name) }) });
};

/** They sign in by e-mail on a new phone. A deployment's back end asks for no proof of it; the local service does. */
const enter = async (page: Page, name: Person) => {
  await addSignIn(name);
  const { session } = await signIn(page, name);
  await page.route('**/service/api', (route) =>
    route.continue({ headers: { ...route.request().headers(), authorization: `Bearer ${session}` } }),
  );
  await page.addInitScript((emulators) => (window.emulators = emulators), emulators);
  await openLogin(page);
  await page.getByText('Business Member Login').click();
  await page.getByLabel('Email').fill(`${name}@example.com`);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByText('Log in as a Business / Host Member').click();
  await page.waitForURL('**/tab/home');
  if (kitOf[name]) await closeInvitation(page);
};

let service: Awaited<ReturnType<typeof openService>>;
test.beforeEach(async () => (service = await openService('--site', '.cache/release')));
test.afterEach(() => service.close());

test('two people talk on the release build, also when one has lost the network meanwhile', async ({ browser }) => {
  const [agency, bruna] = await Promise.all([openPhone(browser, service.url), openPhone(browser, service.url)]);
  await Promise.all([enter(agency, 'sonakbi'), enter(bruna, 'bruna')]);
  await openTalks(bruna);

  await agency.goto(`/?link=profileusr,${idOf('bruna')}`);
  await agency.getByRole('button', { name: 'ZelvoriaTalk' }).click();
  await write(agency, 'Would you dance in the rain?');
  await bruna.locator('app-activ').getByText('Would you dance in the rain?').click();
  await said(bruna).getByText('Would you dance in the rain?').waitFor();

  await bruna.context().setOffline(true);
  await write(bruna, 'Only in the rain');
  for (const text of ['It rains on Monday', 'And on Tuesday']) await write(agency, text);
  await said(agency).getByText('And on Tuesday').waitFor();
  await expect(said(agency).getByRole('img', { name: 'Sending' })).toHaveCount(0);
  await bruna.context().setOffline(false);
  for (const phone of [agency, bruna]) {
    await expect.poll(async () => (await phone.locator('app-message .bubble').allInnerTexts()).map((text) => text.trim())).toEqual([
      'Would you dance in the rain?', 'It rains on Monday', 'And on Tuesday', 'Only in the rain',
    ]);
  }
});
