/** What people touch, and what they write in. */
const controls = 'button, a, input, textarea, ion-button, ion-input, ion-textarea';
/** What stands at the lower edge of a page or a panel; a phone's keyboard pushes it up. */
const bars = 'ion-footer, ion-tab-bar, .lower-bar';

/** A toast of three lines reaches about so far from its middle. */
const [width, height] = [240, 80];

const at = (x: number, y: number, what: string) => document.elementsFromPoint(x, y).find((element) => element.matches(what));

/** Toasts hide nothing that people need next: one that would lie on a control stands above the bar at the lower edge instead. */
export const clearPlace = (wanted: 'top' | 'middle' | 'bottom') => {
  const [x, y] = [innerWidth / 2, innerHeight / 2];
  const isTaken = [-0.5, 0, 0.5].some((right) => [-0.5, -0.25, 0, 0.25, 0.5].some((down) => at(x + right * width, y + down * height, controls)));
  if (wanted === 'top' || (wanted === 'middle' && !isTaken)) return { position: wanted };
  return { position: 'bottom', positionAnchor: at(x, innerHeight - 1, bars) as HTMLElement | undefined } as const;
};
