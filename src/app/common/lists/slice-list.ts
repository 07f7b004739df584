import { computed, type Signal, signal } from '@angular/core';

/** A whole list of which a growing part is shown. */
export class SliceList<T> {
  private readonly size = signal(0);
  readonly rows = computed(() => this.all().slice(0, this.size()));
  readonly ended = computed(() => this.size() >= this.all().length);

  constructor(
    private readonly all: Signal<readonly T[]>,
    private readonly step = 40,
  ) {
    this.restart();
  }

  restart() {
    this.size.set(this.step);
  }

  more() {
    if (!this.ended()) this.size.update((size) => size + this.step);
  }
}
