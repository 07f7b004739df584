import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Story } from '@app/core/story';
import { OffsetFeed } from '../lists/offset-feed';
import { Stories } from './stories';
import { canSee, type StoryRow } from './story';

type Options = {
  /** Receives the rows that follow the first `offset` ones. */
  load: (offset: number) => Promise<readonly StoryRow[]>;
  /** No further page once more rows than this have been received. */
  cap?: number;
  /** Rows that this list leaves out besides what isn't meant for the viewer. */
  keep?: (story: Story) => boolean;
};

/** A list of stories for a page: `feed = storyFeed({ load })`. It loses what its reader deletes, on whatever page. */
export const storyFeed = ({ load, cap, keep = () => true }: Options) => {
  const stories = inject(Stories);
  const { getMyAcctId, getMyStarIdx } = inject(DatahelperProvider);
  const feed = new OffsetFeed<Live<Story>>({
    load: async (offset) => (await load(offset)).map((row) => stories.take(row)),
    key: (story) => story().idx,
    keep: (story) => canSee(story(), getMyAcctId(), getMyStarIdx()) && keep(story()),
    cap,
  });
  stories.deleted.pipe(takeUntilDestroyed()).subscribe((idx) => feed.remove(idx));
  return feed;
};
