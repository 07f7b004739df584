import type { FirebaseApp } from 'firebase/app';
import {
  collection, connectFirestoreEmulator, doc, documentId, type Firestore, type FirestoreError, getDoc, getDocs, getFirestore, query,
  serverTimestamp, setDoc, setLogLevel, where, writeBatch,
} from 'firebase/firestore/lite';
import type { Saying } from '../hosted';
import { said } from '../saying';

// It would write into the log what people say, whenever that doesn't arrive.
setLogLevel('silent');

/** Its requests go their own way: while one of them stalls, all other documents still come and go. */
export const say = async (app: FirebaseApp, saying: Saying, now: number) => {
  const store = getFirestore(app);
  let ahead = now - Date.now();
  let isSure = false;
  let refusedAfter = NaN;
  for (;;) {
    const known = await look(store, saying);
    const { places, writes } = said(saying, Date.now() + ahead, (path) => known.get(path));
    const batch = writeBatch(store);
    for (const { path, fields } of writes) batch.set(doc(store, path), fields, { merge: true });
    try {
      await batch.commit();
      return places;
    } catch (error) {
      if ((error as FirestoreError).code !== 'permission-denied') throw error;
      // Nobody may speak before what has been said already, nor in the future, where this phone's clock may be.
      const newest = Number(known.get(saying.talk)?.['last_date'] ?? 0);
      if (newest === refusedAfter) {
        if (isSure) throw error;
        ahead = (await timeOf(store, saying.first.uids[0])) - Date.now();
        isSure = true;
      }
      refusedAfter = newest;
    }
  }
};

/** The talk, and those of the messages that have arrived before. */
const look = async (store: Firestore, { talk, messages }: Saying) => {
  const these = where(documentId(), 'in', messages.map(({ id }) => id));
  const [begun, arrived] = await Promise.all([getDoc(doc(store, talk)), getDocs(query(collection(store, `${talk}/msgs`), these))]);
  return new Map([begun, ...arrived.docs].map((each) => [each.ref.path, each.data()]));
};

/** The store tells its time only to those who write it down. */
const timeOf = async (store: Firestore, uid: string): Promise<number> => {
  const record = doc(store, `users/${uid}`);
  await setDoc(record, { uid, time: serverTimestamp() }, { merge: true });
  return (await getDoc(record)).get('time').toMillis();
};

export const emulateSaying = (app: FirebaseApp, ...emulator: [host: string, port: number, options: { mockUserToken?: { sub: string } }]) =>
  connectFirestoreEmulator(getFirestore(app), ...emulator);
