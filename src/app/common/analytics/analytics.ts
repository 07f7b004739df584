import { inject, Injectable } from '@angular/core';
import { FcmProvider } from '@app/core/push/fcm';
import type { AcctType } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { EventParameters } from '@app/device/analytics';
import { type EventName, guestNames, type Member, type Tab } from './events';

/** Reports have words of their own for the kinds of members. */
const members: Partial<Record<AcctType, Member>> = { usr: 'user', biz: 'biz', host: 'host' };

/** Counts what people do, each with their account: `analytics.count('added_challenge_pick', { idx })`. A guest has none. */
@Injectable({ providedIn: 'root' })
export class Analytics {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly fcm = inject(FcmProvider);

  count(event: EventName, what: EventParameters = {}) {
    const acctid = this.datahelperProvider.getMyAcctId();
    const guest = guestNames[event];
    if (!acctid && guest) this.fcm.fireLog(guest, what);
    else this.note(event, { acctid, ...what });
  }

  /** Counts what happens before there is an account, or whoever it is. */
  note(event: EventName, what: EventParameters) {
    this.fcm.fireLog(event, what);
  }

  /** Counts who comes to a tab. */
  enter(tab: Tab) {
    const { acct_type, getMyAcctId, getMyName, getCountryCode } = this.datahelperProvider;
    const member = members[acct_type()];
    if (member) this.note(`${tab}_enter_${member}`, { acctid: getMyAcctId(), nicknm: getMyName() });
    else this.note(`${tab}_enter_guest`, { country: getCountryCode() || 'null' });
  }
}
