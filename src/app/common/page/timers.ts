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

export const wait = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
