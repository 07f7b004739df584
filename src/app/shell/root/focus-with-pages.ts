import { openPopups } from '@app/core/ui/closing';
import { dismissals } from './readable-pages';

/** What was used last on each page, and in each panel over it. */
const last = new WeakMap<Element, HTMLElement>();

const page = 'ion-router-outlet > *';
const heading = 'h1, [role="heading"][aria-level="1"]';
/** A field would bring its keyboard along. */
const writes = 'input, textarea';
const uses = `button, a, [tabindex='0'], ${writes}`;
const holds = `${page}, ion-modal`;

const focus = (element: HTMLElement) => {
  if (element.tabIndex < 0) element.tabIndex = -1;
  element.focus({ preventScroll: true });
};

/** What can take the focus back. */
const waits = (element?: HTMLElement) => (element?.offsetParent && !element.matches(writes) ? element : undefined);

/** The page of a tab stands in that of the tabs. */
const remember = (event: Event) => {
  const used = event.composedPath().find((one): one is HTMLElement => one instanceof HTMLElement && one.matches(uses));
  let holder = (event.target as Element).closest(holds);
  for (; used && holder; holder = holder.parentElement!.closest(holds)) last.set(holder, used);
};

/**
 * Whoever hears the app, or moves in it by keys, is where the pages are: at the heading of one that opens, and back at what
 * they had pressed when it, a side menu or a popup closes. A focus that is elsewhere, such as on a tab, stays there.
 */
export const moveFocusWithPages = () => {
  let entered: HTMLElement | undefined;
  const hear = (event: string, react: (event: Event) => void) => document.addEventListener(event, react, { capture: true });
  const arrive = () => {
    const here = [...openPopups()].pop() ?? entered;
    if (!here) return;
    const { activeElement, body } = document;
    const holder = activeElement?.closest(holds);
    const isLost = holder ? !holder.contains(here) && !here.contains(holder) : activeElement === body;
    if (isLost) focus(waits(last.get(here)) ?? here.querySelector<HTMLElement>(heading) ?? here);
  };

  // A finger on an iPhone leaves no focus on what it presses.
  for (const use of ['click', 'focusout']) hear(use, remember);
  // A button that sends is dead until its answer has come.
  hear('focusout', (event) => {
    const button = event.composedPath()[0] as HTMLElement;
    const watch = new MutationObserver(() => {
      watch.disconnect();
      arrive();
    });
    if (button.matches(':disabled')) watch.observe(button, { attributeFilter: ['disabled'] });
  });
  // What a popup shows enters too.
  hear('ionViewDidEnter', ({ target }) => (target as HTMLElement).matches(page) && (entered = target as HTMLElement));
  // Popups give the focus back to what had it. That may have gone, or lie under the page to which they have led.
  for (const move of [...dismissals, 'ionDidClose', 'ionViewDidEnter']) hear(move, () => setTimeout(arrive));
};
