import type { Fields } from './api/fields';
import type { RecordOf } from './api/layout';
import type { PostboxRow, SpHistoryRow } from './api/rows';

/** Why star pieces move, as `rewardtype` says it in mails and in the ledger. An answer to a gift brings none. */
export const reasons = {
  ranking: 1, gift: 2, referral: 3, team: 4, checkIn: 5, answer: 6, used: 7, cancelled: 8, requested: 9,
};

/** Whether star pieces have come to the account or left it, by the `statecd` of the ledger. */
export const moved = { in: 'I', out: 'O' } as const;

type Shown = {
  /** When it came, in words. */
  createdate?: string;
};

/** What waits in the mailbox: a reward, a gift, or the answer to one. */
export type Mail = RecordOf<typeof PostboxRow> & Shown & {
  /** Its star pieces were collected in the mailbox (1) or on its own page (2). */
  deleted?: 0 | 1 | 2;
  /** They are on their way. */
  collecting?: boolean;
};

/** A gift, or the answer to one, as its own page reads it. */
export type OpenedMail = Partial<Fields<'idx' | 'senderid' | 'sendernm' | 'avatar' | 'msg' | 'photo' | 'createdate' | 'deleted'>>;

/** Why star pieces came or went, with the pictures of the other person. */
export type LedgerEntry = RecordOf<typeof SpHistoryRow> & { avatar?: string[] };
