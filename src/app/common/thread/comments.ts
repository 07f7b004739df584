import type { RecordOf } from '@app/core/api/layout';
import type { CommentRow } from '@app/core/api/rows';
import type { TextKey } from '@app/core/language/text-key';
import { faces, pictures } from '../records/pictures';

/** As the back end lists it. Questions say in `hideflg` whether they are private. */
export type CommentRecord = RecordOf<typeof CommentRow> & { hideflg?: number };

/** A comment, or a reply to one: `toidx` is then the first comment of its thread. */
export type Comment = Omit<CommentRecord, 'avatar'> & {
  /** The small pictures of its writer. */
  image: string[];
  /** The name after the at sign of a reply. */
  tonm?: string;
  /** Deleted while the page is open. */
  deleted?: boolean;
  trans?: boolean;
  comment_ori?: string;
};

/** The words of a thread. */
export type Texts = Record<'title' | 'empty' | 'answer' | 'gone', TextKey> & {
  /** Which thread stands on top. */
  first: 'oldest' | 'newest';
  /** So many show until someone wants to see more. */
  atFirst: number;
  deleted: Record<'first' | 'reply', TextKey>;
};

/** Users comment and answer each other. */
export const comments: Texts = {
  title: 'REPLY', empty: 'REPLY_NULL', answer: 'Post_Replyto', gone: 'COMMENT_DELETED_INFO', first: 'oldest', atFirst: Infinity,
  deleted: { first: 'REPLY_DELETED', reply: 'REPLY_DELETED' },
};

/** They ask, and only who is asked answers. */
export const questions = (title: TextKey): Texts => ({
  title, empty: 'ACTIV_QNA_NULL', answer: 'QNA_Answer', gone: 'Q_COMMENT_DELETED_INFO', first: 'newest', atFirst: 20,
  deleted: { first: 'QNA_Q_DELETED', reply: 'QNA_A_DELETED' },
});

/** Comments as the back end lists them, ready to be shown. Questions are answered by companies. */
export const preparedComments = (rows: readonly CommentRecord[], kind: 'comments' | 'questions'): Comment[] => {
  const writers = new Map(rows.map(({ idx, nicknm }) => [idx, nicknm]));
  return rows.map(({ avatar, ...row }) => ({
    ...row,
    toidx: row.toidx || 0,
    image: (kind === 'questions' && row.toidx ? pictures(avatar, 'profile_biz').image : faces(avatar)) ?? [],
    tonm: row.toidx ? writers.get(row.toidx) : undefined,
  }));
};

/** The first comment of the thread that a comment belongs to. */
export const threadOf = ({ idx, toidx }: Pick<Comment, 'idx' | 'toidx'>) => toidx || idx;

/** Each thread together. Inside a thread they stand in the order in which they were written. */
export const inThreads = <T extends Pick<Comment, 'idx' | 'toidx'>>(comments: readonly T[], first: 'oldest' | 'newest') =>
  [...comments].sort((a, b) => (threadOf(a) - threadOf(b)) * (first === 'oldest' ? 1 : -1) || a.idx - b.idx);
