/** A list runs on for so long at most after a flick. */
const running = 3000;
/** Until a finger has moved so far, or stayed so long, it means a tap. Its click follows within a moment, or not at all. */
const [near, short, moment] = [10, 400, 80];

const scrolls = (one: EventTarget) =>
  one instanceof Element && one.scrollHeight > one.clientHeight && getComputedStyle(one).overflowY !== 'visible';

/** What has stopped at the upper edge of a list, such as the names of its parts, stands beside it too. */
const sticks = (one: EventTarget) => one instanceof Element && getComputedStyle(one).position === 'sticky';

/**
 * While a list still runs on after a flick, Android takes the next tap for what stops it, wherever on the screen it falls. One
 * beside the list, on a tab or on the button that closes a page, counts all the same.
 */
export const heedTapsBesideLists = () => {
  let finger: PointerEvent | undefined;
  let path: readonly EventTarget[] = [];
  let flicked: { list?: EventTarget; at: number } = { at: -Infinity };
  // A click carries the time at which its finger left the screen.
  let [clicked, answered] = [0, 0];
  const hear = <E extends Event>(event: string, react: (event: E) => void) =>
    document.addEventListener(event, react as (event: Event) => void, { capture: true });

  hear<PointerEvent>('pointerdown', (event) => {
    finger = event.isPrimary && event.pointerType === 'touch' ? event : undefined;
    path = event.composedPath();
  });
  // The browser has taken the finger for one that scrolls.
  hear('pointercancel', ({ timeStamp }) => (flicked = { list: path.find(scrolls), at: timeStamp }));
  hear('click', (click) => {
    clicked = click.timeStamp;
    if (!click.isTrusted || clicked !== answered) return;
    // It comes after all.
    click.stopImmediatePropagation();
    click.preventDefault();
  });
  hear<PointerEvent>('pointerup', ({ timeStamp, clientX, clientY }) => {
    const isTap = finger && timeStamp - finger.timeStamp < short && Math.hypot(clientX - finger.x, clientY - finger.y) < near;
    if (!isTap || timeStamp - flicked.at > running || !flicked.list) return;
    if (path.includes(flicked.list) && !path.slice(0, path.indexOf(flicked.list)).some(sticks)) return;
    const [on] = path as [HTMLElement];
    setTimeout(() => {
      if (clicked >= timeStamp) return;
      answered = timeStamp;
      if (on.matches('input, textarea')) on.focus();
      on.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, composed: true, detail: 1, clientX, clientY }));
    }, moment);
  });
};
