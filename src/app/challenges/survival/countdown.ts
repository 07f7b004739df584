import { computed, inject, signal } from '@angular/core';
import { Timers } from '@app/common/page/timers';
import { DatahelperProvider } from '@app/core/session/datahelper';

const [minute, hour, day] = [60, 3600, 86_400];
const twoDigits = (value: number) => String(value).padStart(2, '0');

/**
 * Counts the seconds to a time in Seoul, and ends with the page that made it:
 *
 *     protected readonly countdown = new Countdown();
 *     …
 *     this.countdown.to(round.uploaddate, () => this.load());
 */
export class Countdown {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly timers = new Timers();
  private readonly left = signal(0);

  readonly days = computed(() => Math.floor(this.left() / day));
  /** The rest of a day as a clock shows it: "01:01:01". */
  readonly clock = computed(() => {
    const left = this.left();
    return [Math.floor(left / hour) % 24, Math.floor(left / minute) % 60, left % 60].map(twoDigits).join(':');
  });

  /** Takes the place of what was counted before. `turned` is called once, when the time comes; never for one that has passed. */
  to(date: string, turned: () => unknown) {
    this.stop();
    const tick = () => this.left.set(Math.max(0, this.datahelperProvider.getRemainTimes(date, 'second')));
    tick();
    if (!this.left()) return;
    this.timers.every(1000, () => {
      tick();
      if (this.left()) return;
      this.timers.clear();
      turned();
    });
  }

  /** Shows that nothing is left. */
  stop() {
    this.timers.clear();
    this.left.set(0);
  }
}
