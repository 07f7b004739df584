import { inject, signal } from '@angular/core';
import { deletedRecords, type Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { Subject } from 'rxjs';
import { stillTranslated } from '../translate';
import { stillTurning } from './toggle';

/**
 * One live record for each thing, however many pages show it. It lasts as long as some page holds it; afterwards nothing
 * of it is kept. A kind of thing joins with the two functions that it needs:
 *
 *     @Injectable({ providedIn: 'root' })
 *     export class Entries extends LiveRecords<EntryRow, Entry> {
 *       readonly key = ({ idx }: Entry) => idx;
 *       protected readonly prepared = preparedEntry;
 *     }
 */
export abstract class LiveRecords<Row, T extends object, Key = number> {
  abstract readonly key: (record: T) => Key;
  /** What the back end sends, ready to be shown. */
  protected abstract readonly prepared: (row: Row) => T;

  /** What this person has just made, as far as its editor knows it; lists where it belongs load anew. */
  readonly added = new Subject<Partial<T>>();
  /** The key of each thing that this person deletes; lists take it out. */
  readonly deleted = new Subject<Key>();

  private readonly getMyAcctId = inject(DatahelperProvider).getMyAcctId;
  /** The account for which the records came. */
  private reader = 0;
  private readonly records = new Map<Key, WeakRef<Live<T>>>();
  private readonly unused = new FinalizationRegistry<Key>((key) => {
    if (!this.records.get(key)?.deref()) this.records.delete(key);
  });

  constructor() {
    this.deleted.subscribe((key) => {
      const record = this.records.get(key)?.deref();
      if (record) deletedRecords.add(record);
    });
  }

  /** The live record of what has just been received. Pages that show it already follow. */
  take(row: Row): Live<T> {
    this.forgetOthers();
    const now = this.prepared(row);
    const key = this.key(now);
    const known = this.records.get(key)?.deref();
    if (known) {
      // A list may say less than another: what it leaves out stays.
      known.update((before) => ({ ...before, ...now, ...stillTranslated(before, now), ...stillTurning(known) }));
      return known;
    }
    const record = signal(now);
    this.records.set(key, new WeakRef(record));
    this.unused.register(record, key);
    return record;
  }

  /** Changes what pages show of something, if any of them does. */
  change(key: Key, fields: Partial<T>) {
    this.records.get(key)?.deref()?.update((now) => ({ ...now, ...fields }));
  }

  /** What one person was told, such as a phone number, isn't for whoever signs in after them. */
  private forgetOthers() {
    const reader = this.getMyAcctId();
    if (this.reader && this.reader !== reader) this.records.clear();
    this.reader = reader;
  }
}
