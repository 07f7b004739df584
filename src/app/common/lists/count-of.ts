import type { OffsetFeed } from './offset-feed';

/** How many rows some lists have together, as a title ends with it: nothing until all of them have come. */
export const countOf = (...feeds: readonly Pick<OffsetFeed<unknown>, 'state' | 'rows'>[]) =>
  feeds.every(({ state }) => state() === 'ended') ? `\u00a0${feeds.reduce((sum, { rows }) => sum + rows().length, 0)}` : '';
