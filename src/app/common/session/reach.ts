import { effect, inject, Injectable, signal, untracked } from '@angular/core';
import { isUnanswered } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { inBackground } from '@app/core/api/turns';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { FireBaseService } from '@app/core/talk/firebase-service';
import { Settings } from '@app/device/settings';
import { wait } from '@app/device/wait';

/**
 * Where others reach whoever is signed in: they show as online, and the back end knows this phone's push token, also one that
 * comes later than its person, or in the place of another one.
 */
@Injectable({ providedIn: 'root' })
export class Reach {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly fbservice = inject(FireBaseService);
  private readonly settings = inject(Settings);
  private readonly session = signal({ acctid: 0 });

  constructor() {
    const { getMyAcctId, gcm_new_token } = this.datahelperProvider;
    effect(() => {
      const { acctid } = this.session();
      if (!acctid || acctid !== getMyAcctId()) return;
      const token = gcm_new_token();
      untracked(() => this.tell(acctid, token));
    });
  }

  /** The back end has just said who the person is, and which token it knows. */
  begin() {
    this.session.set({ acctid: this.datahelperProvider.getMyAcctId() });
  }

  private tell(acctid: number, token: string) {
    const { uid, getAppVersion } = this.datahelperProvider;
    this.fbservice.monitoringFbUserState(uid, token, getAppVersion() || '1.0.0');
    if (token) void this.report(acctid, token);
  }

  /** Unless the back end and this phone both remember it. What gets lost is sent again, as nobody would notice. */
  private async report(acctid: number, token: string, pause = 2000): Promise<void> {
    const session = this.datahelperProvider;
    const reported = await this.settings.get<string>('token');
    if (token === reported && token === session.gcm_old_token) return;
    if (token !== reported) session.gcm_old_token = reported ?? '';
    try {
      await inBackground(() => this.httpSendProvider.send_gcm_token_reflect(acctid, session.gcm_old_token, token));
    } catch (failure) {
      await wait(pause);
      const isWanted = acctid === session.getMyAcctId() && token === session.gcm_new_token();
      return isUnanswered(failure) && isWanted ? this.report(acctid, token, pause * 2) : undefined;
    }
    session.gcm_old_token = token;
    this.settings.keep('token', token);
  }
}
