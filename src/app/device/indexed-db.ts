/** Works in a store of this device, and completes once it keeps what was written there. */
export const inStore = async <T>(name: string, store: string, mode: IDBTransactionMode, work: (store: IDBObjectStore) => Promise<T>) => {
  // Connected for each use, because iOS drops connections while the app is in the background.
  const opening = indexedDB.open(name);
  opening.onupgradeneeded = () => opening.result.createObjectStore(store);
  const database = await answer(opening);
  try {
    const transaction = database.transaction(store, mode);
    const [result] = await Promise.all([work(transaction.objectStore(store)), kept(transaction)]);
    return result;
  } finally {
    database.close();
  }
};

export const answer = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** A full device may say so only at the end. */
const kept = (transaction: IDBTransaction) =>
  new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
  });
