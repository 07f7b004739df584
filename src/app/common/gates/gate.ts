import { inject, Injectable } from '@angular/core';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import type { OneOf } from '@app/core/one-of';
import { type Origin, origins } from '@app/core/param/origins';
import { ParamProvider } from '@app/core/param/param';
import { talentFrom } from '@app/core/param/records/settings';
import { type AcctType, approved, inReview, members, phoneVerified } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { missing } from '@app/core/ui/popup-kinds';
import { UtilHelper } from '@app/core/ui/util-helper';
import { NavController } from '@ionic/angular/nav-controller';
import { Analytics } from '../analytics/analytics';
import type { EventName } from '../analytics/events';

/**
 * Who may do this? Each question answers whether to go on. Whoever may not has been told what is missing, and is led
 * there if they like:
 *
 *     if (!this.gate.member(origins.elsewhere, 'need_login_community_page_like')) return;
 *     if (!(await this.gate.audition('audi'))) return;
 */
@Injectable({ providedIn: 'root' })
export class Gate {
  private readonly datahelper = inject(DatahelperProvider);
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly analytics = inject(Analytics);
  private readonly navigation = inject(NavController);

  /** Anyone who is signed in. A guest is asked to, and `event` counts that. */
  member(origin: Origin, event?: EventName) {
    return this.only(members, origin, event);
  }

  /** Users, not agencies and hosts. */
  user(origin: Origin, event?: EventName) {
    return this.only(['usr'], origin, event);
  }

  only(kinds: readonly AcctType[], origin: Origin, event?: EventName) {
    if (!this.datahelper.isMember() || !this.datahelper.getMyAcctId()) {
      if (event) this.analytics.note(event, { country: this.datahelper.getCountryCode() || 'null' });
      void this.askToSignIn(origin);
      return false;
    }
    const allowed = kinds.includes(this.datahelper.acct_type());
    if (!allowed) this.utilHelper.presentToast('User_Only_Toast', 'middle');
    return allowed;
  }

  /** Writing a story takes a verified phone, or a profile that has been handed in. Whoever proves theirs now goes on at once. */
  story(origin: Origin, goOn: () => unknown) {
    if (!this.user(origin, 'need_login_community_page_create')) return false;
    if (this.datahelper.getPhoneFlg() === phoneVerified || this.datahelper.getAuthFlg() >= inReview) return true;
    void this.offer(missing.phone, () => this.param.openPage('util/phone-verify', { callback: goOn }));
    return false;
  }

  /** Entering a challenge takes an approved profile with a talent video. `prev` is the route of the page that asks. */
  async challenge(prev: string) {
    return this.user(origins.challenge, 'need_login_challenge_page_create') && this.profile(missing.talent, 'Talent_Review_Process', prev);
  }

  /** Applying for an audition takes an approved profile. */
  async audition(prev: string) {
    return this.user(origins.audition, 'need_login_audition_apply') && this.profile(missing.profile, 'Need_Profile_Info', prev);
  }

  /** Goes to the login page, which leads back here. */
  signIn(origin: Origin) {
    this.param.guest_login_close.set(true);
    this.param.signup_type = origin;
    return this.navigation.navigateForward('/login');
  }

  private async askToSignIn(origin: Origin) {
    if (await this.utilHelper.openPopup('login', {})) await this.signIn(origin);
  }

  private async profile(lacks: OneOf<typeof missing>, patience: TextKey, prev: string) {
    const authflg = await this.review();
    if (authflg === approved) return true;
    const data = this.datahelper.getUsrData();
    if (authflg === inReview) this.utilHelper.presentToast(patience, 'middle');
    else void this.offer(lacks, () => this.param.openPage('modify/usr2', { data, prev, flg: talentFrom.backEnd }));
    return false;
  }

  /** The state of the own profile. A review that was under way may have ended meanwhile. */
  private async review() {
    const { getAuthFlg, setAuthFlg, getMyAcctId } = this.datahelper;
    if (getAuthFlg() === inReview) {
      const profile = await this.httpSendProvider.send_profile_account_usr(getMyAcctId(), getMyAcctId()).catch(() => undefined);
      setAuthFlg(profile?.authflg ?? inReview);
    }
    return getAuthFlg();
  }

  private async offer(permi_flg: OneOf<typeof missing>, go: () => Promise<unknown>) {
    if (await this.utilHelper.openPopup('permission', { permi_flg })) await go();
  }
}
