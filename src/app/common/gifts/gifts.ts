import { inject, Injectable } from '@angular/core';
import { Analytics } from '../analytics/analytics';
import type { BalanceReply } from '@app/core/api/replies';
import { Deed } from '@app/core/api/deed';
import { HttpSendProvider } from '@app/core/api/http-send';
import { printOf } from '@app/core/api/trace';
import type { TextKey } from '@app/core/language/text-key';
import { moved } from '@app/core/mail';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Gift } from '@app/core/ui/popup-kinds';
import { moments } from '@app/core/ui/store-review';
import { UtilHelper } from '@app/core/ui/util-helper';
import { haveMoved, movesStarPieces } from './star-pieces';

type Receiver = { acctid: number; nicknm: string; image?: readonly string[] };
type Given = Pick<Receiver, 'acctid' | 'nicknm'> & Gift;

/** Star pieces for somebody else, from asking how many to telling how it went. */
@Injectable({ providedIn: 'root' })
export class Gifts {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly analytics = inject(Analytics);

  /** What was given stands in the history of one's star pieces. */
  private readonly giving = new Deed<Given, BalanceReply, readonly string[]>('gift', {
    ...movesStarPieces<Given, readonly string[]>({
      send: ({ acctid, nicknm, spamt, msg }) => this.httpSendProvider.send_sponsor(this.me(), acctid, String(nicknm), spamt, msg),
      has: async ({ acctid, spamt }, before) => {
        const news = (await this.history()).filter((row) => !before.includes(printOf(JSON.stringify(row))));
        return news.some((row) => row.statecd === moved.out && Number(row.targetid) === acctid && Math.abs(row.spdeltaamt) === spamt);
      },
    }),
    before: async () => (await this.history()).map((row) => JSON.stringify(row)),
    follow: () => this.tell('Sent_Before'),
    settled: (_, given) => this.tell(given ? 'Gift_SP_Done' : 'Gift_SP_Fail'),
  });

  /** Users give to other users; anyone else is told so. */
  async give(receiver: Receiver) {
    const acctid = this.me();
    if (this.datahelper.acct_type() !== 'usr' || !acctid || acctid === receiver.acctid) return this.tell('User_Only_Toast');

    this.analytics.count('click_profile_gift', { idx: receiver.acctid });
    this.giving.prepare();
    const gift = await this.utilHelper.openPopup('gift', { to: receiver, give: (gift) => this.deliver(receiver, gift) });
    if (!gift) return;
    this.analytics.count('added_profile_gift', { idx: receiver.acctid, sp: gift.spamt });
    this.utilHelper.gladOf(moments.gift, acctid);
  }

  /** Tells how a gift ended whose answer an earlier run of the app has never heard. */
  settle() {
    return this.giving.settle();
  }

  /** Answers whether the gift has arrived. */
  private async deliver({ acctid, nicknm }: Receiver, { spamt, msg }: Gift) {
    const isThere = await haveMoved(this.giving.do({ acctid: Number(acctid), nicknm, spamt, msg }), () => this.tell('Gift_SP_Fail'));
    if (isThere) this.tell('Gift_SP_Done');
    return isThere;
  }

  private async history() {
    return (await this.httpSendProvider.send_sp_history_list(this.me(), 0)).lists;
  }

  private me() {
    return this.datahelper.getMyAcctId();
  }

  private tell(text: TextKey) {
    this.utilHelper.presentToast(text, 'middle');
  }
}
