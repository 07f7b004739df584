import { wait } from '@app/device/wait';
import { closed } from './closing';

/** What people touch, what they write in, with its name, whom a page is about, what it has just brought them to look at, and popups with their words. */
const needed = `button, a, input, textarea, ion-input, ion-textarea, ion-button, ion-tab-button, [role=link], h1, dd, [data-looked-at],
  :is(ion-popover, ion-modal) > *, :is(ion-popover, ion-modal, ion-action-sheet) :is(h1, h2, h3, p)`;

/** What comes over a toast that shows already: popups, and a phone's keyboard. */
const arrivals = ['ionPopoverDidPresent', 'ionModalDidPresent', 'ionActionSheetDidPresent', 'resize'];

/** A toast keeps so far from the upper and the lower edge, and looks for its place in such steps. */
const [edge, step] = [56, 8];

/** Those that nothing lies over. A button that takes no taps yet is passed through: what is found there holds it. */
const inSight = (those: string, at = 0.5) =>
  [...document.querySelectorAll(those)].filter((one) => {
    const { left, top, width, height } = one.getBoundingClientRect();
    const found = width && height ? document.elementFromPoint(left + width / 2, top + height * at) : null;
    return found && (one.contains(found) || found.contains(one));
  });

const taken = () => inSight(needed).map((one) => one.getBoundingClientRect());

/** What the page itself says of how things stand, if people can see where it begins. */
export const notes = () => inSight('[role=status]', 0);

/** Where a toast hides the smallest part of what people need, and where it was wanted if that is about as good. */
const clearest = (wanted: number, box: HTMLElement) => {
  const { left, right } = box.getBoundingClientRect();
  const height = box.offsetHeight;
  const all = taken().filter((one) => one.left < right && one.right > left);
  const price = (top: number) => {
    const hidden = all.map((one) => Math.max(0, Math.min(one.bottom, top + height + step) - Math.max(one.top, top - step)) / one.height);
    return hidden.reduce((sum, part) => sum + part, 0) + Math.abs(top - wanted) / innerHeight / 10;
  };
  const places = Array.from({ length: Math.max(0, (innerHeight - height - 2 * edge) / step) }, (_, k) => edge + k * step);
  return [wanted, ...places].reduce((best, place) => (price(place) < price(best) ? place : best));
};

/** What hasn't moved for a moment stands still. Some pages never do. */
const [moment, patience] = [150, 8];

/** Completes when all that closes is gone, and what people need next has scrolled into sight. */
const atRest = async () => {
  await closed();
  let before = '';
  for (let k = 0; k < patience; k++) {
    const now = JSON.stringify(taken());
    if (now === before) return;
    before = now;
    await wait(moment);
  }
};

/**
 * Shows a toast where it hides nothing that people need next. It stays there, unless something else comes over it. One that is
 * over before the screen stands still never shows, nor does one whose words have come on the page by then: `before` are the notes
 * that stood there already.
 */
export const present = async (
  toast: HTMLIonToastElement, position: 'top' | 'middle' | 'bottom', over?: AbortSignal, before = notes(),
) => {
  let top: number | undefined;
  const place = () => {
    const box = toast.shadowRoot?.querySelector<HTMLElement>('.toast-wrapper');
    if (!box?.offsetHeight) return;
    const { offsetTop, offsetHeight } = box;
    const room = innerHeight - offsetHeight;
    const transition = top === undefined ? 'none' : 'translate 0.2s';
    const wanted = top ?? { top: edge, middle: room / 2, bottom: room - edge }[position];
    // A keyboard leaves less room.
    top = clearest(Math.min(wanted, room - edge), box);
    Object.assign(box.style, { transition, translate: `0 ${top - offsetTop}px` });
  };
  await atRest();
  const isSaid = notes().some((one) => one.textContent === toast.message && !before.includes(one));
  if (over?.aborted || isSaid) return toast.remove();
  // Ionic has measured it by then, and hasn't drawn it yet.
  toast.addEventListener('willPresent', () => queueMicrotask(place), { once: true });
  const gone = new AbortController();
  const giveWay = () => {
    // At once, too: it may lie over the only button of what has come.
    place();
    void atRest().then(place);
  };
  for (const arrival of arrivals) addEventListener(arrival, giveWay, { signal: gone.signal });
  void toast.onDidDismiss().then(() => gone.abort());
  await toast.present();
};
