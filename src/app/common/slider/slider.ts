import {
  ChangeDetectionStrategy, Component, computed, contentChildren, effect, ElementRef, input, linkedSignal, output, signal,
  untracked, viewChild,
} from '@angular/core';
import { nearScreen } from '../ui/near-screen';
import { hasMouse, SideArrows } from '../ui/side-arrows';

/**
 * Pages side by side that a finger moves, with a dot for each: `<app-slider><div #slide>…</div></app-slider>`. With
 * `--slide` narrower than the slider, the neighbours of the middle one show too.
 */
@Component({
  selector: 'app-slider',
  imports: [SideArrows],
  template: `
    <div
      #track
      class="track"
      (scroll)="follow()"
      (touchstart)="held.set(true)"
      (touchend)="held.set(false)"
      (touchcancel)="held.set(false)"
    >
      <ng-content />
    </div>
    @if (several() && mouse) {
      <app-side-arrows [row]="track" />
    }
    @if (several() && dots()) {
      <div class="dots" aria-hidden="true">
        @for (slide of slides(); track slide; let k = $index) {
          <i [class.on]="k === index()"></i>
        }
      </div>
    }
  `,
  styleUrl: './slider.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Slider {
  readonly dots = input(true);
  /** The slide that shows first. */
  readonly start = input(0);
  /** Moves on by itself after so many milliseconds, from the last slide to the first. */
  readonly turnsAfter = input(0);
  /** The slide that shows, or that most of the screen is moving to. */
  readonly index = linkedSignal(() => this.start());
  readonly slideChange = output<number>();
  protected readonly slides = contentChildren<ElementRef<HTMLElement>>('slide');
  protected readonly held = signal(false);
  private readonly onScreen = nearScreen();
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  private readonly last = computed(() => this.slides().length - 1);
  /** One picture alone, as most stories have it, costs nothing more while a list scrolls. */
  protected readonly several = computed(() => this.last() > 0);
  protected readonly mouse = hasMouse();

  constructor() {
    // Before that, slides have no width to move by. The first one is in its place already.
    effect(() => this.several() && this.onScreen() && untracked(() => this.index() && this.slideTo(this.index(), 'instant')));
    effect((stop) => {
      const turns = this.turnsAfter() && this.several() && this.onScreen() && !this.held();
      if (!turns || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
      const next = this.index() === this.last() ? 0 : this.index() + 1;
      const timer = setTimeout(() => this.slideTo(next), this.turnsAfter());
      stop(() => clearTimeout(timer));
    });
  }

  slideTo(index: number, behavior: ScrollBehavior = 'smooth') {
    this.track().nativeElement.scrollTo({ left: index * this.step(), behavior });
  }

  slideNext() {
    this.slideTo(Math.min(this.index() + 1, this.last()));
  }

  protected follow() {
    const index = Math.round(this.track().nativeElement.scrollLeft / this.step());
    if (index === this.index()) return;
    this.index.set(index);
    this.slideChange.emit(index);
  }

  /** From one slide to the next. */
  private step() {
    const [first] = this.slides();
    return first?.nativeElement.offsetWidth || this.track().nativeElement.clientWidth;
  }
}
