import {
  ChangeDetectionStrategy, Component, computed, contentChildren, ElementRef, output, signal, viewChild,
} from '@angular/core';

/** Pages side by side that a finger moves, with a dot for each: `<app-slider><div #slide>…</div></app-slider>`. */
@Component({
  selector: 'app-slider',
  template: `
    <div #track class="track" (scroll)="follow()"><ng-content /></div>
    @if (slides().length > 1) {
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
  /** The slide that shows, or that most of the screen is moving to. */
  readonly index = signal(0);
  readonly slideChange = output<number>();
  protected readonly slides = contentChildren<ElementRef<HTMLElement>>('slide');
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  private readonly last = computed(() => this.slides().length - 1);

  slideTo(index: number) {
    const { clientWidth } = this.track().nativeElement;
    this.track().nativeElement.scrollTo({ left: index * clientWidth, behavior: 'smooth' });
  }

  slideNext() {
    this.slideTo(Math.min(this.index() + 1, this.last()));
  }

  protected follow() {
    const { scrollLeft, clientWidth } = this.track().nativeElement;
    const index = Math.round(scrollLeft / clientWidth);
    if (index === this.index()) return;
    this.index.set(index);
    this.slideChange.emit(index);
  }
}
