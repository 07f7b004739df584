import { answer, inStore } from './indexed-db';
import { recall } from './memory';

const use = <T>(mode: IDBTransactionMode, work: (files: IDBObjectStore) => Promise<T>) => inStore('zelvoria-files', 'files', mode, work);

/** Keeps a file, as a data URL, for which `memory.ts` is too small. Fails where there is no room. */
export const keepFile = (key: string, file: string) => use('readwrite', (files) => answer(files.put(file, key)));

export const findFile = (key: string) => use('readonly', (files) => answer<string | undefined>(files.get(key)));

/** A file goes with what `memory.ts` holds under the same key. */
export const dropOldFiles = () =>
  use('readwrite', async (files) => {
    const keys = (await answer(files.getAllKeys())).map(String);
    await Promise.all(keys.filter((key) => !recall(key)).map((key) => answer(files.delete(key))));
  });
