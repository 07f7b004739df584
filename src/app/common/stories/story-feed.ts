import { inject } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Story } from '@app/core/story';
import type { FeedOptions } from '../lists/offset-feed';
import { liveFeed } from '../records/live-feed';
import { Stories } from '../records/stories';
import { canSee, type StoryRow } from '../records/story';

type Options = Pick<FeedOptions<Story>, 'keep' | 'cap' | 'pageSize'> & {
  load: (offset: number) => Promise<readonly StoryRow[]>;
  gains?: (made: Partial<Story>) => boolean;
};

/** A list of stories for a page: `feed = storyFeed({ load })`. What is for fans only comes and goes with the viewer's stars. */
export const storyFeed = ({ keep = () => true, ...options }: Options) => {
  const { getMyAcctId, getMyStarIdx } = inject(DatahelperProvider);
  return liveFeed(Stories, {
    ...options,
    keep: (story) => canSee(story, getMyAcctId(), getMyStarIdx()) && keep(story),
  });
};
