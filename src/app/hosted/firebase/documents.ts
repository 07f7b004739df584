import { onPhone } from '@app/device/platform';
import { AppEnvironment } from '@env';
import type { FirebaseApp } from 'firebase/app';
import {
  arrayRemove, arrayUnion, clearIndexedDbPersistence, collection, connectFirestoreEmulator, deleteDoc, doc, documentId, endAt,
  type Firestore, getDoc, getDocs, getDocsFromServer, initializeFirestore, limit, onSnapshot, orderBy, persistentLocalCache,
  persistentMultipleTabManager, persistentSingleTabManager, query, type QueryConstraint, type QuerySnapshot, setDoc, startAfter,
  terminate, where,
} from 'firebase/firestore';
import { Observable } from 'rxjs';
import type { Doc, Fields, HostedDocuments, Query, Saying } from '../hosted';
import { emulateSaying, say } from './say';

/** What was read and written stays on the device, for the time without a network and for the next start. */
export const openStore = (app: FirebaseApp) => {
  // On a phone nobody else uses it, and an app that was closed a moment ago must not hold it either.
  const tabManager = onPhone() ? persistentSingleTabManager({ forceOwnership: true }) : persistentMultipleTabManager();
  const store = initializeFirestore(app, { ignoreUndefinedProperties: true, localCache: persistentLocalCache({ tabManager }) });
  const { emulators } = AppEnvironment.firebase;
  if (emulators) emulate(store, emulators.documents);
  return store;
};

/** The emulator takes a made-up token without proof. */
export const emulate = (store: Firestore, address: string, mockUserToken?: { sub: string }) => {
  const { hostname, port } = new URL(address);
  const emulator = [hostname, Number(port), { mockUserToken }] as const;
  connectFirestoreEmulator(store, ...emulator);
  emulateSaying(store.app, ...emulator);
};

export const openDocuments = (app: FirebaseApp): HostedDocuments => new FirebaseDocuments(() => openStore(app));

export class FirebaseDocuments implements HostedDocuments {
  private opened?: Firestore;

  constructor(private readonly open: () => Firestore) {}

  get = async <T>(path: string) => (await getDoc(this.at(path))).data() as T | undefined;
  list = async <T>(asked: Query) => docs<T>(await getDocs(this.find(asked)));
  fetch = async <T>(asked: Query) => docs<T>(await getDocsFromServer(this.find(asked)));
  merge = (path: string, fields: Fields) => setDoc(this.at(path), written(fields), { merge: true });
  delete = (path: string) => deleteDoc(this.at(path));
  say = (saying: Saying, now: number) => say(this.store.app, saying, now);

  watch = <T>(asked: Query) =>
    new Observable<Doc<T>[]>((observer) =>
      onSnapshot(
        this.find(asked),
        // Also when only what waited has arrived.
        { includeMetadataChanges: true },
        (answer) => observer.next(docs<T>(answer)),
        (error) => observer.error(error),
      ),
    );

  async forget() {
    const { store } = this;
    this.opened = undefined;
    await terminate(store);
    await clearIndexedDbPersistence(store);
  }

  private get store() {
    return (this.opened ??= this.open());
  }

  private at = (path: string) => doc(this.store, path);

  private find({ collection: name, contains, newestBy, after, until, limit: most }: Query) {
    const rules: QueryConstraint[] = [];
    const placeOf = ({ id, data }: Doc<unknown>) => [(data as Fields)[newestBy!], id];
    if (contains) rules.push(where(contains.field, 'array-contains', contains.value));
    // The id settles the order of documents with one value, so that a page can begin after any of them.
    if (newestBy) rules.push(orderBy(newestBy, 'desc'), orderBy(documentId(), 'desc'));
    if (newestBy && after) rules.push(startAfter(...placeOf(after)));
    if (newestBy && until) rules.push(endAt(...placeOf(until)));
    if (most) rules.push(limit(most));
    return query(collection(this.store, name), ...rules);
  }
}

const docs = <T>(answer: QuerySnapshot): Doc<T>[] =>
  answer.docs.map((each) => ({ id: each.id, data: each.data() as T, waiting: each.metadata.hasPendingWrites }));

/** The store's own words for changes of a list. */
const written = (fields: Fields): Fields =>
  Object.fromEntries(Object.entries(fields).map(([field, value]) => [field, writtenValue(value)]));

const writtenValue = (value: unknown) => {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return value;
  if ('$add' in value) return arrayUnion(...(value.$add as unknown[]));
  if ('$remove' in value) return arrayRemove(value.$remove);
  return written(value as Fields);
};
