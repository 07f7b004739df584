import { computed, signal } from '@angular/core';
import { type Ask, Loading, type LoadState } from './loading';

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

/** So many rows a page has, unless its list says something else. */
const usual = 15;

/**
 * Rows come again when others have added some above them, or when some have gone from the list since their page was made.
 * Nobody can tell which, so the next page begins up to so many rows earlier: what comes twice shows once.
 */
const few = 3;

/**
 * A list that grows while it is read. Its offset counts the rows received, each once, whatever is shown of them; it loads one
 * page at a time, and a late reply from before a restart goes nowhere.
 */
export class OffsetFeed<T> {
  readonly rows = computed(() => this.received().filter(this.options.keep ?? (() => true)), { equal: sameRows });
  private readonly loading = new Loading();
  readonly state = this.loading.state.asReadonly();
  readonly empty = computed(() => this.state() === 'ended' && !this.rows().length);

  private readonly received = signal<readonly T[]>([]);
  /** The rows that were added (true) and removed since the latest page was asked for, which may know nothing of it. */
  private readonly meanwhile = new Map<unknown, boolean>();
  private isNew = true;
  /** Which of several lists it shows, where a page has one place for all. */
  private list = '';
  private offset = 0;
  /** What the latest page began with, if it brought nothing new. */
  private top: unknown;
  private coming = Promise.resolve();

  constructor(private readonly options: FeedOptions<T>) {}

  /** Begins anew. The rows on show stay until the new ones are there, unless they belong to another list than `list` now names. */
  restart(list = this.list) {
    if (list !== this.list) this.received.set([]);
    this.list = list;
    this.isNew = true;
    return this.load();
  }

  /** The same for whoever pulls it down. If that fails, they read on below, and aren't taken back to the first page. */
  async refresh() {
    const { isNew } = this;
    await this.restart();
    const { pageSize = usual } = this.options;
    if (this.state() === 'failed') this.isNew = isNew || this.received().length <= pageSize;
  }

  /** Begins with rows that another page has received already: the next page follows them. */
  startWith(rows: readonly T[]) {
    this.isNew = true;
    this.meanwhile.clear();
    this.loading.begin(this.take(rows));
  }

  /** Loads the next page, also after a failure. Whoever asks while one is on its way waits for that one. */
  more(): Promise<void> {
    return this.state() === 'idle' || this.state() === 'failed' ? this.load() : this.coming;
  }

  private load() {
    return (this.coming = this.loading.run((ask) => this.loadPage(ask)));
  }

  private async loadPage(ask: Ask): Promise<LoadState> {
    const first = this.isNew;
    const offset = first ? 0 : this.offset;
    const load = () => {
      this.meanwhile.clear();
      return this.options.load(offset);
    };
    const page = await ask(load, first && this.rows().length > 0);
    // What was deleted meanwhile may have moved the first row of this page into the one before.
    if (!first && this.offset < offset) return this.loadPage(ask);
    const shown = first ? 0 : this.rows().length;
    const end = this.take(page);
    // A page of which nothing is shown would leave nothing to scroll to.
    return end === 'idle' && this.rows().length === shown ? this.loadPage(ask) : end;
  }

  /** Puts a page below the rows that stay, and answers whether another one may follow. */
  private take(page: readonly T[]): LoadState {
    const { key, cap = Infinity, pageSize = usual } = this.options;
    const { meanwhile } = this;
    const before = this.isNew ? this.received().filter((row) => meanwhile.get(key(row))) : this.received();
    const known = new Set([...before.map(key), ...meanwhile.keys()]);
    const more = page.filter((row) => !known.has(key(row)));
    const again = page.length - more.length;
    this.offset = (this.isNew ? before.length : this.offset) + page.length - Math.min(again, few);
    const top = page.length ? key(page[0]) : undefined;
    // When a page brings nothing new, the list has grown by a page. If the same one comes twice, the back end knows no offset.
    const isSame = !this.isNew && !more.length && top === this.top;
    this.top = more.length ? undefined : top;
    this.isNew = false;
    this.received.set([...before, ...more]);
    return page.length < pageSize || this.offset > cap || isSame ? 'ended' : 'idle';
  }

  /** Puts a row that the person has just added on top. */
  add(row: T) {
    const added = this.options.key(row);
    this.remove(added);
    this.meanwhile.set(added, true);
    this.offset++;
    this.received.update((rows) => [row, ...rows]);
  }

  /** Takes out a row that no longer exists. */
  remove(gone: unknown) {
    const { key } = this.options;
    this.meanwhile.set(gone, false);
    if (!this.received().some((row) => key(row) === gone)) return;
    this.offset--;
    this.received.update((rows) => rows.filter((row) => key(row) !== gone));
  }
}

const sameRows = (one: readonly unknown[], other: readonly unknown[]) =>
  one.length === other.length && one.every((row, k) => row === other[k]);
