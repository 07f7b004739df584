import type { DatahelperProvider } from '@app/core/session/datahelper';
import type { RecordOf } from '@app/core/api/layout';
import type { HashtagPostRow, PostRow } from '@app/core/api/rows';
import { readers, type Story } from '@app/core/story';
import { faces, media } from '../records/pictures';
import { asWritten } from '../translate';

export type StoryRow = RecordOf<typeof PostRow> | RecordOf<typeof HashtagPostRow>;
/** What the editor hands back: all of it, changed or not. */
type StoryEdit = Pick<Story, 'content' | 'photo' | 'hidden' | 'votestr' | 'enddate'> & { hashtag: string };
type Dates = Pick<DatahelperProvider, 'getLeftDays'>;

/** A story as the back end lists it, ready to be shown. */
export const normaliseStory = (row: StoryRow, dates: Dates): Story => ({
  ...row,
  like: Number(row.like),
  reply: Number(row.reply),
  avatar: faces(row.avatar) ?? [],
  votemax: leader(row.votenum),
  ...media(row.photo, 'post'),
  voteend: isOver(row.enddate, dates),
});

/** The story after its author has changed it. */
export const applyStoryEdit = (story: Story, edit: StoryEdit, dates: Dates): Story => ({
  ...asWritten(story, 'content'),
  ...edit,
  ...media(edit.photo, 'post'),
  voteend: isOver(edit.enddate, dates),
});

/** The story with the viewer's vote, from 1. Which option leads is counted again when the story is loaded. */
export const applyVote = (story: Story, voteflg: number): Story => {
  const votes = options(story).map(({ votes }, k) => votes + Number(k + 1 === voteflg));
  return { ...story, voteflg, votenum: votes.join(',') };
};

/** What is meant for fans only is shown to fans and to its author. */
export const canSee = ({ hidden, acctid }: Pick<Story, 'hidden' | 'acctid'>, viewer: number, stars: readonly number[]) =>
  hidden !== readers.fans || Number(acctid) === viewer || stars.includes(Number(acctid));

export const hashtags = ({ hashtag }: Pick<Story, 'hashtag'>) => (hashtag ? hashtag.split(',').filter(Boolean).slice(0, 3) : []);

/** What can be voted for, with the votes so far. */
export const options = ({ votestr, votenum }: Pick<Story, 'votestr' | 'votenum'>) => {
  const votes = counts(votenum);
  const texts = votestr ? votestr.split(',').slice(0, 5) : [];
  return texts.map((text, k) => ({ text, votes: votes[k] || 0 }));
};

/** A poll lasts until its last day is over in Seoul. */
const isOver = (enddate: string, dates: Dates) => !!enddate && dates.getLeftDays(enddate) < 0;

const counts = (votenum: string) => (votenum ? votenum.split(',').map(Number) : []);

/** The option with the most votes, the first of equals. */
const leader = (votenum: string) => Math.max(0, counts(votenum).indexOf(Math.max(...counts(votenum))));
