import { inject, Injectable } from '@angular/core';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';

type Receiver = { acctid: number; nicknm: string };

/** Star pieces for somebody else, from asking how many to telling how it went. */
@Injectable({ providedIn: 'root' })
export class Gifts {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly fcm = inject(FcmProvider);

  /** Users give to other users; anyone else is told so. */
  async give(receiver: Receiver) {
    const acctid = this.datahelper.getMyAcctId();
    if (this.datahelper.acct_type() !== 'usr' || !acctid || acctid === receiver.acctid) return this.tell('User_Only_Toast');

    this.fcm.fireLog('click_profile_gift', { acctid, idx: receiver.acctid });
    const gift = await this.utilHelper.openPopup('gift', {});
    if (!gift) return;

    const balance = await this.send(acctid, receiver, gift).catch(() => undefined);
    if (balance === undefined) return this.tell('Gift_SP_Fail');
    this.datahelper.setMySP(balance);
    this.tell('Gift_SP_Done');
    this.fcm.fireLog('added_profile_gift', { acctid, idx: receiver.acctid, sp: gift.spamt });
    setTimeout(() => this.utilHelper.storeReviewCheck(4, acctid), 2000);
  }

  /** The new balance, or nothing when the gift was refused. */
  private async send(acctid: number, receiver: Receiver, { spamt, msg }: { spamt: number; msg: string }) {
    const reply = await this.httpSendProvider.send_sponsor(acctid, receiver.acctid, String(receiver.nicknm), spamt, msg);
    return reply.result === 200 ? Number(reply.myspamt) : undefined;
  }

  private tell(text: TextKey) {
    this.utilHelper.presentToast(text, 'middle');
  }
}
