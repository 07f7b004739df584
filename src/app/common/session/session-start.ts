import { effect, inject, Injectable, signal } from '@angular/core';
import { inBackground } from '@app/core/api/turns';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ParamProvider, scopes } from '@app/core/param/param';
import { mailVerified } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { Analytics } from '../analytics/analytics';
import { Reach } from './reach';

/** Signs the known account in on the back end, takes over what it answers, and shows the person as online. */
@Injectable({ providedIn: 'root' })
export class SessionStart {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly param = inject(ParamProvider);
  private readonly analytics = inject(Analytics);
  private readonly reach = inject(Reach);

  private found: Promise<unknown> = Promise.resolve();
  /** The back end doesn't know yet that the address of this agency or host is proven. */
  private readonly awaitsProof = signal(false);

  constructor() {
    const { isCompany, getMailFlg, getMyAcctId } = this.datahelperProvider;
    // The hosted authentication may say so later than the back end answers.
    effect(() => {
      if (!this.awaitsProof() || !isCompany() || getMailFlg() !== mailVerified) return;
      this.awaitsProof.set(false);
      void inBackground(() => this.httpSendProvider.send_verify_email(getMyAcctId(), mailVerified));
    });
  }

  /** Home has begun to find out who is here; lists that differ from country to country wait until it has. */
  expect(found: Promise<unknown>) {
    this.found = found;
  }

  /** Whose banners, challenges and stories are shown. */
  async country() {
    await this.found;
    return this.datahelperProvider.getContentCountry();
  }

  /** Koreans begin with their own country, unless they have chosen. */
  async chooseScope() {
    const country = await this.country();
    if (!this.param.local_toggle_flg) this.param.local_toggle.set(country === 'KR' ? scopes.ownCountry : scopes.everywhere);
  }

  /** The first sign-in of a run, on home or wherever somebody comes in: it is counted, and elections need no other. */
  async enter() {
    const { emailflg } = await this.begin();
    this.httpSendProvider.setLoginCheckVote(1);
    this.analytics.enter('home');
    this.awaitsProof.set(emailflg === 1);
  }

  async begin() {
    const { getMyAcctId, acct_type, getTimeZoneDiffHour } = this.datahelperProvider;
    const answer = await this.httpSendProvider.send_login(
      getMyAcctId(), acct_type(), getTimeZoneDiffHour(), this.param.locale_ui(),
    );
    // Neither a refusal nor an empty reply brings an account.
    if (refused(answer) || !answer.acctid) throw new Error(`The sign-in was refused: ${answer.result}`);
    this.datahelperProvider.applyLogin(answer);
    this.reach.begin();
    return answer;
  }
}
