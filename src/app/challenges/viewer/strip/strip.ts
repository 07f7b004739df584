import {
  afterNextRender, ChangeDetectionStrategy, Component, computed, DestroyRef, effect, ElementRef, inject, Injector, input, model, output,
  viewChild, viewChildren,
} from '@angular/core';
import { Timers } from '@app/common/page/timers';
import type { Entry } from '@app/core/entry';
import type { Live } from '@app/core/live';
import { Slide } from './slide';

type Point = { at: number; x: number; y: number };
const point = ({ timeStamp, clientX, clientY }: PointerEvent): Point => ({ at: timeStamp, x: clientX, y: clientY });

/** Until a finger has moved so far, it may still mean a tap. */
const tap = 16;
/** Pixels in a millisecond: a faster finger turns the page, however short its way. */
const flick = 0.3;
/** A slow one turns it after this part of the screen. */
const enough = 0.2;
/** How long a slide takes to its place. */
const settling = 260;
/** A touchpad goes on telling of a turn long after the fingers left it; a new one comes after a pause. */
const pause = 150;

/**
 * Entries one above the other, each as large as the screen. A finger moves on by exactly one, however fast it is. Three slides
 * take turns, so that no more than three videos are held. What the tag holds lies over the entries; what is marked with `end`
 * follows the last one while more may come.
 */
@Component({
  selector: 'app-strip',
  imports: [Slide],
  templateUrl: './strip.html',
  styleUrl: './strip.scss',
  host: {
    '(pointerdown)': 'grip($event)',
    '(pointermove)': 'drag($event)',
    // Chrome takes a quick finger for a scroll that runs on, and the next tap for what stops that. Its first move decides.
    '(touchmove)': '$event.preventDefault()',
    '(pointerup)': 'release($event)',
    '(pointercancel)': 'release($event)',
    '(wheel)': 'wheel($event)',
    '(window:keydown.arrowDown)': 'key(1)',
    '(window:keydown.arrowUp)': 'key(-1)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Strip {
  readonly entries = input.required<readonly Live<Entry>[]>();
  /** More may follow the last entry. */
  readonly open = input(false);
  /** The page is on the screen; nothing is heard from one that isn't. */
  readonly awake = input(false);
  readonly at = model.required<number>();
  /** Someone has moved on by one, or back. */
  readonly turned = output<1 | -1>();
  /** Someone wants to go on, whether there is more or not. */
  readonly onward = output();

  /** Each slide shows the one of the three entries around the current one that is its turn. */
  protected readonly panes = [0, 1, 2].map((k) => {
    const index = computed(() => this.at() + ((((k - this.at() + 1) % 3) + 3) % 3) - 1);
    return { index, entry: computed(() => this.entries()[index()]?.()) };
  });
  private readonly last = computed(() => this.entries().length - (this.open() ? 0 : 1));
  private readonly slides = viewChildren(Slide);
  private readonly rail = viewChild.required<ElementRef<HTMLElement>>('rail');
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly timers = new Timers();

  private from?: Point & { top?: number };
  private trail: Point[] = [];
  private wheeled = 0;
  private placed = -1;

  constructor() {
    // Another list begins elsewhere, and what was shown may have been deleted.
    effect(() => {
      const at = this.at();
      if (at !== this.placed) this.place(at);
    });
    // Another video that someone starts, such as the one about the challenge, is heard alone.
    const heard = ({ target }: Event) => void (this.awake() && !this.element.contains(target as Node) && this.rest());
    document.addEventListener('play', heard, true);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('play', heard, true));
  }

  /** Stops the video until someone touches it. */
  rest() {
    this.current()?.player().stop();
  }

  protected grip(event: PointerEvent) {
    if (!event.isPrimary) return this.stay();
    this.from = point(event);
    this.trail = [this.from];
  }

  protected drag(event: PointerEvent) {
    if (!this.from || !event.isPrimary) return;
    const [x, y] = [event.clientX - this.from.x, event.clientY - this.from.y];
    if (this.from.top === undefined) {
      if (Math.hypot(x, y) < tap) return;
      this.element.setPointerCapture(event.pointerId);
      // Safari clicks on what lies under a mouse that has pulled, captured or not.
      this.rail().nativeElement.style.pointerEvents = 'none';
      if (Math.abs(x) > Math.abs(y)) return void (this.from = undefined);
      this.from.top = this.top() - y;
    }
    this.trail = [...this.trail.filter(({ at }) => event.timeStamp - at < 80), point(event)];
    const [top, end] = [this.from.top + y, -this.last() * this.element.clientHeight];
    // Beyond the ends the finger pulls against a spring.
    this.move(`${top > 0 ? top / 3 : top < end ? end + (top - end) / 3 : top}px`);
  }

  protected release(event: PointerEvent) {
    const { from } = this;
    if (!event.isPrimary) return;
    this.from = undefined;
    this.rail().nativeElement.style.pointerEvents = '';
    if (from?.top === undefined) return;
    const [first] = this.trail;
    const way = event.clientY - from.y;
    const speed = (event.clientY - first.y) / Math.max(1, event.timeStamp - first.at);
    // A finger that has turned back at the end wants to stay.
    const turns = Math.abs(speed) > flick ? speed * way > 0 : Math.abs(way) > this.element.clientHeight * enough;
    this.turn(event.type !== 'pointercancel' && turns ? -Math.sign(way) : 0);
  }

  /** Two fingers don't want to go on. */
  private stay() {
    if (this.from?.top !== undefined) this.turn(0);
    this.from = undefined;
  }

  protected wheel({ timeStamp, deltaY }: WheelEvent) {
    if (timeStamp - this.wheeled > pause && Math.abs(deltaY) > 4) this.turn(Math.sign(deltaY));
    this.wheeled = timeStamp;
  }

  /** Keys aren't meant for the entries while something stands over them; then they are hidden from screen readers too. */
  protected key(by: 1 | -1) {
    if (this.awake() && !this.element.closest('[aria-hidden]')) this.turn(by);
  }

  /** Plays here and now: iPhones let a video sound only while they handle the finger. */
  private turn(by: number) {
    if (by > 0) this.onward.emit();
    const to = Math.max(0, Math.min(this.last(), this.at() + by));
    this.place(to, settling);
    if (to === this.at()) return;
    this.current()?.player().leave();
    this.slides()[to % 3].player().play();
    // What changes with the place follows when the slides are on their way: they would wait for it.
    requestAnimationFrame(() =>
      this.timers.after(0, () => {
        const isHeld = this.rail().nativeElement.contains(document.activeElement);
        this.at.set(to);
        // Whoever was at the entry before by keys is at this one now.
        if (isHeld) afterNextRender(() => this.current()?.focus(), { injector: this.injector });
        this.turned.emit(by as 1 | -1);
      }),
    );
  }

  private current(): Slide | undefined {
    return this.slides()[this.at() % 3];
  }

  private place(index: number, milliseconds = 0) {
    this.placed = index;
    this.move(`${-index * 100}%`, milliseconds);
  }

  private move(top: string, milliseconds = 0) {
    Object.assign(this.rail().nativeElement.style, {
      transition: milliseconds ? `transform ${milliseconds}ms cubic-bezier(0.2, 0.8, 0.3, 1)` : 'none',
      transform: `translateY(${top})`,
    });
  }

  private top() {
    return new DOMMatrixReadOnly(getComputedStyle(this.rail().nativeElement).transform).m42;
  }
}
