/** The second half of a double tap comes so soon, and so near. */
const soon = 300;
const near = 24;

const pressable = 'button, a, input, ion-button, ion-item, ion-checkbox, ion-radio, [role="button"], [role="tab"]';

type Tap = { at: number; x: number; y: number; on: Element; page: Element | null };

/** The same control of another row. What stands in a popup above the page is something else. */
const isNextRow = (one: Tap, other: Tap) =>
  one.on !== other.on && one.on.tagName === other.on.tagName && one.on.className === other.on.className && one.page === other.page;

const isSecondHalf = (one: Tap, other: Tap) => other.at - one.at < soon && Math.hypot(other.x - one.x, other.y - one.y) < near;

/**
 * Whoever taps twice means one thing. When the first tap has taken it away and the next row has slid under the finger, the
 * second tap goes nowhere.
 */
export const ignoreSlidTaps = () => {
  let last: Tap | undefined;
  const hear = (click: MouseEvent) => {
    const on = (click.target as Element).closest(pressable);
    // Keys and scripts have no place on the screen.
    if (!on || !click.detail) return;
    const tap = { at: click.timeStamp, x: click.x, y: click.y, on, page: on.closest('ion-popover, ion-modal, .ion-page') };
    if (last && isSecondHalf(last, tap) && isNextRow(last, tap)) {
      click.stopImmediatePropagation();
      click.preventDefault();
    }
    last = tap;
  };
  document.addEventListener('click', hear, { capture: true });
};
