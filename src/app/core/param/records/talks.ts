import type { Live } from '../../live';
import type { LedgerEntry, Mail } from '../../mail';
import type { OneOf } from '../../one-of';
import type { Talk } from '../../talk/talk';
import type { User } from '../../user';
import type { FromPage } from './from';

export interface OneTalk extends FromPage {
  /** The talk, which has an `id`, or the person to talk to. */
  data?: (Talk & { id: string }) | (Partial<User> & { acctid: number });
}
export const noTalk: OneTalk = { prev_page: '' };

export const mailbox: FromPage = { prev_page: '' };

/** A gift, the answer to one, or all that two people have written to each other with their gifts. */
export const giftMessages = { gift: 1, answer: 2, thread: 3 } as const;

export interface OneMail extends Partial<FromPage> {
  /** What is read. The page says there that it was collected. */
  data?: Live<Mail>;
  /** In a `thread`, where the other person stands. */
  data2?: LedgerEntry;
  flg?: OneOf<typeof giftMessages>;
}
export const noMail: OneMail = {};
