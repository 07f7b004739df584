import { DestroyRef, ElementRef, inject, signal } from '@angular/core';

/** Older browsers see what is on the screen, but don't look ahead inside a list that scrolls by itself. */
const sees = (pixels: number) =>
  'IntersectionObserver' in window && (pixels <= 0 || 'scrollMargin' in IntersectionObserver.prototype);

type Watch = { observer: IntersectionObserver; watched: WeakMap<Element, (near: boolean) => void> };
const watches = new Map<number, Watch>();

/** One observer serves all elements that are watched from the same distance. */
const watchFrom = (pixels: number) => {
  const known = watches.get(pixels);
  if (known) return known;
  const watched: Watch['watched'] = new WeakMap();
  const tell = (entries: IntersectionObserverEntry[]) =>
    entries.forEach(({ target, isIntersecting }) => watched.get(target)?.(isIntersecting));
  const margins = { rootMargin: `${pixels}px`, scrollMargin: `${pixels}px` };
  const watch = { observer: new IntersectionObserver(tell, margins), watched };
  watches.set(pixels, watch);
  return watch;
};

/** This component's place on the screen; it is watched from the time when someone first asks to. */
const ownPlace = (pixels: number) => {
  const element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  const { observer, watched } = watchFrom(pixels);
  const leave = () => observer.unobserve(element);
  inject(DestroyRef).onDestroy(leave);
  const watch = (tell: (near: boolean) => void) => {
    if (watched.has(element)) return;
    watched.set(element, tell);
    observer.observe(element);
  };
  return { watch, leave };
};

/**
 * Whether this component is on the screen, or nearer to it than so many pixels. Always, where that can't be told. It is
 * watched from the first time that someone asks; with `once`, until it has come near.
 */
export const nearScreen = (pixels = 0, once?: 'once'): (() => boolean) => {
  const near = signal(!sees(pixels));
  if (near()) return near;
  const { watch, leave } = ownPlace(pixels);
  const tell = (is: boolean) => {
    // Both come at once when it was near for a moment only, because the page above it has grown.
    if (once && near()) return;
    near.set(is);
    if (is && once) leave();
  };
  return () => {
    watch(tell);
    return near();
  };
};

/** How long a network that comes back takes to carry something. */
const settled = 1000;

/**
 * Tells when this component comes back to the screen, or is seen for the first time later than it was made, and when the
 * network comes back while it is there.
 */
export const onReturn = (back: () => void) => {
  let seen = true;
  const online = () => setTimeout(() => seen && back(), settled);
  addEventListener('online', online);
  inject(DestroyRef).onDestroy(() => {
    removeEventListener('online', online);
    seen = false;
  });
  if (!sees(0)) return;
  ownPlace(0).watch((is) => {
    if (is && !seen) back();
    seen = is;
  });
};

/** Tells when this component has left the screen: under another page too, where nothing follows a signal any more. */
export const onLeavingScreen = (left: () => void) => {
  if (!sees(0)) return;
  let shown = false;
  ownPlace(0).watch((is) => {
    if (shown && !is) left();
    shown = is;
  });
};
