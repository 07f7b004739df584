import { inject, Injectable } from '@angular/core';
import { HttpSendProvider } from '@app/core/api/http-send';
import { inBackground } from '@app/core/api/turns';
import { DatahelperProvider } from '@app/core/session/datahelper';

/** Counts who looks at a profile: users and agencies, once a day on each phone. */
@Injectable({ providedIn: 'root' })
export class ProfileViews {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);

  count(acctid: number) {
    const { isMe, getMyAcctId, acct_type } = this.datahelperProvider;
    if (isMe(acctid) || !getMyAcctId() || !['usr', 'biz'].includes(acct_type())) return;
    if (this.datahelperProvider.addViewCount(acctid)) void inBackground(() => this.httpSendProvider.send_view_count(getMyAcctId(), acctid));
  }
}
