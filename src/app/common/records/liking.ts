import { inject, Injectable } from '@angular/core';
import { refused, type Reply } from '@app/core/api/command';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { moments } from '@app/core/ui/store-review';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Analytics } from '../analytics/analytics';
import type { EventName } from '../analytics/events';
import { type Mark, toggle } from './toggle';

/** `type` 1 likes, 2 takes it back. */
type Like = { idx: number; acctid: number; nicknm: string; toacctid: number; type: 1 | 2 };
type Rules = {
  /** Who is told of it; without, nobody. */
  author?: number;
  send: (like: Like) => Promise<Reply>;
  /** What a like is counted as, and what one that is taken back. */
  events: readonly [EventName, EventName];
};

/** The heart of whatever can be liked. */
@Injectable({ providedIn: 'root' })
export class Liking {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly analytics = inject(Analytics);

  /** Likes it, or takes the like back. What the back end refuses turns back. */
  async turn<T extends { idx: number; likeflg: number }>(
    thing: Live<T>,
    mark: Mark<keyof T & string>,
    { author: toacctid = 0, send, events: [added, deleted] }: Rules,
  ) {
    const { idx, likeflg } = thing();
    const [acctid, nicknm] = [this.datahelperProvider.getMyAcctId(), this.datahelperProvider.getMyName()];
    this.utilHelper.btnFeedback(tick);
    const reply = await toggle(thing, mark, (on) => send({ idx, acctid, nicknm, toacctid, type: on ? 1 : 2 }));
    if (!reply) return;
    if (refused(reply)) return this.utilHelper.presentToast('NETWORK_DATA_ERR', 'middle');
    this.analytics.count(likeflg ? deleted : added, { idx });
    if (!likeflg) this.utilHelper.gladOf(moments.like, acctid);
  }
}
