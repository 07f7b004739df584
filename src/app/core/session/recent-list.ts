import { signal } from '@angular/core';

/** Entries with the newest first, one for each key. */
export class RecentList<T, K = unknown> {
  private readonly cell = signal<readonly T[]>([]);
  readonly get = this.cell.asReadonly();

  constructor(private readonly key: (entry: T) => K, private readonly changed: (list: readonly T[]) => void = () => undefined) {}

  /** Takes over a list as it stands. */
  readonly set = (list: readonly T[]) => this.cell.set(list);
  readonly clear = () => this.cell.set([]);

  add(entry: T) {
    this.change([entry, ...this.without(this.key(entry))]);
  }

  remove(key: K) {
    this.change(this.without(key));
  }

  has(key: K) {
    return this.cell().some((entry) => this.key(entry) === key);
  }

  private without(key: K) {
    return this.cell().filter((entry) => this.key(entry) !== key);
  }

  private change(list: readonly T[]) {
    this.cell.set(list);
    this.changed(list);
  }
}
