import { ChangeDetectionStrategy, Component, effect, input, signal } from '@angular/core';
import { LineIcon } from './line-icon';

const mouse = '(hover: hover) and (pointer: fine)';
let known: boolean | undefined;

/** Whether somebody could use arrows here. Asked once, for the rows of all cards. */
export const hasMouse = () => (known ??= matchMedia(mouse).matches);

/**
 * Arrows for a mouse, which can't swipe: `<div #row>…</div><app-side-arrows [row]="row" />`, in a frame that is positioned.
 * They come while the mouse is over the frame; where there is a finger there are none.
 */
@Component({
  selector: 'app-side-arrows',
  imports: [LineIcon],
  template: `
    @if (back()) {
      <button type="button" tabindex="-1" aria-hidden="true" (click)="move(-1)"><app-line-icon name="back" /></button>
    }
    @if (onward()) {
      <button type="button" tabindex="-1" aria-hidden="true" class="onward" (click)="move(1)"><app-line-icon name="onward" /></button>
    }
  `,
  styles: `
    button {
      position: absolute;
      top: 50%;
      left: var(--z-space-2);
      z-index: 1;
      display: grid;
      place-items: center;
      width: 40px;
      height: 40px;
      margin-top: -20px;
      color: var(--z-text);
      font-size: 20px;
      background: var(--z-surface);
      border-radius: var(--z-radius-round);
      box-shadow: var(--z-shadow-high);

      &.onward {
        right: var(--z-space-2);
        left: auto;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SideArrows {
  readonly row = input.required<HTMLElement>();
  protected readonly back = signal(false);
  protected readonly onward = signal(false);

  constructor() {
    if (!hasMouse()) return;
    effect(() => {
      const row = this.row();
      row.addEventListener('scroll', () => this.look(), { passive: true });
      for (const event of ['mouseenter', 'mouseleave']) row.parentElement?.addEventListener(event, () => this.look());
    });
  }

  private look() {
    const { scrollLeft, scrollWidth, clientWidth, parentElement } = this.row();
    const over = !!parentElement?.matches(':hover');
    this.back.set(over && scrollLeft > 1);
    this.onward.set(over && scrollLeft + clientWidth < scrollWidth - 1);
  }

  protected move(direction: 1 | -1) {
    const row = this.row();
    row.scrollBy({ left: direction * row.clientWidth * 0.8, behavior: 'smooth' });
  }
}
