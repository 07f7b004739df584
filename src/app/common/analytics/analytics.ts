import { inject, Injectable } from '@angular/core';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { EventParameters } from '@app/device/analytics';
import { type EventName, guestNames } from './events';

/** Counts what people do, each with their account: `analytics.count('added_challenge_pick', { idx })`. A guest has none. */
@Injectable({ providedIn: 'root' })
export class Analytics {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly fcm = inject(FcmProvider);

  count(event: EventName, what: EventParameters = {}) {
    const acctid = this.datahelperProvider.getMyAcctId();
    const guest = guestNames[event];
    if (!acctid && guest) this.fcm.fireLog(guest, what);
    else this.fcm.fireLog(event, { acctid, ...what });
  }
}
