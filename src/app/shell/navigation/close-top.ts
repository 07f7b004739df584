import { onBrowserBack } from '@app/device/browser-back';

type Overlay = HTMLIonActionSheetElement | HTMLIonModalElement | HTMLIonPopoverElement;

const overlays = ':is(ion-popover, ion-modal, ion-action-sheet):not(.overlay-hidden)';

/** Closes what lies over the page, also what a tap beside it doesn't close. Answers whether there was anything. */
export const closeTop = () => {
  const overlay = [...document.querySelectorAll<Overlay>(overlays)].at(-1);
  const menu = document.querySelector<HTMLIonMenuElement>('ion-menu.show-menu');
  void (overlay ? overlay.dismiss() : menu?.close());
  return !!(overlay ?? menu);
};

/** In a browser, its back button does so before it leaves the page, and so does Escape, a keyboard's back button. */
export const closeFromBrowser = () => {
  document.addEventListener('keydown', ({ key }) => key === 'Escape' && closeTop());
  onBrowserBack(closeTop);
};
