import { computed, type Signal, signal } from '@angular/core';

/** A whole list of which a growing part is shown. */
export class SliceList<T> {
  private readonly size = signal(0);
  readonly rows = computed(() => this.all().slice(0, this.size()));
  readonly state = computed(() => (this.size() >= this.all().length ? 'ended' : 'idle'));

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
    if (this.state() !== 'ended') this.size.update((size) => size + this.step);
  }
}
