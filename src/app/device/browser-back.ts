type Step = Event & { navigationType: 'push' | 'reload' | 'replace' | 'traverse'; info?: unknown };
type Entry = { index: number; key: string; url: string | null; sameDocument: boolean };

/** A browser's history, where it lets a page see it. */
type History = EventTarget & {
  currentEntry: Entry;
  entries: () => Entry[];
  traverseTo: (key: string, options: { info: unknown }) => { committed: Promise<unknown>; finished: Promise<unknown> };
};

const { navigation } = window as { navigation?: History };
const closing = 'closing';

/**
 * Asks whether a press of a browser's back or forward button was used up; the page then stays. A browser that lets no
 * page have a say, or whose person has touched nothing yet, doesn't ask. Answers how to ask no longer.
 */
export const onBrowserBack = (usedUp: () => boolean) => {
  const ask = (event: Event) => {
    const step = event as Step;
    if (step.navigationType === 'traverse' && step.info !== closing && step.cancelable && usedUp()) step.preventDefault();
  };
  navigation?.addEventListener('navigate', ask);
  return () => navigation?.removeEventListener('navigate', ask);
};

/** Goes back in the browser's history to where this address stood last. Answers whether there is such a place. */
export const goBackTo = (path: string) => {
  const here = navigation?.currentEntry.index ?? 0;
  const before = navigation?.entries().slice(0, here).filter(({ url, sameDocument }) => sameDocument && url === `${location.origin}${path}`);
  if (!before?.length) return false;
  const { committed, finished } = navigation!.traverseTo(before.at(-1)!.key, { info: closing });
  // Another step may overtake it.
  for (const end of [committed, finished]) end.catch(() => undefined);
  return true;
};
