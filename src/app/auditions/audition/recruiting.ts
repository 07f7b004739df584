import { inject, Injectable, signal } from '@angular/core';
import { Auditions } from '@app/common/records/auditions';
import { oneAtATime } from '@app/core/api/calls';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import { type Audition, auditionState } from '@app/core/audition';
import type { TextKey } from '@app/core/language/text-key';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { losses, questions } from '@app/core/ui/popup-kinds';
import { centred } from '@app/core/ui/popups';
import { UtilHelper } from '@app/core/ui/util-helper';
import { isRecruiting } from './stage';

/** What an agency does with its own audition. */
@Injectable({ providedIn: 'root' })
export class Recruiting {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly auditions = inject(Auditions);
  private readonly busy = signal(false);

  /** Ends the audition early, once the agency has confirmed it. */
  close(audition: Live<Audition>) {
    return oneAtATime(this.busy, async () => {
      if (!isRecruiting(audition())) return this.tell('Already_Audition_Closed');
      if (!(await this.utilHelper.agrees(questions.endAudition, centred))) return;
      if (refused(await this.httpSendProvider.send_audition_close(audition().idx, this.me()))) return this.tell('NETWORK_DATA_ERR');
      audition.update((now) => ({ ...now, statecd: auditionState.closed }));
      this.datahelperProvider.setHomeRefreshFlg(true);
      this.datahelperProvider.setProfileRefreshFlg(true);
      this.tell('Audition_Closed');
    });
  }

  /** Deletes the audition with all applications. Completes with whether it is gone. */
  async delete(audition: Live<Audition>) {
    const { idx } = audition();
    if (!(await this.utilHelper.agrees(questions.cancelAudition))) return false;
    if (!(await this.utilHelper.typesNumber(losses.audition, idx))) return false;
    if (refused(await this.httpSendProvider.send_audition_delete(idx, this.me()))) {
      this.tell('NETWORK_DATA_ERR');
      return false;
    }
    this.auditions.deleted.next(idx);
    this.tell('Audition_Deleted');
    return true;
  }

  private tell(text: TextKey) {
    this.utilHelper.presentToast(text, 'middle');
  }

  private me() {
    return this.datahelperProvider.getMyAcctId();
  }
}
