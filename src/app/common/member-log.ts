import { inject, Injectable } from '@angular/core';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';

/** The names under which something is counted: a member's and a guest's. */
export type MemberEvent = readonly [member: string, guest: string];

/** Counts what people do, by whether they are signed in. */
@Injectable({ providedIn: 'root' })
export class MemberLog {
  private readonly fcm = inject(FcmProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);

  /** A guest's own event names no account. */
  count([member, guest]: MemberEvent, what: Record<string, string | number> = {}) {
    const acctid = this.datahelperProvider.getMyAcctId();
    if (acctid || member === guest) this.fcm.fireLog(member, { acctid, ...what });
    else this.fcm.fireLog(guest, what);
  }
}
