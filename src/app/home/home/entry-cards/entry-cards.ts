import { ChangeDetectionStrategy, Component, computed, effect, input, output, signal } from '@angular/core';
import { Timers } from '@app/common/page/timers';
import { MediaTile } from '@app/common/tiles/tiles';
import { Avatar } from '@app/common/ui/avatar';
import { SideArrows } from '@app/common/ui/side-arrows';
import type { Entry } from '@app/core/entry';
import type { Live } from '@app/core/live';
import { video } from '@app/core/pictures';

const shown = 10;
/** So many stand on a phone's screen. The others follow when it has drawn these. */
const atFirst = 4;
const drawn = 500;

/** Entries side by side, with their performers' names. */
@Component({
  selector: 'app-entry-cards',
  imports: [Avatar, MediaTile, SideArrows],
  templateUrl: './entry-cards.html',
  styleUrl: './entry-cards.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EntryCards {
  readonly heading = input.required<string>();
  /** Nothing while they are on their way. */
  readonly entries = input.required<readonly Live<Entry>[] | undefined>();
  /** The place of the entry that was touched. */
  readonly open = output<number>();
  protected readonly video = video;
  private readonly count = signal(atFirst);
  protected readonly cards = computed(() => this.entries()?.slice(0, this.count()));

  constructor() {
    const timers = new Timers();
    effect((stop) => {
      if (this.entries()) stop(timers.after(drawn, () => this.count.set(shown)));
    });
  }
}
