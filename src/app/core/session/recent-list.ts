import { computed, signal } from '@angular/core';

/** Entries with the newest first, one for each key. */
export class RecentList<T, K> {
  private readonly entries = signal<readonly T[]>([]);
  readonly get = this.entries.asReadonly();
  readonly keys = computed(() => this.entries().map(this.key));

  constructor(
    private readonly key: (entry: T) => K,
    private readonly changed: (entries: readonly T[]) => void = () => undefined,
  ) {}

  /** Takes over a list as it stands. What this phone has kept may have another form, and is none then. */
  readonly set = (entries: readonly T[]) =>
    this.entries.set(Array.isArray(entries) ? entries.filter((entry) => entry !== null && entry !== undefined) : []);
  readonly clear = () => this.entries.set([]);

  add(entry: T) {
    this.change([entry, ...this.without(this.key(entry))]);
  }

  remove(key: K) {
    this.change(this.without(key));
  }

  private without(key: K) {
    return this.entries().filter((entry) => this.key(entry) !== key);
  }

  private change(entries: readonly T[]) {
    this.entries.set(entries);
    this.changed(entries);
  }
}
