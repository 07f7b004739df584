import { FirebaseDocuments, openStore } from '@app/hosted/firebase/documents';
import { deleteApp, initializeApp } from 'firebase/app';
import { connectFirestoreEmulator, disableNetwork, enableNetwork, type Firestore, setLogLevel } from 'firebase/firestore';

const [host, port] = process.env['FIRESTORE_EMULATOR_HOST']!.split(':');
export const firestoreAt = [host, Number(port)] as const;
export const project = { projectId: 'demo-zelvoria', apiKey: 'none' };

// It would tell of everything that the rules refuse.
setLogLevel('silent');

let people = 0;

/** Somebody with an account. */
export const newPerson = (name: string) => ({ uid: `${name}${++people}${Date.now()}`, acctid: 1000 + people });

/** The phone of someone who is signed in, or of nobody. */
export const openPhone = ({ uid = '', acctid = 0 } = {}) => {
  let store: Firestore;
  const start = () => {
    const app = initializeApp(project, uid || 'nobody');
    return new FirebaseDocuments(() => {
      store = openStore(app);
      // The emulator takes this token without proof.
      connectFirestoreEmulator(store, ...firestoreAt, uid ? { mockUserToken: { sub: uid, ...(acctid && { acctid }) } } : {});
      return store;
    });
  };
  return {
    uid, acctid, documents: start(),
    network: (works: boolean) => (works ? enableNetwork(store) : disableNetwork(store)),
    restart: async () => {
      await deleteApp(store.app);
      return start();
    },
  };
};
