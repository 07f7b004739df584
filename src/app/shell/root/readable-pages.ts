import { openPopups } from '@app/core/ui/closing';

/** What Ionic says when a popup has gone. */
export const dismissals = ['Loading', 'Popover', 'Modal', 'Alert', 'ActionSheet'].map((popup) => `ion${popup}DidDismiss`);

/**
 * Under a popup, Ionic hides the pages from screen readers and stops their scrolling. Two that close at the same time
 * each leave it to the other to undo that, and a panel comes and goes with its page.
 */
export const keepPagesReadable = () => {
  const check = () => {
    const covered = openPopups().length > 0;
    if (covered) document.getElementById('main')?.setAttribute('aria-hidden', 'true');
    else document.getElementById('main')?.removeAttribute('aria-hidden');
    document.body.classList.toggle('backdrop-no-scroll', covered);
  };
  for (const change of [...dismissals, 'ionViewWillEnter', 'ionViewDidEnter']) {
    document.addEventListener(change, () => setTimeout(check), { capture: true });
  }
};
