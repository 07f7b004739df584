import type { FirebaseApp } from 'firebase/app';
import {
  arrayRemove, arrayUnion, collection, deleteDoc, doc, documentId, type Firestore, getDoc, getDocs, initializeFirestore,
  limit, onSnapshot, orderBy, query, type QueryConstraint, type QuerySnapshot, setDoc, startAfter, where,
} from 'firebase/firestore';
import { Observable } from 'rxjs';
import type { Doc, Fields, HostedDocuments, Query } from '../hosted';

export const openDocuments = (app: FirebaseApp): HostedDocuments =>
  new FirebaseDocuments(initializeFirestore(app, { ignoreUndefinedProperties: true }));

export class FirebaseDocuments implements HostedDocuments {
  constructor(private readonly store: Firestore) {}

  get = async <T>(path: string) => (await getDoc(doc(this.store, path))).data() as T | undefined;
  list = async <T>(asked: Query) => docs<T>(await getDocs(this.find(asked)));
  merge = (path: string, fields: Fields) => setDoc(doc(this.store, path), written(fields), { merge: true });
  delete = (path: string) => deleteDoc(doc(this.store, path));

  watch = <T>(asked: Query) =>
    new Observable<Doc<T>[]>((observer) =>
      onSnapshot(this.find(asked), (answer) => observer.next(docs<T>(answer)), (error) => observer.error(error)),
    );

  private find({ collection: name, contains, newestBy, after, limit: most }: Query) {
    const rules: QueryConstraint[] = [];
    if (contains) rules.push(where(contains.field, 'array-contains', contains.value));
    // The id settles the order of documents with one value, so that a page can begin after any of them.
    if (newestBy) rules.push(orderBy(newestBy, 'desc'), orderBy(documentId(), 'desc'));
    if (newestBy && after) rules.push(startAfter((after.data as Fields)[newestBy], after.id));
    if (most) rules.push(limit(most));
    return query(collection(this.store, name), ...rules);
  }
}

const docs = <T>(answer: QuerySnapshot): Doc<T>[] => answer.docs.map((each) => ({ id: each.id, data: each.data() as T }));

/** The store's own words for changes of a list. */
const written = (fields: Fields): Fields =>
  Object.fromEntries(Object.entries(fields).map(([field, value]) => [field, writtenValue(value)]));

const writtenValue = (value: unknown) => {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return value;
  if ('$add' in value) return arrayUnion(value.$add);
  if ('$remove' in value) return arrayRemove(value.$remove);
  return written(value as Fields);
};
