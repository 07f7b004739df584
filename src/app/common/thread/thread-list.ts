import { ChangeDetectionStrategy, Component, effect, ElementRef, inject, input, output, signal } from '@angular/core';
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

/** When a new comment has found its place, how long a step of the way there takes, and how many there are at most. */
const [settled, way, most] = [400, 300, 20];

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
  /** What the reader has said last. */
  protected readonly said = signal<number | undefined>(undefined);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly timers = new Timers();

  constructor() {
    effect(() => {
      const { latest, texts } = this.thread();
      const said = latest();
      if (!said) return;
      latest.set(undefined);
      this.said.set(said.idx);
      // Where the newest come first, its writer sees it at once.
      if (said.toidx || texts().first === 'oldest') this.timers.after(settled, () => this.goToSaid(!said.toidx));
    });
  }

  /** It stands at the end of all, or of its thread. What comes into sight on the way may be longer than it was taken for. */
  private async goToSaid(isLast: boolean) {
    const content = this.element.closest('ion-content');
    const said = () => this.element.querySelector('.said');
    for (let steps = 0; steps < most && !said(); steps++) {
      await (isLast ? content?.scrollToBottom(way) : content?.scrollByPoint(0, content.clientHeight, way));
    }
    said()?.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
  }
}
