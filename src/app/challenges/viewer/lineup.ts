import { computed, effect, inject, Injectable, linkedSignal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { OffsetFeed } from '@app/common/lists/offset-feed';
import { Entries } from '@app/common/records/entries';
import type { Entry } from '@app/core/entry';
import type { Live } from '@app/core/live';

export type EntryList = OffsetFeed<Live<Entry>>;
/** Begins the list that follows, if there is one. */
export type Next = () => EntryList | undefined;

/** So many entries before the end, the next ones are fetched. */
const ahead = 4;

/**
 * The entries that a viewer walks through: a list that grows, and the lists that follow when it is over. Nothing is left out
 * between them and nothing comes twice, and whoever goes back finds what was there.
 */
@Injectable()
export class Lineup {
  private readonly lists = signal<readonly EntryList[]>([]);
  private readonly following = signal<readonly Next[]>([]);
  private readonly last = computed(() => this.lists().at(-1));

  readonly entries = computed(() => [...new Set(this.lists().flatMap((list) => list.rows()))]);
  readonly state = computed(() => {
    const state = this.last()?.state() ?? 'idle';
    return state === 'ended' && this.following().length ? 'idle' : state;
  });
  /** More will come, or would if the network were there. */
  readonly open = computed(() => this.state() !== 'ended');
  readonly empty = computed(() => !this.open() && !this.entries().length);

  /** The place on the screen. It stays with its entry when others go; one past the last is where the next will stand. */
  readonly at = linkedSignal<{ entries: readonly Live<Entry>[]; end: number }, number>({
    source: () => ({ entries: this.entries(), end: this.entries().length - (this.open() ? 0 : 1) }),
    computation: ({ entries, end }, before) => {
      const place = before ? entries.indexOf(before.source.entries[before.value]) : 0;
      return place < 0 ? Math.max(0, Math.min(before!.value, end)) : place;
    },
  });
  readonly entry = computed((): Live<Entry> | undefined => this.entries()[this.at()]);

  constructor() {
    inject(Entries).deleted.pipe(takeUntilDestroyed()).subscribe((idx) => this.lists().forEach((list) => list.remove(idx)));
    effect(() => {
      const near = this.entries().length - this.at() <= ahead;
      if (near && this.state() === 'idle' && this.last()) untracked(() => this.more());
    });
  }

  /** Walks through another list; each of the others begins when the one before it is over. */
  start(first: EntryList, ...following: Next[]) {
    this.following.set(following);
    this.lists.set([first]);
    this.at.set(0);
  }

  /** Fetches what comes next, also after a failure. */
  more() {
    const [next, ...rest] = this.following();
    if (next && this.last()?.state() === 'ended') {
      const list = next();
      this.following.set(rest);
      if (list) this.lists.update((lists) => [...lists, list]);
    }
    return this.last()?.more();
  }
}
