import {
  afterNextRender, afterRenderEffect, ChangeDetectionStrategy, Component, computed, effect, ElementRef, inject, input, linkedSignal,
  signal, untracked, viewChild,
} from '@angular/core';
import { wait } from '@app/device/wait';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Virtualizer } from 'virtua/angular';
import type { Partner } from '../partners';
import type { Line } from './lines';
import { MessageView } from './message';
import type { MessageActions } from './message-actions';

/** Older messages are asked for this many pixels before the first one comes into sight. */
const ahead = 2000;
/** After a failure they are asked for again. */
const again = 2000;
/** The height of what stands above the first message, as the style sheet has it. */
const above = 24;

/**
 * The messages of a talk. It opens at the newest and stays there as others come, unless the person has gone up to read; what
 * they read then stays in its place, whatever comes above or below.
 */
@Component({
  selector: 'app-message-list',
  imports: [IonSpinner, MessageView, Virtualizer],
  templateUrl: './message-list.html',
  styleUrl: './message-list.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageList {
  readonly lines = input.required<readonly Line[]>();
  readonly peer = input.required<Partner>();
  readonly actions = input.required<MessageActions>();
  /** Whether there may be older messages, and what brings them. */
  readonly hasOlder = input.required<boolean>();
  readonly loadOlder = input.required<() => Promise<boolean>>();

  protected readonly scroller = signal<HTMLElement | undefined>(undefined);
  /** `olderCame` is true for the change that has put rows on top. */
  protected readonly rows = linkedSignal<readonly Line[], { lines: readonly Line[]; olderCame: boolean }>({
    source: this.lines,
    computation: (lines, before) => {
      const old = before?.value.lines ?? [];
      const isSame = (place: 0 | -1) => lines.at(place)?.said.id === old.at(place)?.said.id;
      return { lines, olderCame: !!old.length && !isSame(0) && isSame(-1) };
    },
  });
  protected readonly keyOf = ({ said }: Line) => said.id;
  protected readonly above = above;

  private readonly list = viewChild(Virtualizer);
  readonly atEnd = signal(true);
  protected readonly atStart = signal(false);
  private readonly newest = computed(() => this.lines().at(-1));
  /** The newest message that was in sight. */
  private readonly seen = linkedSignal<Line | undefined, string | undefined>({
    source: this.newest,
    computation: (newest, before) => (this.atEnd() ? newest?.said.id : before?.value),
  });
  /** Something has been said below what the person reads. */
  readonly hasNews = computed(() => this.seen() !== this.newest()?.said.id);
  private loading = false;
  private top = 0;

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(async () => this.scroller.set(await host.closest('ion-content')?.getScrollElement()));
    // It is read when the person has gone up already, and must know then what they saw before.
    effect(() => void this.seen());
    let last: string | undefined;
    afterRenderEffect(() => {
      const newest = this.newest();
      this.rows();
      untracked(() => {
        // Whoever writes wants to see it.
        if (newest?.isMine && newest.said.id !== last) this.atEnd.set(true);
        last = newest?.said.id;
        this.settle();
      });
    });
  }

  scrollToEnd() {
    this.atEnd.set(true);
    this.settle();
  }

  /** Something has changed its height: the list, a message, or the screen by the keyboard. */
  protected settle() {
    const list = this.list();
    if (!list?.viewportSize) return;
    // A keyboard that closes may bring the end back to somebody who had gone up, and nothing scrolls.
    if (this.showsEnd(list)) this.atEnd.set(true);
    if (this.atEnd()) list.scrollToIndex(this.lines().length - 1, { align: 'end' });
    this.look(list);
  }

  protected scrolled(top: number) {
    const list = this.list()!;
    const isUp = top < this.top;
    this.top = top;
    // Rows that come or grow below don't take anybody away from the end.
    this.atEnd.update((atEnd) => this.showsEnd(list) || (atEnd && !isUp));
    this.look(list);
  }

  /** A keyboard that closes moves the list before that has measured its new height. */
  private showsEnd(list: Virtualizer<Line>) {
    const height = Math.max(list.viewportSize, this.scroller()!.clientHeight);
    return list.scrollOffset + height >= list.scrollSize - 2;
  }

  /** Whoever reads up never reaches an end while there are older messages, nor does a screen stay half empty. */
  private look(list: Virtualizer<Line>) {
    this.atStart.set(list.scrollOffset < above);
    const isNear = !this.atEnd() && list.scrollOffset - list.getItemOffset(0) < ahead;
    if (isNear || list.scrollSize <= list.viewportSize) void this.bringOlder();
  }

  private async bringOlder() {
    if (this.loading || !this.hasOlder()) return;
    this.loading = true;
    if (!(await this.loadOlder()())) await wait(again);
    this.loading = false;
    this.settle();
  }
}
