import { inject, Injectable } from '@angular/core';
import { Analytics } from '../analytics/analytics';
import { HttpSendProvider } from '@app/core/api/http-send';
import { isUnanswered, SendOnce } from '@app/core/api/send-once';
import type { TextKey } from '@app/core/language/text-key';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Gift } from '@app/core/ui/popup-kinds';
import { UtilHelper } from '@app/core/ui/util-helper';
import { SessionStart } from '../session/session-start';

type Receiver = { acctid: number; nicknm: string };

/** Star pieces for somebody else, from asking how many to telling how it went. */
@Injectable({ providedIn: 'root' })
export class Gifts {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly session = inject(SessionStart);
  private readonly utilHelper = inject(UtilHelper);
  private readonly analytics = inject(Analytics);
  private readonly sends = new SendOnce();

  /** Users give to other users; anyone else is told so. */
  async give(receiver: Receiver) {
    const acctid = this.datahelper.getMyAcctId();
    if (this.datahelper.acct_type() !== 'usr' || !acctid || acctid === receiver.acctid) return this.tell('User_Only_Toast');

    this.analytics.count('click_profile_gift', { idx: receiver.acctid });
    const gift = await this.utilHelper.openPopup('gift', { give: (gift) => this.deliver(acctid, receiver, gift) });
    if (!gift) return;
    this.analytics.count('added_profile_gift', { idx: receiver.acctid, sp: gift.spamt });
    setTimeout(() => this.utilHelper.storeReviewCheck(4, acctid), 2000);
  }

  /** Answers whether the gift has arrived. */
  private async deliver(acctid: number, receiver: Receiver, { spamt, msg }: Gift) {
    const rest = this.datahelper.getMySP() - spamt;
    try {
      const { result, myspamt } = await this.sends.send(
        `from ${acctid} to ${receiver.acctid}`,
        () => this.httpSendProvider.send_sponsor(acctid, receiver.acctid, String(receiver.nicknm), spamt, msg),
        () => this.paid(rest),
      );
      if (result === 200) this.datahelper.setMySP(myspamt);
      this.tell(result === 200 ? 'Gift_SP_Done' : 'Gift_SP_Fail');
      return result === 200;
    } catch (failure) {
      if (!isUnanswered(failure)) this.tell('Gift_SP_Fail');
      return false;
    }
  }

  /** Star pieces leave an account only by the person's own doing: a balance that has sunk says that the gift was given. */
  private async paid(rest: number) {
    const { spamt = 0 } = await this.session.begin();
    return spamt <= rest ? { result: 200, myspamt: spamt } : undefined;
  }

  private tell(text: TextKey) {
    this.utilHelper.presentToast(text, 'middle');
  }
}
