import { DestroyRef, ElementRef, inject, type Signal, signal } from '@angular/core';

const observers = new Map<number, IntersectionObserver>();
const watched = new WeakMap<Element, (near: boolean) => void>();

/** Older browsers see what is on the screen, but don't look ahead inside a list that scrolls by itself. */
const sees = (pixels: number) =>
  'IntersectionObserver' in window && (!pixels || 'scrollMargin' in IntersectionObserver.prototype);

/** One observer serves all elements that are watched from the same distance. */
const observer = (pixels: number) => {
  const tell = (entries: IntersectionObserverEntry[]) =>
    entries.forEach(({ target, isIntersecting }) => watched.get(target)?.(isIntersecting));
  const margins = { rootMargin: `${pixels}px`, scrollMargin: `${pixels}px` };
  const made = observers.get(pixels) ?? new IntersectionObserver(tell, margins);
  observers.set(pixels, made);
  return made;
};

/** Whether this component is on the screen, or nearer to it than so many pixels. Always, where that can't be told. */
export const nearScreen = (pixels = 0): Signal<boolean> => {
  const element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  const near = signal(!sees(pixels));
  if (near()) return near;
  watched.set(element, near.set);
  observer(pixels).observe(element);
  inject(DestroyRef).onDestroy(() => observer(pixels).unobserve(element));
  return near;
};
