import { booleanAttribute, ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, model } from '@angular/core';
import { type Area, moved, type Point, type Size, within, zoomed } from './area';

const steps: Record<string, Point> = {
  ArrowLeft: { x: -0.05, y: 0 },
  ArrowRight: { x: 0.05, y: 0 },
  ArrowUp: { x: 0, y: -0.05 },
  ArrowDown: { x: 0, y: 0.05 },
};
const zooms: Record<string, number> = { '+': 1.1, '=': 1.1, '-': 1 / 1.1 };

/**
 * A frame that stands still over a photo or video, which moves under it: by one finger, two fingers, the wheel or keys.
 *
 *     <app-frame [media]="{ width: 640, height: 480 }" [(area)]="area"><img src="…" alt="" /></app-frame>
 */
@Component({
  selector: 'app-frame',
  templateUrl: './frame.html',
  styleUrl: './frame.scss',
  host: {
    role: 'group',
    tabindex: '0',
    '(pointerdown)': 'touch($event)',
    '(pointermove)': 'follow($event)',
    // Else Chrome takes a quick finger for a scroll that runs on, and the next tap for what stops that.
    '(touchmove)': '$event.preventDefault()',
    '(pointerup)': 'release($event)',
    '(pointercancel)': 'release($event)',
    '(wheel)': 'turn($event)',
    '(keydown)': 'press($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Frame {
  readonly media = input.required<Size>();
  readonly area = model.required<Area>();
  /** The frame never reaches past the media's edges. */
  readonly filled = input(false, { transform: booleanAttribute });

  protected readonly ratio = computed(() => this.area().width / this.area().height);
  protected readonly width = computed(() => (100 * this.media().width) / this.area().width);
  protected readonly place = computed(() => {
    const { left, top } = this.area();
    return `${(-100 * left) / this.media().width}% ${(-100 * top) / this.media().height}%`;
  });

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly fingers = new Map<number, Point>();

  protected touch(event: PointerEvent) {
    this.host.setPointerCapture(event.pointerId);
    this.fingers.set(event.pointerId, this.at(event));
  }

  protected follow(event: PointerEvent) {
    if (!this.fingers.has(event.pointerId)) return;
    const before = this.grip();
    this.fingers.set(event.pointerId, this.at(event));
    const now = this.grip();
    const pushed = moved(this.area(), { x: now.x - before.x, y: now.y - before.y });
    this.show(before.spread ? zoomed(pushed, this.media(), now.spread / before.spread, now) : pushed);
  }

  protected release(event: PointerEvent) {
    this.fingers.delete(event.pointerId);
  }

  protected turn(event: WheelEvent) {
    event.preventDefault();
    this.show(zoomed(this.area(), this.media(), Math.exp(-event.deltaY / 500), this.at(event)));
  }

  protected press(event: KeyboardEvent) {
    const { [event.key]: step } = steps;
    const { [event.key]: zoom } = zooms;
    if (!step && !zoom) return;
    event.preventDefault();
    this.show(step ? moved(this.area(), step) : zoomed(this.area(), this.media(), zoom));
  }

  private show(area: Area) {
    this.area.set(this.filled() ? within(area, this.media()) : area);
  }

  /** Where something happens, in shares of the frame. */
  private at({ clientX, clientY }: MouseEvent): Point {
    const frame = this.host.firstElementChild!.getBoundingClientRect();
    return { x: (clientX - frame.left) / frame.width, y: (clientY - frame.top) / frame.height };
  }

  /** The middle of all fingers, and how far apart the first two are. */
  private grip() {
    const fingers = [...this.fingers.values()];
    const [one, two] = fingers;
    const middle = (axis: 'x' | 'y') => fingers.reduce((sum, finger) => sum + finger[axis], 0) / fingers.length;
    const spread = two ? Math.hypot(one.x - two.x, (one.y - two.y) / this.ratio()) : 0;
    return { x: middle('x'), y: middle('y'), spread };
  }
}
