import type { Live } from '../../live';
import type { LedgerEntry, Mail } from '../../mail';
import type { Talk } from '../../talk/talk';
import type { User } from '../../user';
import type { FromPage } from './from';

export interface OneTalk extends FromPage {
  /** The talk, which has an `id`, or the person to talk to. */
  data?: (Talk & { id: string }) | (Partial<User> & { acctid: number });
}
export const noTalk: OneTalk = { prev_page: '' };

export const mailbox: FromPage = { prev_page: '' };

export interface OneMail extends Partial<FromPage> {
  /** What is read. The page says there that it was collected. */
  data?: Live<Mail>;
  /** With `flg` 3, where the other person stands. */
  data2?: LedgerEntry;
  /** 1 a gift, 2 the answer to one, 3 all that two people have written to each other with their gifts. */
  flg?: number;
}
export const noMail: OneMail = {};
