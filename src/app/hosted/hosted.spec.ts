import { deleteApp, initializeApp } from 'firebase/app';
import { disableNetwork } from 'firebase/firestore';
import { plainer } from './firebase/auth';
import { FirebaseDocuments, openStore } from './firebase/documents';
import { documentsContract, MemoryDocuments } from './hosted.testing';

describe('documents in memory', () => {
  documentsContract(async () => ({ documents: new MemoryDocuments(), uid: 'ann', acctid: 7 }));
});

describe('documents of the hosted project, on a phone without network', () => {
  const app = initializeApp({ projectId: 'test' });
  const store = openStore(app);
  afterAll(() => deleteApp(app));
  let people = 0;

  documentsContract(async () => {
    await disableNetwork(store);
    return { documents: new FirebaseDocuments(() => store), uid: `ann${++people}`, acctid: 7 };
  });
});

it('takes the newer answer to a wrong password for the older one', () => {
  expect(plainer({ code: 'auth/invalid-credential' }).code).toBe('auth/wrong-password');
  expect(plainer({ code: 'auth/user-not-found' }).code).toBe('auth/user-not-found');
});
