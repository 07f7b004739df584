import { signal } from '@angular/core';
import { pauseFor } from './lost-picture';

/**
 * Whether the files of a `@defer` block are there. They are asked for until they come, from the first time that someone wants
 * to know; Angular gives a block up for good as soon as one of its files gets lost.
 */
export const laterFiles = (load: () => Promise<unknown>) => {
  const there = signal(false);
  let coming: Promise<void> | undefined;
  const ask = (): Promise<void> => load().then(() => there.set(true), () => pauseFor(2000).then(ask));
  return () => {
    coming ??= ask();
    return there();
  };
};
