import { signal } from '@angular/core';
import { inPlace } from '@app/core/api/calls';
import { listTurn, onScreen } from '@app/core/api/turns';

/**
 * Loads that run one after another. A step that fails ends the run and is named in `failed`; its retry row goes on
 * from there, and what has arrived stays on show.
 */
export class LoadChain<K extends string> {
  readonly running = signal(false);
  readonly failed = signal<K | undefined>(undefined);
  private readonly names: K[];
  private readonly done = new Set<K>();
  private run = 0;
  private step: Promise<unknown> = Promise.resolve();
  private readonly isShown = onScreen();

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

  /** A newer run ends an older one. */
  private async walk(names: K[]) {
    const run = ++this.run;
    this.failed.set(undefined);
    this.running.set(true);
    for (const name of names) {
      // What an older run still waits for comes first, so that loads never overlap.
      await this.step.catch(() => undefined);
      try {
        await listTurn(this.isShown);
        if (run !== this.run) return;
        this.step = Promise.resolve(this.done.has(name) ? this.steps[name]() : inPlace(this.steps[name]));
        await this.step;
        this.done.add(name);
      } catch {
        if (run === this.run) this.failed.set(name);
        break;
      }
    }
    if (run === this.run) this.running.set(false);
  }
}
