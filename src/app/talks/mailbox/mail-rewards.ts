import { inject, Injectable } from '@angular/core';
import { haveMoved, movesStarPieces } from '@app/common/gifts/star-pieces';
import { Deed } from '@app/core/api/deed';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { BalanceReply } from '@app/core/api/replies';
import type { TextKey } from '@app/core/language/text-key';
import type { Live } from '@app/core/live';
import type { Mail } from '@app/core/mail';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { moments } from '@app/core/ui/store-review';
import { UtilHelper } from '@app/core/ui/util-helper';

type Place = NonNullable<Mail['deleted']>;

/** The star pieces that wait in a mail become the person's own, once. */
@Injectable({ providedIn: 'root' })
export class MailRewards {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);

  /** The mail itself says whether it was collected. */
  private readonly collecting = new Deed<number, BalanceReply>('mail', {
    about: (idx) => idx,
    ...movesStarPieces<number>({
      send: (idx) => this.httpSendProvider.send_postbox_recv(this.me(), idx),
      has: async (idx) => !!(await this.httpSendProvider.send_postbox_info(this.me(), idx)).deleted,
    }),
  });

  /** Says `done` once they are there, and answers whether they are. `place` is where the person collects them. */
  async collect(mail: Live<Mail>, place: Place, done: TextKey) {
    if (mail().collecting) return false;
    const change = (changes: Partial<Mail>) => mail.update((now) => ({ ...now, ...changes }));
    change({ collecting: true });
    const isThere = await haveMoved(this.collecting.do(Number(mail().idx)), () => this.utilHelper.presentToast('Postbox_Recv_Fail', 'middle'));
    change({ collecting: false });
    if (!isThere) return false;
    change({ deleted: place });
    this.utilHelper.presentToast(done, 'middle');
    const acctid = this.me();
    this.utilHelper.gladOf(moments.giftReceived, acctid);
    return true;
  }

  private me() {
    return this.datahelperProvider.getMyAcctId();
  }
}
