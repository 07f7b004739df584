import { openAuth } from '@app/hosted/firebase/auth';
import { openDocuments } from '@app/hosted/firebase/documents';
import { initializeApp } from 'firebase/app';
import { setLogLevel } from 'firebase/firestore';
import { filter, firstValueFrom } from 'rxjs';
import { AppEnvironment } from './environment';

setLogLevel('silent');

const { firebase } = AppEnvironment;
const app = initializeApp(firebase);
const auth = openAuth(app);
const documents = openDocuments(app);

const email = () => `ann${Date.now()}@example.com`;
const code = (failing: Promise<unknown>) => failing.then(() => 'fine', (error) => error.code);

/** Something else than the app changes a sign-in. */
const change = (localId: string, fields: object) =>
  fetch(`${firebase.emulators.auth}/identitytoolkit.googleapis.com/v1/projects/${firebase.projectId}/accounts:update`, {
    method: 'POST',
    headers: { Authorization: 'Bearer owner', 'Content-Type': 'application/json' },
    body: JSON.stringify({ localId, ...fields }),
  });

/** Our back end has made an account for someone, and says so in their sign-in. */
const makeAccount = (uid: string, acctid: number) => change(uid, { customAttributes: JSON.stringify({ acctid }) });

it('says why someone cannot sign in', async () => {
  const address = email();
  await auth.signUp(address, 'secret');
  expect(await code(auth.signUp(address, 'secret'))).toBe('auth/email-already-in-use');
  expect(await code(auth.signIn(address, 'Secret'))).toBe('auth/wrong-password');
});

it('tells of an address that was proven in the mailbox', async () => {
  const { uid } = await auth.signUp(email(), 'secret');
  const proven = firstValueFrom(auth.person$.pipe(filter((person) => !!person?.emailVerified)));
  await change(uid, { emailVerified: true });
  await auth.refresh();
  expect((await proven)?.uid).toBe(uid);
});

it('lets a new person write as soon as they have an account, and remembers nothing after the sign-out', async () => {
  const { uid } = await auth.signUp(email(), 'secret');
  const talk = {
    users: [7, 8], uids: [uid, 'ben'], nicknm_pair: { 7: 'Ann', 8: 'Ben' }, image_pair: {}, last_nicknm: 'Ann', last_msg: 'Hello',
    last_date: 1,
  };
  const begin = () => documents.merge(`chats/${uid}-ben`, talk);
  expect(await code(begin())).toBe('permission-denied');
  await makeAccount(uid, 7);
  await auth.refresh();
  expect(await code(begin())).toBe('fine');

  await documents.forget();
  await auth.signOut();
  expect(await firstValueFrom(auth.person$)).toBeNull();
  expect(await code(documents.get(`chats/${uid}-ben`))).toBe('permission-denied');
});
