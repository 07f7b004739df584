import type { RecordOf } from '@app/core/api/layout';
import type { CommentRow } from '@app/core/api/rows';
import type { DatahelperProvider } from '@app/core/session/datahelper';
import { faces } from '../records/pictures';

type Row = RecordOf<typeof CommentRow>;

/** A comment, or a reply to one: `toidx` is then the first comment of its thread. */
export type Comment = Omit<Row, 'ddate' | 'avatar'> & {
  date: string;
  /** The small pictures of its writer. */
  image: string[];
  /** The name after the at sign of a reply. */
  tonm?: string;
  /** Deleted while the page is open. */
  deleted?: boolean;
  trans?: boolean;
  comment_ori?: string;
};

/** Comments as the back end lists them, ready to be shown. */
export const preparedComments = (rows: readonly Row[], dates: Pick<DatahelperProvider, 'getDateStringAgo'>): Comment[] => {
  const writers = new Map(rows.map(({ idx, nicknm }) => [idx, nicknm]));
  return rows.map(({ ddate, avatar, ...row }) => ({
    ...row,
    toidx: row.toidx || 0,
    date: dates.getDateStringAgo(ddate),
    image: faces(avatar) ?? [],
    tonm: row.toidx ? writers.get(row.toidx) : undefined,
  }));
};

/** The first comment of the thread that a comment belongs to. */
export const threadOf = ({ idx, toidx }: Pick<Comment, 'idx' | 'toidx'>) => toidx || idx;

/** Each thread together, the oldest or the newest thread first. Inside a thread comments keep their order. */
export const inThreads = <T extends Pick<Comment, 'idx' | 'toidx'>>(comments: readonly T[], first: 'oldest' | 'newest' = 'oldest') =>
  comments.toSorted((a, b) => (threadOf(a) - threadOf(b)) * (first === 'oldest' ? 1 : -1));
