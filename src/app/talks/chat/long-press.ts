import { Directive, output } from '@angular/core';
import { Timers } from '@app/common/page/timers';

/** How long a finger rests until it means more than a tap, and how far it may move meanwhile. */
const long = 350;
const still = 10;

/** Some phones take the end of the press for a tap: it would open a link, or send away what has just come. */
const withoutTap = () => {
  const next = new AbortController();
  addEventListener('click', (tap) => {
    // Keys and screen readers press without a finger.
    if (!tap.detail) return;
    tap.preventDefault();
    tap.stopPropagation();
  }, { capture: true, signal: next.signal });
  addEventListener('pointerdown', () => next.abort(), { capture: true, once: true });
};

/** Tells of a finger that stays, of the right mouse button and of the menu key. A finger that scrolls is none. */
@Directive({
  selector: '[appLongPress]',
  host: {
    '(pointerdown)': 'begin($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'timers.clear()',
    '(pointercancel)': 'timers.clear()',
    '(contextmenu)': 'ask($event)',
  },
})
export class LongPress {
  readonly appLongPress = output<MouseEvent>();
  protected readonly timers = new Timers();
  private pressed?: PointerEvent;

  protected begin(event: PointerEvent) {
    this.timers.clear();
    if (!event.isPrimary || event.button) return;
    this.pressed = event;
    this.timers.after(long, () => {
      withoutTap();
      this.appLongPress.emit(event);
    });
  }

  protected move({ x, y }: PointerEvent) {
    if (this.pressed && Math.hypot(x - this.pressed.x, y - this.pressed.y) > still) this.timers.clear();
  }

  /** Phones send this too, a little after the press. */
  protected ask(event: PointerEvent) {
    event.preventDefault();
    if (event.pointerType !== 'touch') this.appLongPress.emit(event);
  }
}
