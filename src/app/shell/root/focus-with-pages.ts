import { focused } from '@app/core/ui/focused';

/** What had the focus on each page when another one covered it. */
const before = new WeakMap<HTMLElement, HTMLElement>();

/** A field would bring its keyboard along. */
const writes = 'input, textarea';
const heading = 'h1, [role="heading"][aria-level="1"]';

const focus = (element: HTMLElement) => {
  if (element.tabIndex < 0) element.tabIndex = -1;
  element.focus({ preventScroll: true });
};

/**
 * Whoever hears the app, or moves in it by keys, is where the pages are: at the heading of one that opens, and back at what
 * they had pressed when it closes. A focus that is elsewhere, such as on a tab or in a popup, stays there.
 */
export const moveFocusWithPages = () => {
  let left: HTMLElement | undefined;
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
    left = undefined;
    if (!isLeft) return;
    const last = before.get(page);
    focus(last?.offsetParent && !last.matches(writes) ? last : (page.querySelector<HTMLElement>(heading) ?? page));
  });
};
