import { emulate, FirebaseDocuments, openStore } from '@app/hosted/firebase/documents';
import { deleteApp, initializeApp } from 'firebase/app';
import { disableNetwork, enableNetwork, type Firestore, setLogLevel } from 'firebase/firestore';
import { AppEnvironment } from './environment';

const { firebase } = AppEnvironment;

// It would tell of everything that the rules refuse.
setLogLevel('silent');

let people = 0;

/** Somebody with an account. */
export const newPerson = (name: string) => ({ uid: `${name}${++people}${Date.now()}`, acctid: 1000 + people });

/** The phone of someone who is signed in, or of nobody. */
export const openPhone = ({ uid = '', acctid = 0 } = {}) => {
  let store: Firestore;
  const start = () => {
    const app = initializeApp(firebase, uid || 'nobody');
    return new FirebaseDocuments(() => {
      store = openStore(app);
      if (uid) emulate(store, firebase.emulators.documents, { sub: uid, ...(acctid && { acctid }) });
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
