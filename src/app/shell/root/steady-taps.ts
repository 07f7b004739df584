/** The second half of a double tap comes so soon, and so near. */
const soon = 300;
const near = 24;

const pressable = 'button, a, input, ion-button, [role="button"], [role="tab"]';

type Tap = { at: number; x: number; y: number; on: Element; page: Element | null };

const isSecondHalf = (one: Tap, other: Tap) => other.at - one.at < soon && Math.hypot(other.x - one.x, other.y - one.y) < near;

const isStillThere = ({ on, x, y }: Tap) => document.elementFromPoint(x, y)?.closest(pressable) === on;

/** What the first tap was for has gone, and something else of the page is there. A popup above the page was called for. */
const hasSlid = (one: Tap, other: Tap) => one.on !== other.on && one.page === other.page && !isStillThere(one);

/**
 * Whoever taps twice means one thing. When the next row of a list, or whatever else, has slid under the finger meanwhile, the
 * second tap goes nowhere.
 */
export const ignoreSlidTaps = () => {
  let last: Tap | undefined;
  const hear = (click: MouseEvent) => {
    const on = (click.target as Element).closest(pressable);
    // Keys and scripts have no place on the screen.
    if (!on || !click.detail) return;
    const tap = { at: click.timeStamp, x: click.x, y: click.y, on, page: on.closest('ion-popover, ion-modal, .ion-page') };
    if (last && isSecondHalf(last, tap) && hasSlid(last, tap)) {
      click.stopImmediatePropagation();
      click.preventDefault();
    }
    last = tap;
  };
  document.addEventListener('click', hear, { capture: true });
};
