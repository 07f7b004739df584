import { answer, inStore } from './indexed-db';
import { remember } from './memory';

/**
 * Records of this device under keys, as large as photos are. They are there though the app is killed a moment later; what
 * `memory.ts` keeps needs seconds for that.
 */
export class Shelf<T> {
  constructor(private readonly name: string) {}

  /** In the order of their keys. */
  all = () => this.use('readonly', (records) => answer<T[]>(records.getAll()));

  /** Fails where there is no room. */
  keep = (key: string, record: T) => this.use('readwrite', (records) => answer(records.put(record, key)));

  /** Drops all whose keys begin so, and tells other tabs. */
  async drop(...beginnings: string[]) {
    remember(this.name, beginnings);
    remember(this.name, undefined);
    await this.use('readwrite', async (records) => {
      for (const one of beginnings) records.delete(IDBKeyRange.bound(one, `${one}\uffff`));
    });
  }

  /** Calls back with what another tab drops. */
  onDropped(dropped: (beginnings: string[]) => void) {
    addEventListener('storage', ({ key, newValue }) => {
      if (key === this.name && newValue) dropped(JSON.parse(newValue));
    });
  }

  private use = <R>(mode: IDBTransactionMode, work: (records: IDBObjectStore) => Promise<R>) => inStore(this.name, 'records', mode, work);
}
