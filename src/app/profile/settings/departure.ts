import { inject, Injectable } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { claim } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { lastCalls } from '@app/core/api/turns';
import type { TextKey } from '@app/core/language/text-key';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { signInKind } from '@app/core/signin/social-user';
import { Letters } from '@app/core/talk/letters';
import { questions } from '@app/core/ui/popup-kinds';
import { SignOut } from '@app/core/ui/sign-out';
import { UtilHelper } from '@app/core/ui/util-helper';
import { wait } from '@app/device/wait';

/** Time to read where one is. */
const settled = 2500;

/**
 * The way out of an account. After it, nobody is signed in on this phone, whatever the network and the back end say; the
 * start-up road opens the login page.
 */
@Injectable({ providedIn: 'root' })
export class Departure {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly session = inject(SignOut);
  private readonly letters = inject(Letters);
  private readonly analytics = inject(Analytics);

  async signOut() {
    if (!(await this.hasSaidAll())) return;
    await lastCalls();
    const acctid = this.datahelper.getMyAcctId();
    // The back end hears of it if it can. A refusal, such as that of a deleted account, changes nothing: messages end here anyway.
    this.httpSendProvider.send_logout_account(acctid).catch((failure) => claim(failure, 'nobody'));
    this.analytics.count(`logout_type_${signInKind(this.datahelper.social_type) ?? 'unknown'}`);
    return this.leave('LOGOUT_DONE');
  }

  /** A message that still waits has a moment to go out. Without a network it would be lost: the person decides. */
  private async hasSaidAll() {
    if (!(await this.letters.areWaiting())) return true;
    await this.utilHelper.loadingProgress2();
    await this.letters.lastOnes();
    await this.utilHelper.loadingEnd();
    return !(await this.letters.areWaiting()) || (await this.utilHelper.agrees(questions.signOutWithUnsent));
  }

  /** Ends the session and says so; also for an account that was just deleted. */
  async leave(farewell: TextKey) {
    this.datahelper.acct_logout = true;
    this.httpSendProvider.setLoginCheckVote(0);
    const left = this.session.leave();
    await this.utilHelper.loadingProgress2();
    await Promise.all([left, wait(settled)]);
    await this.utilHelper.loadingEnd();
    this.utilHelper.presentToast(farewell, 'middle');
  }
}
