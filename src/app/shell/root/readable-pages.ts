const overlays = 'ion-loading, ion-popover, ion-modal, ion-alert, ion-action-sheet';

/**
 * Under a popup, Ionic hides the pages from screen readers and stops their scrolling. Two that close at the same time
 * each leave it to the other to undo that.
 */
export const keepPagesReadable = () => {
  const check = () => {
    if (document.querySelector(`:is(${overlays}):not(.overlay-hidden)`)) return;
    document.getElementById('main')?.removeAttribute('aria-hidden');
    document.body.classList.remove('backdrop-no-scroll');
  };
  for (const overlay of ['Loading', 'Popover', 'Modal', 'Alert', 'ActionSheet']) {
    document.addEventListener(`ion${overlay}DidDismiss`, () => setTimeout(check));
  }
};
