/** What people touch, what they write in, with its name, and what a page has just brought them to look at. */
const controls = 'button, a, input, textarea, ion-input, ion-textarea, ion-button, ion-tab-button, [role=link], [data-looked-at]';

/** What can give a toast another place: pages and popups that come and go, and a phone's keyboard. */
const changes = ['ionViewDidEnter', 'didPresent', 'didDismiss', 'resize'];

/** A toast keeps so far from the upper and the lower edge, and looks for its place in such steps. */
const [edge, step] = [56, 8];

/** How it moves on while it shows, and when a page has scrolled to what people need next, in milliseconds. */
const [slowly, scrolled] = ['translate 0.2s', 500];

/** Those that nothing lies over. A button that takes no taps yet is passed through: what is found there holds it. */
const inSight = () =>
  [...document.querySelectorAll(controls)].flatMap((control) => {
    const place = control.getBoundingClientRect();
    const { left, top, width, height } = place;
    const found = width && height ? document.elementFromPoint(left + width / 2, top + height / 2) : null;
    return found && (control.contains(found) || found.contains(control)) ? [place] : [];
  });

/** Where a toast hides the smallest part of what people can touch, and where it was wanted if that is about as good. */
const clearest = (wanted: number, height: number) => {
  const touched = inSight();
  const price = (top: number) => {
    const hidden = touched.map((one) => Math.max(0, Math.min(one.bottom, top + height + step) - Math.max(one.top, top - step)) / one.height);
    return hidden.reduce((sum, part) => sum + part, 0) + Math.abs(top - wanted) / innerHeight / 10;
  };
  const places = Array.from({ length: Math.max(0, (innerHeight - height - 2 * edge) / step) }, (_, k) => edge + k * step);
  return [wanted, ...places].reduce((best, place) => (price(place) < price(best) ? place : best));
};

/** Toasts hide nothing that people need next, also on a page that comes while they show. */
export const keepClear = (toast: HTMLIonToastElement, position: 'top' | 'middle' | 'bottom') => {
  const place = (transition: string) => {
    const box = toast.shadowRoot?.querySelector<HTMLElement>('.toast-wrapper');
    if (!box?.offsetHeight) return;
    const { offsetTop, offsetHeight } = box;
    const room = innerHeight - offsetHeight;
    const wanted = { top: edge, middle: room / 2, bottom: room - edge }[position];
    Object.assign(box.style, { transition, translate: `0 ${clearest(wanted, offsetHeight) - offsetTop}px` });
  };
  const gone = new AbortController();
  // What comes or goes is there, or gone, a frame after it says so, and what scrolls into sight with it a moment later.
  const soon = (transition: string) => () => {
    requestAnimationFrame(() => place(transition));
    setTimeout(place, scrolled, slowly);
  };
  toast.addEventListener('willPresent', soon('none'), { once: true });
  for (const change of changes) addEventListener(change, soon(slowly), { capture: true, signal: gone.signal });
  void toast.onDidDismiss().then(() => gone.abort());
};
