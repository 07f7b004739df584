import { inject, Injectable } from '@angular/core';
import { type Doc, Hosted, type Query } from '@app/hosted/hosted';
import { asyncScheduler, type Subscription, throttleTime } from 'rxjs';
import { ParamProvider } from '../param/param';
import { DatahelperProvider } from '../session/datahelper';
import { partnerIn, type Talk, type TalkRow } from './talk';

/** Many talks may change at once; the list follows them at this pace. */
const pace = 200;

/** The person's talks, with a mark at those that have something new. */
@Injectable({ providedIn: 'root' })
export class TalkList {
  private readonly hosted = inject(Hosted);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly param = inject(ParamProvider);
  private live?: Subscription;

  async readOnce() {
    const { uid } = this.datahelper;
    this.param.new_badge.chat_all.set(0);
    const documents = await this.hosted.documents();
    this.take(uid, await documents.list<Talk>(talksOf(uid)));
  }

  /** Follows the list; `changed` is called after every change. */
  follow(changed: () => void) {
    this.stop();
    this.param.new_badge.chat_all.set(0);
    const { uid } = this.datahelper;
    this.live = this.hosted
      .watch<Talk>(talksOf(uid))
      .pipe(throttleTime(pace, asyncScheduler, { leading: true, trailing: true }))
      .subscribe({
        next: (talks) => {
          this.take(uid, talks);
          changed();
        },
        error: (error) => console.warn('talks not followed', error),
      });
  }

  stop() {
    this.live?.unsubscribe();
  }

  private take(uid: string, talks: Doc<Talk>[]) {
    if (uid !== this.datahelper.uid) return;
    const rows = talks.map((talk) => this.toRow(uid, talk));
    if (!rows.length) this.param.new_badge.chat_all.set(0);
    if (rows.some((row) => row.newmark)) this.param.new_badge.chat_all.set(1);
    this.datahelper.setNewChatList(0, rows);
  }

  private toRow(uid: string, { id, data }: Doc<Talk>): TalkRow {
    const last_datefm = this.datahelper.getDateStringWithoutTZTimeline2(data.last_date ?? 0);
    const isNew = !this.datahelper.cur_chat_pairid && this.hasNews(uid, data);
    return { ...data, id, flg: '0', last_datefm, ...(isNew && { newmark: 1 }) };
  }

  /** Whether the other one has said something that this person hasn't read. It may stand just before their own last words. */
  hasNews(uid: string, talk: Talk) {
    const { last_date = 0, last_nicknm, said_date = {} } = talk;
    const me = this.datahelper.getMyAcctId();
    const isMine = said_date[me] === last_date || (last_nicknm !== undefined && last_nicknm === this.datahelper.getMyName());
    const theirs = isMine ? (said_date[partnerIn(talk, me).acctid] ?? -1) : last_date;
    return Number(talk[uid] ?? -1) < theirs;
  }
}

/** Of all talks, people may ask only for their own. */
export const talksOf = (uid: string): Query => ({ collection: 'chats', contains: { field: 'uids', value: uid } });
