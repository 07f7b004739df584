import {
  afterRenderEffect, computed, DestroyRef, Directive, effect, type EmbeddedViewRef, inject, input,
  linkedSignal, TemplateRef, untracked, ViewContainerRef,
} from '@angular/core';
import { Lines, type Range } from './lines';

type Context<T> = { $implicit: T; index: number };
type Standing<T> = { key: unknown; view: EmbeddedViewRef<Context<T>>; element: HTMLElement };

/** So many rows stand before it is known how high they are. */
const atFirst: Range = { from: 0, to: 3 };
/** Rows stand ready this far above and below the screen, in screens. */
const ahead = 1;
/** One that is nearer than this and doesn't stand yet comes at once, however long that takes. */
const pressing = 0.25;
/** So is one that the screen will have reached in so many frames. */
const soon = 8;
/** Some browsers let what is on the screen move when something above it changes its height. */
const holdsStill = 'CSS' in window && CSS.supports('overflow-anchor', 'auto');

/** The time that is left after a frame has been drawn. */
const rest = () => new Promise<void>((go) => requestAnimationFrame(() => setTimeout(go)));

const emptySpace = () => {
  const space = document.createElement('div');
  space.style.cssText = 'grid-column: 1 / -1; overflow-anchor: none';
  return space;
};

/**
 * Repeats an element for the rows that are near the screen, however many there are; empty space stands for the others:
 * `<app-card *appNear="let row of rows(); key: 'idx'" [row]="row" />`. Rows can have any height, and stand side by side
 * when their parent is a grid with several columns.
 */
@Directive({ selector: '[appNear][appNearOf]' })
export class NearRows<T> {
  readonly appNearOf = input.required<readonly T[]>();
  /** The field by which a row is known again, where that isn't the row itself. */
  readonly appNearKey = input<keyof T>();

  private readonly template = inject<TemplateRef<Context<T>>>(TemplateRef);
  private readonly container = inject(ViewContainerRef);
  private readonly life = inject(DestroyRef);
  /** Stands in the page behind the last row. */
  private readonly end: Comment = this.container.element.nativeElement;
  private readonly above = emptySpace();
  private readonly below = emptySpace();
  private scroller?: Element;
  private resized?: ResizeObserver;

  private readonly keys = computed(() => {
    const key = this.appNearKey();
    return this.appNearOf().map((row) => (key ? row[key] : row));
  });
  private readonly range = linkedSignal<number, Range>({
    source: () => this.keys().length,
    computation: (count, before) => (before && before.value.from < count ? before.value : atFirst),
    equal: (a, b) => a.from === b.from && a.to === b.to,
  });
  private readonly lines = new Lines(this.keys);
  private standing: Standing<T>[] = [];
  private scrolled = 0;
  /** Rows that are being made before they stand. */
  private coming?: Map<unknown, Standing<T>>;
  private width = 0;
  private columns = 1;
  private gap = 0;
  /** The row that the upper edge of the screen cuts, and where in the page it began. */
  private cut?: { element: Element; place: number };

  static ngTemplateContextGuard<T>(_: NearRows<T>, context: unknown): context is Context<T> {
    return !!context;
  }

  constructor() {
    effect(() => {
      const [keys, range] = [this.keys(), this.range()];
      untracked(() => this.stand(keys, range));
    });
    afterRenderEffect(() => {
      this.keys();
      untracked(() => this.settle());
    });

    this.life.onDestroy(() => {
      [this.above, this.below].forEach((space) => space.remove());
      this.coming?.forEach(({ view }) => view.destroy());
      this.scroller = undefined;
    });
  }

  /** How far below the upper edge of the screen a row begins, also one that doesn't stand in the page yet. */
  distanceTo(key: T | T[keyof T]) {
    if (!this.scroller || !this.standing.length) return 0;
    const [first, row] = [this.first(), this.keys().indexOf(key)];
    const between = row < first ? -this.lines.height({ from: row, to: first }) : this.lines.height({ from: first, to: row });
    return this.standing[0].element.getBoundingClientRect().top - this.scroller.getBoundingClientRect().top + between;
  }

  /** Follows the finger. What stands inside a section that isn't shown yet comes into the page later than it is made. */
  private async listen() {
    const scroller = await this.end.parentElement?.closest('ion-content')?.getScrollElement();
    if (!scroller || this.scroller || this.life.destroyed) return;
    this.scroller = scroller;
    const listening = new AbortController();
    scroller.addEventListener('scroll', () => this.follow(), { passive: true, signal: listening.signal });
    this.resized = new ResizeObserver(() => this.settle());
    this.standing.forEach(({ element }) => this.resized?.observe(element));
    this.life.onDestroy(() => {
      listening.abort();
      this.resized?.disconnect();
    });
  }

  /** Makes the rows of a range stand in the page. Those that stood there before are kept. */
  private stand(keys: readonly unknown[], { from, to }: Range) {
    const wanted = keys.slice(from, to);
    const made = new Map(this.coming);
    for (const one of this.standing) {
      made.set(one.key, one);
      if (wanted.includes(one.key)) continue;
      this.resized?.unobserve(one.element);
      one.view.destroy();
    }
    this.standing = wanted.map((key, k) => this.place(made.get(key) ?? this.make(key, from + k), from + k, k));
    wanted.forEach((key) => this.coming?.delete(key));
    this.spread();
  }

