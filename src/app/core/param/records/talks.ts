import type { RecordOf } from '../../api/layout';
import type { PostboxRow, SpHistoryRow } from '../../api/rows';
import type { Talk } from '../../talk/talk';
import type { User } from '../../user';
import type { Callback, FromPage } from './from';

export interface OneTalk extends FromPage {
  /** The talk, which has an `id`, or the person to talk to. */
  data?: (Talk & { id: string }) | (Partial<User> & { acctid: number });
  colnm: string;
  coltype: number;
  push_btn?: boolean;
}
export const noTalk: OneTalk = { coltype: 0, colnm: '', push_btn: false, prev_page: '' };

export const mailbox: FromPage = { prev_page: '' };

/** A piece of mail, or what the ledger says about one. */
export type Mail = { idx?: number } & Partial<RecordOf<typeof PostboxRow> & RecordOf<typeof SpHistoryRow>>;
export interface OneMail extends Partial<FromPage> {
  data: Mail;
  data2?: Mail;
  flg?: number;
  callback?: Callback<Mail>;
}
export const noMail: OneMail = { data: { idx: 0 }, data2: { idx: 0 } };
