import { inject, Injectable } from '@angular/core';
import { SessionStart } from '@app/common/session/session-start';
import { isUnanswered } from '@app/core/api/calls';
import { Deed } from '@app/core/api/deed';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { BalanceReply } from '@app/core/api/replies';
import type { TextKey } from '@app/core/language/text-key';
import type { Live } from '@app/core/live';
import type { Mail } from '@app/core/mail';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';

type Place = NonNullable<Mail['deleted']>;

/** The star pieces that wait in a mail become the person's own, once. */
@Injectable({ providedIn: 'root' })
export class Rewards {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly session = inject(SessionStart);
  private readonly utilHelper = inject(UtilHelper);

  /** The mail itself says whether it was collected. */
  private readonly collecting = new Deed<number, BalanceReply>('mail', {
    about: (idx) => idx,
    send: (idx) => this.httpSendProvider.send_postbox_recv(this.me(), idx),
    brings: 'myspamt',
    find: async (idx) => {
      const { deleted } = await this.httpSendProvider.send_postbox_info(this.me(), idx);
      return deleted ? { result: 200, myspamt: (await this.session.begin()).spamt } : undefined;
    },
  });

  /** Says `done` once they are there, and answers whether they are. `place` is where the person collects them. */
  async collect(mail: Live<Mail>, place: Place, done: TextKey) {
    if (mail().collecting) return false;
    const change = (changes: Partial<Mail>) => mail.update((now) => ({ ...now, ...changes }));
    change({ collecting: true });
    const isThere = await this.credit(Number(mail().idx)).finally(() => change({ collecting: false }));
    if (!isThere) return false;
    change({ deleted: place });
    this.utilHelper.presentToast(done, 'middle');
    const acctid = this.me();
    this.utilHelper.gladOf(5, acctid);
    return true;
  }

  private async credit(idx: number) {
    try {
      const reply = await this.collecting.do(idx);
      if (reply?.result === 200) {
        this.datahelperProvider.setMySP(reply.myspamt);
        return true;
      }
    } catch (failure) {
      // Nobody knows how it ended, and the person has heard of the network.
      if (isUnanswered(failure)) return false;
    }
    this.utilHelper.presentToast('Postbox_Recv_Fail', 'middle');
    return false;
  }

  private me() {
    return this.datahelperProvider.getMyAcctId();
  }
}
