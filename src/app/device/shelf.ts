import { answer, inStore } from './indexed-db';
import { remember } from './memory';

/**
 * Records of this device under keys, as large as photos are. They are there though the app is killed a moment later; what
 * `memory.ts` keeps needs seconds for that. Where there is no room, nobody is kept from going on.
 */
export class Shelf<T> {
  constructor(private readonly name: string) {}

  /** In the order of their keys. */
  all = async () => (await this.use('readonly', (records) => answer<T[]>(records.getAll()))) ?? [];

  keep = (key: string, record: T) => this.use('readwrite', (records) => answer(records.put(record, key)));

  /** Drops all whose keys begin so, and tells other tabs. */
  drop(...beginnings: string[]) {
    remember(this.name, beginnings);
    remember(this.name, undefined);
    const ranges = beginnings.map((one) => IDBKeyRange.bound(one, `${one}\uffff`));
    return this.use('readwrite', (records) => Promise.all(ranges.map((range) => answer(records.delete(range)))));
  }

  /** Calls back with what another tab drops. */
  onDropped(dropped: (beginnings: string[]) => void) {
    addEventListener('storage', ({ key, newValue }) => {
      if (key === this.name && newValue) dropped(JSON.parse(newValue));
    });
  }

  private use = <R>(mode: IDBTransactionMode, work: (records: IDBObjectStore) => Promise<R>) =>
    inStore(this.name, 'records', mode, work).catch((error) => console.warn(`"${this.name}" can't be used`, error));
}
