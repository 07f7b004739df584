import { ChangeDetectionStrategy, Component, effect, ElementRef, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { AppAssets } from '@app/core/static/app-assets';
import { NearRows } from '../lists/near-rows';
import { Timers } from '../page/timers';
import { Avatar } from '../ui/avatar';
import { RetryRow } from '../ui/retry-row';
import { When } from '../ui/when';
import type { Comment } from './comments';
import type { Thread } from './thread';

/** When a new comment has found its place at the end, and how long the way there takes. */
const settled = 400;
const way = 300;

/** The comments under something, with what can be done with each. */
@Component({
  selector: 'app-thread',
  imports: [Avatar, NearRows, RetryRow, TranslatePipe, When, WrittenIn],
  templateUrl: './thread-list.html',
  styleUrl: './thread-list.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThreadList {
  readonly thread = input.required<Thread>();
  /** Stands above them with their name; a panel has that in its own title. */
  readonly count = input<number>();
  /** Someone wants to see who wrote a comment. */
  readonly writer = output<Comment>();
  protected readonly ass = AppAssets;
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly timers = new Timers();

  constructor() {
    effect(() => {
      const { latest, texts } = this.thread();
      const isLast = latest()?.toidx === 0 && texts().first === 'oldest';
      latest.set(undefined);
      if (isLast) this.timers.after(settled, () => this.element.closest('ion-content')?.scrollToBottom(way));
    });
  }
}