  private make(key: unknown, index: number): Standing<T> {
    const view = this.template.createEmbeddedView({ $implicit: this.appNearOf()[index], index });
    return { key, view, element: view.rootNodes.find((node) => node instanceof HTMLElement)! };
  }

  private place(one: Standing<T>, index: number, at: number) {
    const { view, element } = one;
    const $implicit = this.appNearOf()[index];
    if (this.container.indexOf(view) !== at) {
      this.container.insert(view, at);
      this.resized?.observe(element);
    }
    if (view.context.$implicit !== $implicit || view.context.index !== index) {
      Object.assign(view.context, { $implicit, index });
      view.markForCheck();
    }
    return one;
  }

  /** Measures the rows that stand in the page, and looks whether others have come near. */
  private settle() {
    if (!this.scroller) void this.listen();
    const list = this.end.parentElement;
    // Safari knows no `offsetWidth` of a list that isn't a block.
    const width = list?.getBoundingClientRect().width;
    // A page behind another one has no size.
    if (!width || !this.standing.length) return;
    if (!this.above.isConnected) {
      list.insertBefore(this.above, this.standing[0].element);
      this.end.after(this.below);
    }
    if (width !== this.width) this.restart(list, width);
    const places = this.standing.map(({ element }) => element.getBoundingClientRect());
    const tops = places.filter((_, k) => k % this.columns === 0).map(({ top }) => top);
    this.lines.note(this.first(), [...tops, Math.max(...places.map(({ bottom }) => bottom)) + this.gap]);
    this.spread();
    this.follow();
  }

  private restart(list: HTMLElement, width: number) {
    const { gridTemplateColumns, rowGap } = getComputedStyle(list);
    this.width = width;
    this.columns = gridTemplateColumns.split(' ').length;
    this.gap = parseFloat(rowGap) || 0;
    this.lines.restart(this.columns);
  }

  /** Gives the empty space above and below the height of the rows that it stands for. */
  private spread() {
    const fill = (space: HTMLElement, range: Range) => {
      const height = this.lines.height(range);
      space.hidden = !height;
      space.style.height = `${height - this.gap}px`;
    };
    const from = this.first();
    fill(this.above, { from: 0, to: from });
    fill(this.below, { from: from + this.standing.length, to: this.keys().length });
  }

  private first() {
    return this.standing[0]?.view.context.index ?? 0;
  }

  private follow() {
    const screen = this.scroller?.getBoundingClientRect();
    if (!screen?.height || !this.standing.length) return;
    if (!holdsStill) this.hold();
    const at = this.standing[0].element.getBoundingClientRect().top - screen.top;
    const within = (screens: number) =>
      this.lines.between(-screens * screen.height, (1 + screens) * screen.height, { row: this.first(), at });
    const { scrollTop } = this.scroller!;
    const reached = (soon * Math.abs(scrollTop - this.scrolled)) / screen.height;
    this.scrolled = scrollTop;
    const [due, near, { from, to }] = [within(Math.min(Math.max(pressing, reached), ahead)), within(ahead), this.range()];
    if (due.from < from || due.to > to) {
      const kept = { from: Math.max(from, near.from), to: Math.min(to, near.to) };
      this.range.set({ from: Math.min(due.from, kept.from), to: Math.max(due.to, kept.to) });
    } else if (near.from !== from || near.to !== to) {
      void this.bring(near);
    }
    if (!holdsStill) this.cut = this.cutBy(screen.top);
  }

  /**
   * Lets rows come that are near. One alone can keep a slow phone busy for several frames, so each step has a frame of its
   * own: they are made, filled, laid out and drawn.
   */
  private async bring(near: Range) {
    if (this.coming) return;
    const before = this.range();
    const coming = (this.coming = new Map<unknown, Standing<T>>());
    for (let index = near.from; index < near.to; index++) {
      const key = this.keys()[index];
      if (!this.standing.some((one) => one.key === key)) coming.set(key, this.make(key, index));
    }
    const rows = [...coming.values()];
    await rest();
    rows.forEach(({ view }) => view.detectChanges());
    await rest();
    if (this.range() === before) {
      rows.forEach(({ element }) => (element.style.visibility = 'hidden'));
      this.range.set(near);
      // Laid out as soon as they stand, not in the frame that draws them.
      setTimeout(() => rows[0]?.element.offsetHeight);
    }
    await rest();
    rows.forEach(({ element }) => (element.style.visibility = ''));
    coming.forEach(({ view }) => view.destroy());
    this.coming = undefined;
    this.follow();
  }

  private cutBy(edge: number) {
    const element = this.standing.map((one) => one.element).find((one) => one.getBoundingClientRect().bottom + this.gap > edge);
    return element && element.getBoundingClientRect().top <= edge ? { element, place: this.placeOf(element) } : undefined;
  }

  /** Keeps what is on the screen where it is when something above it has changed. */
  private hold() {
    if (!this.scroller || !this.cut?.element.isConnected) return;
    const moved = this.placeOf(this.cut.element) - this.cut.place;
    // Less is rounding, and must not end a list's run.
    if (Math.abs(moved) > 1) this.scroller.scrollTop += moved;
  }

  private placeOf(element: Element) {
    return element.getBoundingClientRect().top + this.scroller!.scrollTop;
  }
}
