import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { Analytics } from '@app/common/analytics/analytics';
import { Legal } from '@app/common/legal';
import { Page } from '@app/common/page/page';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { hasKits } from '@app/core/signin/kits/kits';
import { NaverLoginBridge } from '@app/core/signin/naver-login-bridge';
import { SocialLoginProvider } from '@app/core/signin/social-login';
import { signInKinds, type SocialUser } from '@app/core/signin/social-user';
import { AppAssets } from '@app/core/static/app-assets';
import { SignOut } from '@app/core/ui/sign-out';
import { tick } from '@app/core/ui/touch-feedback';
import { openOutside } from '@app/device/browser';
import { Hosted } from '@app/hosted/hosted';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { AppEnvironment } from '@env';
import { addIcons } from 'ionicons';
import { chevronBack } from 'ionicons/icons';
import { buttons } from '../sign-up/origin';
import { LockedSignIn } from './locked-sign-in';
import { LoginScene } from './login-scene';
import { supportMail } from './support-mail';

/** After a kit's own screen has gone, the page waits a moment before it frees its buttons. */
const leaving = 500;

/**
 * The door: five sign-in kits, the way to the e-mail sign-in of companies, and a look around without an account. It
 * only signs people in; the start-up road notices them and leads them on.
 */
@Component({
  selector: 'app-login',
  imports: [IonButton, IonContent, IonIcon, LoginScene, TranslatePipe],
  templateUrl: './login.html',
  styleUrls: ['./links.scss', './login.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class LoginPage extends Page {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly sociallogin = inject(SocialLoginProvider);
  private readonly naver = inject(NaverLoginBridge);
  private readonly signOut = inject(SignOut);
  private readonly hosted = inject(Hosted);
  private readonly analytics = inject(Analytics);
  private readonly lock = new LockedSignIn();

  protected readonly legal = inject(Legal);
  protected readonly ass = AppAssets;

  /** Nothing tells whether a phone has a mail program: the address shows too. */
  protected readonly asksForHelp = signal(false);
  protected readonly support_mail = AppEnvironment.support_mail;

  /** Apple's kit needs iOS 13. */
  private readonly apple_flg = this.param.mode() === 'ios' && this.param.ios_ver >= 13;
  protected readonly kits = !hasKits() ? [] : [
    ...(this.apple_flg ? [{ text: 'LOGIN_AAPL', icon: AppAssets.apple_icon, signIn: () => this.doAppleLogin() }] as const : []),
    { text: 'LOGIN_GGP', icon: AppAssets.google_icon, signIn: () => this.doGoogleLogin() },
    { text: 'LOGIN_FB', icon: AppAssets.ion_facebook, signIn: () => this.doFacebookLogin() },
    { text: 'LOGIN_KKO', icon: AppAssets.kakao_icon, signIn: () => this.doKakaoLogin() },
    { text: 'LOGIN_NAV', icon: AppAssets.naver_icon, signIn: () => this.doNaverLogin() },
  ] as const;

  constructor() {
    super();
    addIcons({ chevronBack });
    const { previousNavigation } = inject(Router).currentNavigation() ?? {};
    this.param.guest_page = this.param.guest_login_close() ? String(previousNavigation?.finalUrl ?? '') : '';
  }

  override ionViewDidEnter() {
    super.ionViewDidEnter();
    this.timers.after(30, () => {
      void this.datahelperProvider.setIntro();
      this.analytics.note('login_enter', { type: 'enter' });
    });
  }

  /** Back to where the guest was. */
  protected async guestLoginClose() {
    await this.beGuest();
    this.utilHelper.doPop();
  }

  protected async doLoginGuest() {
    await this.beGuest();
    await this.navigation.navigateRoot('/landing/login', { replaceUrl: true });
  }

  private async beGuest() {
    this.param.guest_login_close.set(false);
    // A sign-in that ended half-way has left its traces.
    if (this.datahelperProvider.uid) await this.signOut.leave();
    await this.datahelperProvider.setAcctTypeFromLocal('guest');
  }

  protected doLoginBiz() {
    this.utilHelper.btnFeedback(tick);
    return this.navigation.navigateForward('/login/biz');
  }

  protected goHelp() {
    this.utilHelper.btnFeedback();
    openOutside(supportMail);
    this.asksForHelp.set(true);
  }

  // The kits

  protected doAppleLogin() {
    return this.start(buttons.apple, async () => {
      await this.lock.showLoading();
      this.welcome(await this.sociallogin.doAppleLogin());
    });
  }

  protected doGoogleLogin() {
    return this.start(buttons.google, async () => {
      await this.lock.showLoading();
      const known = await this.sociallogin.trySilentLogin().catch(() => undefined);
      if (!known) return this.welcome(await this.sociallogin.doGoogleLogin());
      this.sociallogin.addFireBaseUser(known);
      void this.lock.loadingEnd();
    });
  }

  protected doFacebookLogin() {
    return this.start(buttons.facebook, async () => {
      await this.lock.showLoading();
      this.welcome(await this.sociallogin.doFacebookLogin());
    });
  }

  protected doKakaoLogin() {
    return this.start(buttons.kakao, async () => {
      const user = await this.sociallogin.doKakaoLogin();
      await this.lock.showLoading();
      await this.exchange(user, this.httpSendProvider.send_kakao_credential(user.token ?? ''));
    });
  }

  protected doNaverLogin() {
    return this.start(buttons.naver, async () => {
      await this.lock.showLoading();
      const { id, name = '', email = '', profile_image: photoURL = '', accessToken: token } = await this.naver.login();
      const user = { userId: `NAVER${id}`, name, email, accttype: 'usr', social: 'naver', photoURL, token } as const;
      await this.datahelperProvider.setSocialData(user, signInKinds.naver).catch(() => undefined);
      await this.exchange(user, this.httpSendProvider.send_naver_credential(token));
    });
  }

  private async start(social_type: number, signIn: () => Promise<void>) {
    if (!this.lock.take()) return;
    this.param.social_type = social_type;
    try {
      await signIn();
    } catch (error) {
      console.warn('Nobody was signed in:', (error as Error)?.message);
      void this.lock.loadingEnd(leaving);
    }
  }

  /** Our back end vouches for Kakao's and Naver's people to the hosted authentication. */
  private async exchange(user: SocialUser, answer: Promise<{ token?: string }>) {
    const { token } = await answer;
    // Refused: the indicator goes at its limit, and the next tap frees the buttons.
    if (!token) return;
    const auth = await this.hosted.auth();
    await auth.signInWithToken(token);
    this.welcome(user);
  }

  private welcome(user: SocialUser) {
    const { social } = user;
    void this.lock.loadingEnd(leaving);
    // Apple and Facebook don't tell the hosted id; the start-up road records their people.
    if (social !== 'apple' && social !== 'facebook') this.sociallogin.addFireBaseUser(user);
    this.analytics.note(`login_type_${social}`, { type: social });
  }
}
