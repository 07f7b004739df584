import type { FirebaseApp } from 'firebase/app';
import {
  connectFirestoreEmulator, doc, type Firestore, type FirestoreError, getDoc, getFirestore, runTransaction, serverTimestamp, setDoc,
  setLogLevel,
} from 'firebase/firestore/lite';
import type { Saying } from '../hosted';
import { knownBefore, said } from '../saying';

// It would write into the log what people say, whenever that doesn't arrive.
setLogLevel('silent');

const crossings = ['aborted', 'failed-precondition', 'already-exists'];

/** Its requests go their own way: while one of them stalls, all other documents still come and go. */
export const say = async (app: FirebaseApp, saying: Saying, now: number) => {
  const store = getFirestore(app);
  try {
    return await write(store, saying, now);
  } catch (error) {
    if ((error as FirestoreError).code !== 'permission-denied') throw error;
    // Nobody may speak in the future, where this phone's clock may be.
    return write(store, saying, await timeOf(store, saying.uid));
  }
};

export const emulateSaying = (app: FirebaseApp, ...emulator: [host: string, port: number, options: { mockUserToken?: { sub: string } }]) =>
  connectFirestoreEmulator(getFirestore(app), ...emulator);

/** When something else changes the talk at the same moment, it is looked at anew. */
const write = async (store: Firestore, saying: Saying, now: number, tries = 5): Promise<number[]> => {
  try {
    return await runTransaction(
      store,
      async (transaction) => {
        const known = await Promise.all(knownBefore(saying).map((path) => transaction.get(doc(store, path))));
        const { places, writes } = said(saying, known.map((each) => each.data()), now);
        for (const { path, fields } of writes) transaction.set(doc(store, path), fields);
        return places;
      },
      { maxAttempts: 1 },
    );
  } catch (error) {
    if (tries === 1 || !crossings.includes((error as FirestoreError).code)) throw error;
    return write(store, saying, now, tries - 1);
  }
};

/** The store tells its time only to those who write it down. */
const timeOf = async (store: Firestore, uid: string): Promise<number> => {
  const record = doc(store, `users/${uid}`);
  await setDoc(record, { uid, time: serverTimestamp() }, { merge: true });
  return (await getDoc(record)).get('time').toMillis();
};
