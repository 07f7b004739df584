import { computed, signal } from '@angular/core';
import { inPlace } from '@app/core/api/calls';
import { listTurn, onScreen } from '@app/core/api/turns';

export type FeedOptions<T> = {
  /** Loads the rows that follow the first `offset` rows of the list. */
  load: (offset: number) => Promise<readonly T[]>;
  /** What makes a row the same as another. */
  key: (row: T) => unknown;
  /** Leaves out rows, such as those of blocked people. When a signal that it reads changes, the list follows. */
  keep?: (row: T) => boolean;
  /** No further page once more rows than this have been received. */
  cap?: number;
  /** A shorter page is the last one: `Infinity` is for lists that come in one go. */
  pageSize?: number;
};

/**
 * A list that grows while it is read. Its offset counts the rows received, whatever is shown of them; it loads one
 * page at a time, and a late reply from before a restart goes nowhere.
 */
export class OffsetFeed<T> {
  readonly rows = computed(() => this.received().filter(this.options.keep ?? (() => true)), { equal: sameRows });
  readonly state = signal<'idle' | 'loading' | 'failed' | 'ended'>('idle');
  readonly empty = computed(() => this.state() === 'ended' && !this.rows().length);

  private readonly received = signal<readonly T[]>([]);
  private offset = 0;
  private run = 0;
  private underWay: Promise<unknown> = Promise.resolve();
  private loading = Promise.resolve();
  private readonly isShown = onScreen();

  constructor(private readonly options: FeedOptions<T>) {}

  /** Begins anew. The rows on show stay until the new ones are there. */
  restart() {
    this.run++;
    this.offset = 0;
    this.state.set('idle');
    return this.more();
  }

  /** Begins with rows that another page has received already: the next page follows them. */
  startWith(rows: readonly T[]) {
    this.run++;
    this.offset = 0;
    this.take(rows, []);
  }

  /** Shows nothing until the next page is there. */
  clear() {
    this.received.set([]);
  }

  /** Loads the next page, also after a failure. Whoever asks while one is on its way waits for that one. */
  more(): Promise<void> {
    if (this.state() === 'idle' || this.state() === 'failed') this.loading = this.loadPage();
    return this.loading;
  }

  private async loadPage(): Promise<void> {
    const run = this.run;
    const first = this.offset === 0;
    this.state.set('loading');
    // What an older run still waits for comes first, so that loads never overlap.
    await this.underWay.catch(() => undefined);
    try {
      await listTurn(this.isShown);
      if (run !== this.run) return;
      const ask = () => this.options.load(this.offset);
      const load = first && this.rows().length ? ask() : inPlace(ask);
      this.underWay = load;
      const received = await load;
      if (run !== this.run) return;
      const shown = first ? 0 : this.rows().length;
      this.take(received, first ? [] : this.received());
      // A page of which nothing is shown would leave nothing to scroll to.
      if (this.state() === 'idle' && this.rows().length === shown) return await this.more();
    } catch {
      if (run === this.run) this.state.set('failed');
    }
  }

  private take(page: readonly T[], before: readonly T[]) {
    const { key, cap = Infinity, pageSize = 15 } = this.options;
    this.offset += page.length;
    const known = new Set(before.map(key));
    this.received.set([...before, ...page.filter((row) => !known.has(key(row)))]);
    this.state.set(page.length < pageSize || this.offset > cap ? 'ended' : 'idle');
  }

  /** Puts a row that the person has just added on top. */
  add(row: T) {
    this.offset++;
    this.received.update((rows) => [row, ...rows]);
  }

  /** Takes out a row that no longer exists. */
  remove(gone: unknown) {
    const { key } = this.options;
    if (!this.received().some((row) => key(row) === gone)) return;
    this.offset--;
    this.received.update((rows) => rows.filter((row) => key(row) !== gone));
  }
}

const sameRows = (one: readonly unknown[], other: readonly unknown[]) =>
  one.length === other.length && one.every((row, k) => row === other[k]);
