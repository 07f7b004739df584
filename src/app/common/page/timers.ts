import { DestroyRef, inject } from '@angular/core';

/** Timers that end with the page, popup or service that made them. */
export class Timers {
  private readonly running = new Set<ReturnType<typeof setTimeout>>();
  private readonly owner = inject(DestroyRef);

  constructor() {
    this.owner.onDestroy(() => this.clear());
  }

  /** Does something once, later. Answers how to call it off. */
  after(milliseconds: number, work: () => void) {
    const timer = setTimeout(() => {
      this.running.delete(timer);
      work();
    }, milliseconds);
    return this.keep(timer);
  }

  every(milliseconds: number, work: () => void) {
    return this.keep(setInterval(work, milliseconds));
  }

  /** Counts seconds down to 0 by the clock, as the app may stand still meanwhile. Answers how to call it off. */
  countDown(seconds: number, tick: (left: number) => void) {
    const end = Date.now() + seconds * 1000;
    const stop = this.every(1000, () => {
      const left = Math.max(0, Math.round((end - Date.now()) / 1000));
      if (!left) stop();
      tick(left);
    });
    return stop;
  }

  clear() {
    this.running.forEach((timer) => clearTimeout(timer));
    this.running.clear();
  }

  private keep(timer: ReturnType<typeof setTimeout>) {
    this.running.add(timer);
    // A late reply may start one when nobody is there any more.
    if (this.owner.destroyed) this.clear();
    return () => {
      clearTimeout(timer);
      this.running.delete(timer);
    };
  }
}
