/** A hand isn't quite still when it clicks. */
const still = 6;
/** How long a slide takes to its place. */
const settling = 400;

/** What scrolls sideways is pushed with a finger; a mouse drags it. */
export const dragWithMouse = () =>
  document.addEventListener('pointerdown', ({ pointerType, button, target, clientX }) => {
    const track = pointerType === 'mouse' && button === 0 && sideways(target as Element);
    if (track) drag(track, clientX);
  });

const sideways = (element: Element | null): HTMLElement | undefined => {
  if (!(element instanceof HTMLElement) || element.matches('input, textarea')) return undefined;
  const scrolls = element.scrollWidth > element.clientWidth && getComputedStyle(element).overflowX === 'auto';
  return scrolls ? element : sideways(element.parentElement);
};

const drag = (track: HTMLElement, from: number) => {
  const left = track.scrollLeft;
  const released = new AbortController();
  const { signal } = released;
  let pushed = 0;

  const follow = ({ clientX }: PointerEvent) => {
    if (!pushed && Math.abs(from - clientX) < still) return;
    pushed = from - clientX;
    track.style.scrollSnapType = 'none';
    track.scrollLeft = left + pushed;
  };
  const release = () => {
    released.abort();
    if (!pushed) return;
    ignoreClick();
    settle(track, left, pushed);
  };
  const prevent = (event: Event) => event.preventDefault();
  document.addEventListener('pointermove', follow, { signal });
  for (const end of ['pointerup', 'pointercancel']) document.addEventListener(end, release, { signal });
  // The browser would take the picture along, or mark the text.
  for (const own of ['dragstart', 'selectstart']) document.addEventListener(own, prevent, { signal });
};

/** The click that ends a drag opens nothing. */
const ignoreClick = () => {
  const ignored = new AbortController();
  document.addEventListener('click', (click) => click.stopPropagation(), { capture: true, signal: ignored.signal });
  setTimeout(() => ignored.abort());
};

/** Slides move on to the next one; the browser itself would jump there. */
const settle = (track: HTMLElement, left: number, pushed: number) => {
  const snap = () => (track.style.scrollSnapType = '');
  snap();
  if (!getComputedStyle(track).scrollSnapType.includes('mandatory')) return;
  track.style.scrollSnapType = 'none';
  const slide = track.firstElementChild?.clientWidth || track.clientWidth;
  const slides = Math.round(pushed / slide + Math.sign(pushed) * 0.4);
  track.scrollTo({ left: left + slides * slide, behavior: 'smooth' });
  setTimeout(snap, settling);
};
