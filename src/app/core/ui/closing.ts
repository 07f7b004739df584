import { wait } from '@app/device/wait';

/** What stays after all holds nobody up for longer. */
const patience = 2000;

let gone: Promise<unknown> = Promise.resolve();

/** A page or a popup begins to close, and will have given way to what lies under it by then. */
export const closes = (end: Promise<unknown>) => {
  gone = Promise.all([gone, Promise.race([end, wait(patience)])]);
};

/** Completes when all that was closing is gone. */
export const closed = () => gone;

/** Completes when the next page has moved in. */
export const entered = () => new Promise((come) => addEventListener('ionViewDidEnter', come, { capture: true, once: true }));

/** The popups that lie over the pages, the top-most last. */
export const openPopups = () =>
  document.querySelectorAll<HTMLElement>(':is(ion-loading, ion-popover, ion-modal, ion-alert, ion-action-sheet):not(.overlay-hidden)');
