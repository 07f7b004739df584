import { ChangeDetectionStrategy, Component, effect, ElementRef, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { AppAssets } from '@app/core/static/app-assets';
import { wait } from '@app/device/wait';
import { NearRows } from '../lists/near-rows';
import { Timers } from '../page/timers';
import { Avatar } from '../ui/avatar';
import { RetryRow } from '../ui/retry-row';
import { When } from '../ui/when';
import type { Comment } from './comments';
import type { Thread } from './thread';

/** When a new comment has found its place, how long comments take to come into the page, and how often it is looked for. */
const [settled, moment, tries] = [400, 100, 5];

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
  private readonly comments = viewChild.required(NearRows);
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
      if (said.toidx || texts().first === 'oldest') this.timers.after(settled, () => this.goTo(said.idx));
    });
  }

  /** What was said may stand far from what is on the screen. Those around it can be higher than they were taken for. */
  private async goTo(idx: number) {
    const content = this.element.closest('ion-content');
    const said = () => this.element.querySelector('.said');
    for (let k = 0; content && k < tries && !said(); k++) {
      await content.scrollByPoint(0, this.comments().distanceTo(idx) - content.clientHeight / 2, 0);
      await wait(moment);
    }
    said()?.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
  }
}
