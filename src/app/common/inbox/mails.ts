import { Injectable } from '@angular/core';
import type { RecordOf } from '@app/core/api/layout';
import type { PostboxRow } from '@app/core/api/rows';
import { type Mail, reasons } from '@app/core/mail';
import { LiveRecords } from '../records/live-records';

const { ranking, gift, referral, team, checkIn } = reasons;
const rewards = [ranking, gift, referral, team, checkIn];
/** The answer to a gift is the one mail that brings no star pieces. */
export const bringsReward = ({ rewardtype }: { rewardtype: number }) => rewards.includes(Number(rewardtype));

/** What waits in the mailbox: `mails.take(row)` answers the live record that it shares with the page of a gift. */
@Injectable({ providedIn: 'root' })
export class Mails extends LiveRecords<RecordOf<typeof PostboxRow>, Mail> {
  override readonly key = ({ idx }: Mail) => idx;
  protected override readonly prepared = (row: RecordOf<typeof PostboxRow>): Mail => row;
}
