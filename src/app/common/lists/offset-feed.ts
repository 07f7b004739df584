import { computed, signal } from '@angular/core';
import { listTurn } from '@app/core/api/calls';

type Options<T> = {
  /** Loads the rows that follow the first `offset` rows of the list. */
  load: (offset: number) => Promise<T[]>;
  /** What makes a row the same as another. */
  key: (row: T) => unknown;
  /** Rows that this person doesn't see, such as those of blocked people. */
  keep?: (row: T) => boolean;
  /** No further page once more rows than this have been received. */
  cap?: number;
  /** A shorter page is the last one. */
  pageSize?: number;
};

/**
 * A list that grows while it is read. Its offset counts the rows received, whatever is shown of them; it loads one
 * page at a time, and a late reply from before a restart goes nowhere.
 */
export class OffsetFeed<T> {
  readonly rows = signal<T[]>([]);
  readonly state = signal<'idle' | 'loading' | 'failed' | 'ended'>('idle');
  readonly empty = computed(() => this.state() === 'ended' && !this.rows().length);

  private offset = 0;
  private run = 0;
  private underWay: Promise<unknown> = Promise.resolve();

  constructor(private readonly options: Options<T>) {}

  /** Begins anew. The rows on show stay until the new ones are there. */
  restart() {
    this.run++;
    this.offset = 0;
    this.state.set('idle');
    return this.more();
  }

  /** Loads the next page, also after a failure. */
  async more(): Promise<void> {
    if (this.state() === 'loading' || this.state() === 'ended') return;
    const run = this.run;
    const first = this.offset === 0;
    this.state.set('loading');
    // What an older run still waits for comes first, so that loads never overlap.
    await this.underWay.catch(() => undefined);
    await listTurn();
    if (run !== this.run) return;
    try {
      const load = this.options.load(this.offset);
      this.underWay = load;
      const received = await load;
      if (run !== this.run) return;
      const { key, keep = () => true, cap = Infinity, pageSize = 15 } = this.options;
      this.offset += received.length;
      const known = new Set(first ? [] : this.rows().map(key));
      const fresh = received.filter((row) => keep(row) && !known.has(key(row)));
      this.rows.update((rows) => (first ? fresh : [...rows, ...fresh]));
      const ended = received.length < pageSize || this.offset > cap;
      this.state.set(ended ? 'ended' : 'idle');
      // A page of which nothing is shown would leave nothing to scroll to.
      if (!ended && !fresh.length) return await this.more();
    } catch {
      if (run === this.run) this.state.set('failed');
    }
  }

  /** Puts a row that the person has just added on top. */
  add(row: T) {
    this.offset++;
    this.rows.update((rows) => [row, ...rows]);
  }

  /** Takes out a row that no longer exists. */
  remove(gone: unknown) {
    const { key } = this.options;
    if (!this.rows().some((row) => key(row) === gone)) return;
    this.offset--;
    this.rows.update((rows) => rows.filter((row) => key(row) !== gone));
  }
}
