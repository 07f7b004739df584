import type { OffsetFeed } from '@app/common/lists/offset-feed';

/** Loads the lists of a profile anew, one after another. When one fails, those after it load once they are looked at. */
export const loadInTurn = async (...feeds: Pick<OffsetFeed<unknown>, 'restart' | 'state'>[]) => {
  for (const feed of feeds) {
    await feed.restart();
    if (feed.state() === 'failed') return;
  }
};
