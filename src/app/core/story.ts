import type { RecordOf } from './api/layout';
import type { PostRow } from './api/rows';

/** A story as pages show it. Pages share its cell, a `Live<Story>`, and change it there. */
export type Story = Omit<RecordOf<typeof PostRow>, 'avatar' | 'hashtag'> & {
  /** Joined by ",". Lists that were found by a tag don't say it. */
  hashtag?: string;
  /** The small pictures of its author. */
  avatar: string[];
  date: string;
  /** 1 photos, 2 a video. */
  type?: 1 | 2;
  /** Small pictures; of a video, a still. */
  image?: string[];
  /** Large pictures, or the video. */
  imageX?: string[];
  /** The option that led when the story was loaded, from 0. */
  votemax: number;
  edate?: string;
  voteend?: boolean;
  /** The option that the viewer is about to vote for, from 1. */
  willvote?: number;
  /** While a translation is shown, `content_ori` keeps the author's own words. */
  trans?: boolean;
  content_ori?: string;
  /** Likes on their way: until they are there, the back end doesn't know what the person sees. */
  liking?: number;
};
