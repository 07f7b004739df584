import { inject, Injectable } from '@angular/core';
import { wait } from '@app/device/wait';
import { NavController } from '@ionic/angular/nav-controller';
import { Deeds } from '../api/deeds';
import { lastCalls } from '../api/turns';
import type { OneOf } from '../one-of';
import { DatahelperProvider } from '../session/datahelper';
import { NaverLoginBridge } from '../signin/naver-login-bridge';
import { SocialLoginProvider } from '../signin/social-login';
import { signInKinds } from '../signin/social-user';

/** Where whoever has signed out arrives. The sign-in of agencies and hosts stands on top of the login page. */
export const arrivals = { home: 0, login: 1, companyLogin: 2 } as const;
export type Arrival = OneOf<typeof arrivals>;

/** How long a provider may take to sign someone out. */
const patience = 3000;

const soon = (signOut: Promise<unknown>) =>
  Promise.race([signOut, wait(patience)]).catch((error) =>
    console.warn('The provider did not sign out', error),
  );

/** Ends the session on this device and at the provider that the person signed in with. */
@Injectable({ providedIn: 'root' })
export class SignOut {
  private readonly datahelper = inject(DatahelperProvider);
  private readonly deeds = inject(Deeds);
  private readonly sociallogin = inject(SocialLoginProvider);
  private readonly naver = inject(NaverLoginBridge);
  private readonly navigation = inject(NavController);

  /** Fails when the provider's sign-out does; the session on this device is over even then. */
  async doLogout() {
    const { social_type } = this.datahelper;
    await lastCalls();
    await this.deeds.leave();
    await this.datahelper.resetFactory();
    await this.datahelper.setAcctTypeFromLocal('none');
    await this.leaveProvider(social_type);
  }

  /** Ends the session on this device at once, then everywhere else; it never fails, and a provider that hangs is left. */
  async leave() {
    const naver = this.datahelper.social_type === signInKinds.naver;
    await soon(this.doLogout().then(() => (naver ? this.naver.logout() : undefined)));
    // Without it, the next start would sign the same person in again.
    await soon(this.sociallogin.doEmailLogout());
  }

  /** Signs out and arrives, with nothing behind it, where `root_login` says. */
  async doResetAndLaunch(root_login: Arrival = arrivals.login) {
    this.datahelper.root_login = root_login;
    await this.leave();
    if (root_login === arrivals.home) await this.datahelper.setAcctTypeFromLocal('guest');
    await this.navigation.navigateRoot('/landing/login', { replaceUrl: true });
  }

  private async leaveProvider(social_type: number) {
    if (social_type === signInKinds.facebook) return this.sociallogin.doFacebookLogout();
    if (social_type === signInKinds.google) return this.sociallogin.doGoogleLogout();
    if (social_type === signInKinds.kakao) return this.sociallogin.doKakaoLogout();
    if (social_type === signInKinds.apple) return this.sociallogin.doAppleLogout();
    // Whoever signs a Naver user out also calls the Naver kit.
    if (social_type === signInKinds.naver) return undefined;
    return this.sociallogin.doEmailLogout();
  }
}
