const overlays = 'ion-loading, ion-popover, ion-modal, ion-alert, ion-action-sheet';

/**
 * Under a popup, Ionic hides the pages from screen readers and stops their scrolling. Two that close at the same time
 * each leave it to the other to undo that, and a panel comes and goes with its page.
 */
export const keepPagesReadable = () => {
  const check = () => {
    const covered = !!document.querySelector(`:is(${overlays}):not(.overlay-hidden)`);
    if (covered) document.getElementById('main')?.setAttribute('aria-hidden', 'true');
    else document.getElementById('main')?.removeAttribute('aria-hidden');
    document.body.classList.toggle('backdrop-no-scroll', covered);
  };
  const later = () => setTimeout(check);
  for (const overlay of ['Loading', 'Popover', 'Modal', 'Alert', 'ActionSheet']) {
    document.addEventListener(`ion${overlay}DidDismiss`, later);
  }
  for (const page of ['ionViewWillEnter', 'ionViewDidEnter']) document.addEventListener(page, later, { capture: true });
};
