import { focused } from '@app/core/ui/focused';

/** What had the focus on each page when another one covered it, and before each side menu. */
const before = new WeakMap<HTMLElement, HTMLElement>();

/** A field would bring its keyboard along. */
const writes = 'input, textarea';
const heading = 'h1, [role="heading"][aria-level="1"]';

const focus = (element: HTMLElement) => {
  if (element.tabIndex < 0) element.tabIndex = -1;
  element.focus({ preventScroll: true });
};

/** What can take the focus back. */
const waits = (element?: HTMLElement) => (element?.offsetParent && !element.matches(writes) ? element : undefined);

/**
 * Whoever hears the app, or moves in it by keys, is where the pages are: at the heading of one that opens, and back at what
 * they had pressed when it or a side menu closes. A focus that is elsewhere, such as on a tab or in a popup, stays there.
 */
export const moveFocusWithPages = () => {
  let left: HTMLElement | undefined;
  let pressed: HTMLElement | undefined;
  const hear = (event: string, react: (page: HTMLElement) => void) =>
    document.addEventListener(event, ({ target }) => react(target as HTMLElement), { capture: true });

  hear('ionViewWillLeave', (page) => {
    left = page;
    if (page.contains(document.activeElement)) before.set(page, focused()!);
  });
  hear('ionViewDidEnter', (page) => {
    const { activeElement, body } = document;
    const isLeft = activeElement === body || left?.contains(activeElement);
    // A page that has closed isn't kept.
    left = pressed = undefined;
    if (isLeft) focus(waits(before.get(page)) ?? page.querySelector<HTMLElement>(heading) ?? page);
  });

  // A side menu has taken the focus before it says that it opens.
  hear('focusout', (element) => (pressed = element));
  hear('ionWillOpen', (menu) => pressed && before.set(menu, pressed));
  hear('ionDidClose', (menu) => {
    const { activeElement, body } = document;
    if (activeElement === body || menu.contains(activeElement)) waits(before.get(menu))?.focus({ preventScroll: true });
  });
};
