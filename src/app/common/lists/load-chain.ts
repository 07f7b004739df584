import { signal } from '@angular/core';
import { answered } from '@app/core/api/calls';

/**
 * Loads that run one after another. A step that fails ends the run and is named in `failed`; its retry row goes on
 * from there, and what has arrived stays on show.
 */
export class LoadChain<K extends string> {
  readonly running = signal(false);
  readonly failed = signal<K | undefined>(undefined);
  private run = 0;

  constructor(private readonly steps: Record<K, () => Promise<unknown>>) {}

  /** Runs the steps from the first or the named one. A newer run ends an older one. */
  async start(from?: K) {
    const run = ++this.run;
    const names = Object.keys(this.steps) as K[];
    this.failed.set(undefined);
    this.running.set(true);
    for (const name of names.slice(from ? names.indexOf(from) : 0)) {
      try {
        await answered(this.steps[name]());
      } catch {
        if (run === this.run) this.failed.set(name);
        break;
      }
      if (run !== this.run) return;
    }
    if (run === this.run) this.running.set(false);
  }

  retry() {
    return this.start(this.failed());
  }
}
