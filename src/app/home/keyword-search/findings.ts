import { computed, type Signal, signal } from '@angular/core';
import { OffsetFeed } from '@app/common/lists/offset-feed';

type Options<T> = {
  /** What is searched for now. */
  text: Signal<string>;
  find: (text: string, page: number) => Promise<T[]>;
  key: (row: T) => unknown;
  keep?: (row: T) => boolean;
};

/** What was found in one place. It stays until a newer search has come through here, and grows by its own text. */
export class Findings<T> {
  private readonly found = signal<{ text: string; feed: OffsetFeed<T> } | undefined>(undefined);
  readonly rows = computed(() => this.found()?.feed.rows() ?? []);
  readonly state = computed(() => this.found()?.feed.state() ?? 'ended');
  /** The rows are those of an earlier search. */
  readonly outdated = computed(() => this.found()?.text !== this.options.text());

  constructor(private readonly options: Options<T>) {}

  /** Brings the first rows for what is searched for now. */
  async search() {
    const { text: now, find, key, keep } = this.options;
    const text = now();
    const feed = new OffsetFeed<T>({ load: (page) => find(text, page), key, keep });
    await feed.restart();
    if (text !== now()) return;
    if (feed.state() === 'failed') throw new Error('Nothing came back');
    this.found.set({ text, feed });
  }

  async more() {
    await this.found()?.feed.more();
  }
}
