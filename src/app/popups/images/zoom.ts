import { ChangeDetectionStrategy, Component, effect, ElementRef, inject, input } from '@angular/core';

const closest = 2;

type Touches = readonly [Touch, Touch];

/** A page that a pinch or a double tap enlarges. Enlarged, a finger moves over it as over any page. */
@Component({
  selector: 'app-zoom',
  template: `<div><ng-content /></div>`,
  styles: `
    :host {
      display: block;
      height: 100%;
      overflow: auto;
      scrollbar-width: none;
      touch-action: pan-x pan-y;
    }

    div {
      width: calc(100% * var(--zoom, 1));
      height: calc(100% * var(--zoom, 1));
    }
  `,
  host: {
    '(dblclick)': 'toggle($event)',
    '(touchstart)': 'pinch($event)',
    '(touchmove)': 'pinch($event)',
    '(touchend)': 'spread = 0',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Zoom {
  /** A page that is out of sight goes back to its own size. */
  readonly shown = input(true);

  protected spread = 0;
  private zoom = 1;
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    effect(() => {
      if (!this.shown()) this.enlarge(1, 0, 0);
    });
  }

  protected toggle({ clientX, clientY }: MouseEvent) {
    this.enlarge(this.zoom > 1 ? 1 : closest, clientX, clientY);
  }

  protected pinch(event: TouchEvent) {
    if (event.touches.length !== 2) return;
    event.preventDefault();
    const [one, two] = event.touches as unknown as Touches;
    const spread = Math.hypot(one.clientX - two.clientX, one.clientY - two.clientY);
    const factor = this.spread ? spread / this.spread : 1;
    this.spread = spread;
    this.enlarge(this.zoom * factor, (one.clientX + two.clientX) / 2, (one.clientY + two.clientY) / 2);
  }

  /** Keeps in place what lies at a point of the screen. */
  private enlarge(wanted: number, x: number, y: number) {
    const zoom = Math.min(Math.max(wanted, 1), closest);
    const { left, top } = this.host.getBoundingClientRect();
    const place = (scrolled: number, at: number) => ((scrolled + at) * zoom) / this.zoom - at;
    const to = { left: place(this.host.scrollLeft, x - left), top: place(this.host.scrollTop, y - top) };
    this.host.style.setProperty('--zoom', `${zoom}`);
    this.host.scrollTo(to);
    this.zoom = zoom;
  }
}
