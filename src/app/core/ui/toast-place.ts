/** What people touch, and what they write in. */
const controls = 'button, a, input, textarea, ion-button, ion-input, ion-textarea';
/** What stands at the lower edge of a page or a panel; a phone's keyboard pushes it up. */
const bars = 'ion-footer, ion-tab-bar, .lower-bar';

/** A toast of three lines reaches so far. */
const [width, height] = [240, 80];

const isControl = (x: number, y: number) => document.elementsFromPoint(x, y).some((element) => element.matches(controls));

/** The bar of what is on top: it comes last. */
const lowerBar = () =>
  [...document.querySelectorAll<HTMLElement>(bars)].reverse().find((bar) => Math.round(bar.getBoundingClientRect().bottom) >= innerHeight);

/** Toasts hide nothing that people need next: one that would lie on a control stands above the bar at the lower edge instead. */
export const clearPlace = (wanted: 'top' | 'middle' | 'bottom') => {
  const isTaken = () => {
    const [columns, rows] = [[-0.5, 0, 0.5], [-0.5, -0.25, 0, 0.25, 0.5]];
    return columns.some((x) => rows.some((y) => isControl(innerWidth / 2 + x * width, innerHeight / 2 + y * height)));
  };
  if (wanted === 'top' || (wanted === 'middle' && !isTaken())) return { position: wanted };
  return { position: 'bottom', positionAnchor: lowerBar() } as const;
};
