import { inject, Injectable } from '@angular/core';
import { AppEnvironment } from '@env';
import { NavController } from '@ionic/angular/nav-controller';
import { DatahelperProvider } from '../session/datahelper';
import { NaverLoginBridge } from '../signin/naver-login-bridge';
import { SocialLoginProvider } from '../signin/social-login';

/** 0 home, as a guest; 1 the login page; 2 the e-mail sign-in of businesses and hosts on top of it. */
export type Arrival = 0 | 1 | 2;

/** Ends the session on this device and at the provider that the person signed in with. */
@Injectable({ providedIn: 'root' })
export class SignOut {
  private readonly datahelper = inject(DatahelperProvider);
  private readonly sociallogin = inject(SocialLoginProvider);
  private readonly naver = inject(NaverLoginBridge);
  private readonly navigation = inject(NavController);

  /** Fails when the provider's sign-out does; the session on this device is over even then. */
  async doLogout() {
    const { social_type } = this.datahelper;
    // Google's kit signs out only whom it knows. This has to end first, because it stores the person again.
    if (social_type === 3 && AppEnvironment.platform === 1) {
      await this.sociallogin.trySilentLogin().catch(() => undefined);
    }
    await this.datahelper.resetFactory();
    await this.datahelper.setAcctTypeFromLocal('none');
    await this.leaveProvider(social_type);
  }

  /** Signs out and arrives, with nothing behind it, where `root_login` says. */
  async doResetAndLaunch(root_login: Arrival = 1) {
    this.datahelper.root_login = root_login;
    const naver = this.datahelper.social_type === 6;
    try {
      await this.doLogout();
      if (naver) await this.naver.logout();
    } catch (error) {
      console.warn('The provider did not sign out', error);
    }
    // Without it, the next start would sign the same person in again.
    await this.sociallogin.doEmailLogout().catch(() => undefined);
    if (root_login === 0) await this.datahelper.setAcctTypeFromLocal('guest');
    await this.navigation.navigateRoot('/landing/login', { replaceUrl: true });
  }

  private async leaveProvider(social_type: number) {
    if (social_type === 2) return this.sociallogin.doFacebookLogout();
    if (social_type === 3) return this.sociallogin.doGoogleLogout();
    if (social_type === 4) return this.sociallogin.doKakaoLogout();
    if (social_type === 5) return this.sociallogin.doAppleLogout();
    // Whoever signs a Naver user out also calls the Naver kit.
    if (social_type === 6) return undefined;
    return this.sociallogin.doEmailLogout();
  }
}
