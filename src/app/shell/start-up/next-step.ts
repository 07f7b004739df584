import { Injectable } from '@angular/core';

/** How long the road rests before it tries something again. */
export const rest = 5000;

/** What the road does next, if it waits for something. There is one next step at most: a new one takes its place. */
@Injectable({ providedIn: 'root' })
export class NextStep {
  private waiting?: ReturnType<typeof setTimeout>;

  after(milliseconds: number, step: () => unknown) {
    this.cancel();
    this.waiting = setTimeout(step, milliseconds);
  }

  cancel() {
    clearTimeout(this.waiting);
  }
}
