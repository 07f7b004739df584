import { computed, signal } from '@angular/core';
import { Loading } from './loading';

/**
 * Loads that run one after another. A step that fails ends the run and is named in `failed`; its retry row goes on
 * from there, and what has arrived stays on show.
 */
export class LoadChain<K extends string> {
  private readonly loading = new Loading();
  private readonly step = signal<K | undefined>(undefined);
  readonly running = computed(() => this.loading.state() === 'loading');
  readonly failed = computed(() => (this.loading.state() === 'failed' ? this.step() : undefined));
  private readonly names: K[];
  private readonly done = new Set<K>();

  constructor(private readonly steps: Record<K, () => unknown>) {
    this.names = Object.keys(steps) as K[];
  }

  /** Runs the steps from the first or the named one, and before them those that have never come through. */
  start(from?: K) {
    const begin = from ? this.names.indexOf(from) : 0;
    return this.walk(this.names.filter((name, k) => k >= begin || !this.done.has(name)));
  }

  /** Goes on from the step that failed. */
  retry() {
    return this.start(this.failed());
  }

  /** Runs the named steps again, and those that have never come through. */
  refresh(...again: K[]) {
    return this.walk(this.names.filter((name) => again.includes(name) || !this.done.has(name)));
  }

  private walk(names: K[]) {
    return this.loading.run(async (ask) => {
      for (const name of names) {
        this.step.set(name);
        await ask(this.steps[name], this.done.has(name));
        this.done.add(name);
      }
      return 'ended';
    });
  }
}
