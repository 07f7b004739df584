import { inject, Injectable } from '@angular/core';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Story } from '@app/core/story';
import { UtilHelper } from '@app/core/ui/util-helper';

/** Authors pin stories above their others. */
@Injectable({ providedIn: 'root' })
export class Pins {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);

  pin(story: Live<Story>) {
    return this.sendMyPostFixedSetting(story, 2, 'Post_Fixed_Msg');
  }

  unpin(story: Live<Story>) {
    return this.sendMyPostFixedSetting(story, 1, 'Post_UnFixed_Msg');
  }

  /** Completes with whether it was done, after the person has been told. */
  private async sendMyPostFixedSetting(story: Live<Story>, flag: 1 | 2, done: TextKey) {
    try {
      const acctid = this.datahelperProvider.getMyAcctId();
      const isDone = !refused(await this.httpSendProvider.send_my_post_fixed(story().idx, acctid, flag));
      this.utilHelper.presentToast(isDone ? done : 'Post_Fixed_Fail', 'middle');
      return isDone;
    } catch {
      return false;
    }
  }
}
