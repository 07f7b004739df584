import { computed } from '@angular/core';
import { onReturn } from '../ui/near-screen';
import type { OffsetFeed } from './offset-feed';

/**
 * How many rows a page's lists have together, as its title ends with it: nothing until all of them have come. Whoever comes back
 * to the page or to a network asks again for what got lost, whichever of them shows.
 */
export const countOf = (...feeds: readonly Pick<OffsetFeed<unknown>, 'state' | 'rows' | 'more'>[]) => {
  onReturn(() => feeds.filter(({ state }) => state() === 'failed').forEach((feed) => void feed.more()));
  return computed(() =>
    feeds.every(({ state }) => state() === 'ended') ? `\u00a0${feeds.reduce((sum, { rows }) => sum + rows().length, 0)}` : '',
  );
};
