/** The second half of a double tap comes so soon, and so near. */
const soon = 300;
const near = 24;

const pressable = 'button, a, input, ion-button, ion-item, ion-checkbox, ion-radio, [role="button"], [role="tab"]';

/** What stands in one list, in the same place of each row. */
const areAlike = (one: Element, other: Element) =>
  one !== other && one.tagName === other.tagName && one.className === other.className;

/**
 * Whoever taps twice means one thing. When the first tap has taken it away and the next row has slid under the finger, the
 * second tap goes nowhere.
 */
export const ignoreSlidTaps = () => {
  let last: MouseEvent | undefined;
  let tapped: Element | null = null;
  document.addEventListener(
    'click',
    (click) => {
      // Keys and scripts have no place on the screen.
      if (!click.detail) return;
      const on = (click.target as Element).closest(pressable);
      const isSecond = last && click.timeStamp - last.timeStamp < soon && Math.hypot(click.x - last.x, click.y - last.y) < near;
      const hasSlid = isSecond && tapped && on && areAlike(tapped, on);
      if (hasSlid) click.stopImmediatePropagation();
      if (hasSlid) click.preventDefault();
      [last, tapped] = [click, on];
    },
    { capture: true },
  );
};
