import { inject, type ProviderToken } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Live } from '@app/core/live';
import { type FeedOptions, OffsetFeed } from '../lists/offset-feed';
import type { LiveRecords } from './live-records';

type Options<Row, T> = Pick<FeedOptions<T>, 'keep' | 'cap' | 'pageSize'> & {
  /** Receives the rows that follow the first `offset` ones. */
  load: (offset: number) => Promise<readonly Row[]>;
  /** Whether something that its reader has just made belongs here. */
  gains?: (made: Partial<T>) => boolean;
};

/**
 * A list of live records for a page: `feed = liveFeed(Entries, { load })`. It gains what its reader makes and loses what they
 * delete, on whatever page.
 */
export const liveFeed = <Row, T extends object>(
  kind: ProviderToken<LiveRecords<Row, T>>,
  { load, keep, gains, ...options }: Options<Row, T>,
) => {
  const records = inject(kind);
  const feed = new OffsetFeed<Live<T>>({
    ...options,
    load: async (offset) => (await load(offset)).map((row) => records.take(row)),
    key: (record) => records.key(record()),
    keep: keep && ((record) => keep(record())),
  });
  records.added.pipe(takeUntilDestroyed()).subscribe((made) => gains?.(made) && feed.restart());
  records.deleted.pipe(takeUntilDestroyed()).subscribe((key) => feed.remove(key));
  return feed;
};
