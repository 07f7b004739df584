import type { Page } from '@playwright/test';
import { idOf, type Person } from '../service/people/demo/cast';
import { kitOf, masterid } from '../service/people/demo/sign-ins';
import type {} from '../src/environments/environment.emulators.release';
import { closeInvitation, openLogin, signIn } from '../e2e/people';
import { AppEnvironment } from './environment';

const { emulators, projectId } = AppEnvironment.firebase;
const password = 'zelvoria';

const ask = (what: string, data: object) =>
  fetch(`${emulators.auth}/identitytoolkit.googleapis.com/v1/projects/${projectId}/${what}`, {
    method: 'POST',
    headers: { Authorization: 'Bearer owner', 'Content-Type': 'application/json' },
    body: JSON.stringify(data),
  });

const uidOf = (name: Person) => masterid(name, idOf(name));

/** Somebody of the demo community gets a sign-in of the hosted project, which tells of their account. */
const addSignIn = async (name: Person) => {
  const localId = uidOf(name);
  await ask('accounts', { localId, email: `${name}@example.com`, password });
  await ask('accounts:update', { localId, customAttributes: JSON.stringify({ acctid: idOf(name) }) });
};

export const endSignIn = (name: Person) => ask('accounts:delete', { localId: uidOf(name) });

/** They sign in by e-mail on a new phone. A deployment's back end asks for no proof of it; the local service does. */
export const enter = async (page: Page, name: Person) => {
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

/** Whether the hosted project holds a document, whoever may read it. */
export const hasDocument = async (path: string) => {
  const documents = `${emulators.documents}/v1/projects/${projectId}/databases/(default)/documents`;
  return (await fetch(`${documents}/${path}`, { headers: { Authorization: 'Bearer owner' } })).ok;
};
