/** Brings a row of a sheet to the middle, as soon as the sheet has a size. Call it when the sheet is about to enter. */
export const scrollIntoSight = (sheet: HTMLElement, row: string) =>
  requestAnimationFrame(() => sheet.querySelector(row)?.scrollIntoView({ block: 'center' }));
