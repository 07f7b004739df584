import type { RecordOf } from './api/layout';
import type { PostRow } from './api/rows';
import type { Media } from './pictures';

/** Who may read a story, by its `hidden`, and what it is, by its `posttype`. */
export const readers = { all: 1, fans: 2 };
export const storyKinds = { words: 1, poll: 2 };

/** A story as pages show it. Pages share its live record, a `Live<Story>`, and change it there. */
export type Story = Omit<RecordOf<typeof PostRow>, 'avatar' | 'hashtag'> & Media & {
  /** Joined by ",". Lists that were found by a tag don't say it. */
  hashtag?: string;
  /** The small pictures of its author. */
  avatar: string[];
  /** The option that led when the story was loaded, from 0. */
  votemax: number;
  /** Its poll is over. */
  voteend?: boolean;
  /** The option that the viewer is about to vote for, from 1. */
  willvote?: number;
  /** While a translation is shown, `content_ori` keeps the author's own words. */
  trans?: boolean;
  content_ori?: string;
};
