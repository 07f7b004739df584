import { onBrowserBack } from '@app/device/browser-back';

/** One that is on its way out is no longer `presented`; one that waits for its page is hidden. */
type Overlay = (HTMLIonActionSheetElement | HTMLIonModalElement | HTMLIonPopoverElement) & { presented: boolean };

/** Closes what lies over the page, also what a tap beside it doesn't close. Answers whether there was anything. */
export const closeTop = () => {
  const overlays = document.querySelectorAll<Overlay>(':is(ion-popover, ion-modal, ion-action-sheet):not(.overlay-hidden)');
  const overlay = [...overlays].filter(({ presented }) => presented).at(-1);
  const menu = document.querySelector<HTMLIonMenuElement>('ion-menu.show-menu');
  // A moment later: a browser that still asks about its own step back takes no other one, to which an alert may lead.
  if (overlay) setTimeout(() => overlay.dismiss());
  else void menu?.close();
  return !!(overlay ?? menu);
};

/** The controls of a film keep its keys to themselves, but some browsers tell of Escape in another way. */
const hearFilm = ({ target }: Event) => {
  const { CloseWatcher } = window as { CloseWatcher?: new () => EventTarget & { destroy: () => void } };
  const film = target as Element;
  if (!CloseWatcher || !film.matches('ion-modal video')) return;
  const watcher = new CloseWatcher();
  watcher.addEventListener('close', closeTop);
  film.addEventListener('blur', () => watcher.destroy(), { once: true });
};

/** In a browser, its back button does so before it leaves the page, and so does Escape, a keyboard's back button. */
export const closeFromBrowser = () => {
  document.addEventListener('keydown', (event) => event.key === 'Escape' && closeTop() && event.preventDefault());
  document.addEventListener('focusin', hearFilm);
  onBrowserBack(closeTop);
};
