import { inject, Injectable } from '@angular/core';
import { type GoogleKit, SIGN_IN_KITS } from './kits/kits';
import { type Credential, Hosted, type Person } from '@app/hosted/hosted';
import { AppEnvironment } from '@env';
import { firstValueFrom } from 'rxjs';
import { DatahelperProvider } from '../session/datahelper';
import { systems } from '../static/systems';
import { FireBaseService } from '../talk/firebase-service';
import { signInKinds, type SocialUser } from './social-user';

const google = { scopes: 'profile email', webClientId: AppEnvironment.google_web_client_id, offline: true };

/**
 * Signs people in by e-mail or with a sign-in kit. Failures are passed on; those of the hosted authentication carry a
 * `code` such as "auth/wrong-password".
 */
@Injectable({ providedIn: 'root' })
export class SocialLoginProvider {
  private readonly kits = inject(SIGN_IN_KITS);
  private readonly hosted = inject(Hosted);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly fbs = inject(FireBaseService);
  private googleSignOuts = 0;

  async doEmailSignIn(email: string, password: string) {
    const auth = await this.hosted.auth();
    return this.adopt(emailUser(await auth.signIn(email, password), 'bizorhost'));
  }

  async doEmailSignUp(email: string, password: string, accttype: 'biz' | 'host') {
    const auth = await this.hosted.auth();
    const user = this.adopt(emailUser(await auth.signUp(email, password), accttype));
    auth.sendVerification().catch(({ code }) => console.warn('verification mail not sent', code));
    return user;
  }

  async doEmailLogout() {
    if (await firstValueFrom(this.hosted.person$)) await this.leave();
  }

  async resetEmailPassword(email: string) {
    const auth = await this.hosted.auth();
    await auth.sendPasswordReset(email).catch(() => Promise.reject());
  }

  /** Fails without a value when the address is verified already, and with an error when no mail could be sent. */
  async resendEmailVerify() {
    const auth = await this.hosted.auth();
    const person = await auth.refresh();
    if (person?.emailVerified) return Promise.reject();
    return auth.sendVerification();
  }

  async doAppleLogin() {
    const { apple } = await this.kits();
    const { identityToken } = await apple.signIn({ scopes: ['name', 'email'] });
    await this.enter({ provider: 'apple', token: identityToken });
    // Who they are is known to the hosted authentication; the start-up road asks there.
    return this.adopt({ accttype: 'usr', social: 'apple' });
  }

  doAppleLogout = () => this.leave();

  async doFacebookLogin() {
    const { facebook } = await this.kits();
    const { accessToken } = await facebook.login({ permissions: ['public_profile', 'email'] });
    // First the profile: once the person is signed in, the start-up road asks at once what kind they are.
    const { id, name, email } = await facebook.profile({ fields: ['name', 'email'] });
    await this.enter({ provider: 'facebook', token: accessToken });
    return this.adopt({ userId: id, name, email, accttype: 'usr', social: 'facebook' });
  }

  async doFacebookLogout() {
    await (await this.kits()).facebook.logout();
    await this.leave();
  }

  doGoogleLogin = () => this.enterWithGoogle((kit) => kit.login(google));
  trySilentLogin = () => this.enterWithGoogle((kit) => kit.trySilentLogin(google));

  async doGoogleLogout() {
    this.googleSignOuts += 1;
    const kit = (await this.kits()).google;
    // On Android it signs out only whom it knows.
    if (AppEnvironment.platform === systems.android) await kit.trySilentLogin(google).catch(() => undefined);
    await kit.logout();
    await this.leave();
  }

  /** The login page completes the sign-in with the token that our back end gives for this one. */
  async doKakaoLogin() {
    const { kakao } = await this.kits();
    const { id, accessToken, kakao_account } = await kakao.login({ ways: ['app', 'account'] });
    const { email = '', profile } = kakao_account ?? {};
    return this.adopt({
      userId: `KAKAO${id}`,
      name: profile?.nicknm ?? '',
      email,
      accttype: 'usr',
      social: 'kakao',
      photoURL: profile?.thumbnail_image_url ?? '',
      token: accessToken,
    });
  }

  async doKakaoLogout() {
    await (await this.kits()).kakao.logout();
    await this.leave();
  }

  /** Keeps the person's record for talks. Nobody waits for it. */
  addFireBaseUser(user: SocialUser) {
    this.fbs.addFireBaseUser2(user).catch((error) => console.warn('person not recorded', error));
  }

  private async enterWithGoogle(ask: (kit: GoogleKit) => Promise<{ idToken: string }>) {
    const { googleSignOuts } = this;
    const { idToken } = await ask((await this.kits()).google);
    // A sign-in that was still under way must not bring the person back.
    if (googleSignOuts !== this.googleSignOuts) throw new Error('Signed out meanwhile');
    const { uid, displayName, email, photoURL, providerData } = await this.enter({ provider: 'google', token: idToken });
    return this.adopt({
      userId: uid,
      name: displayName ?? '',
      email: email ?? providerData[0]?.email ?? '',
      accttype: 'usr',
      social: 'google',
      photoURL: photoURL ?? '',
    });
  }

  private async enter(credential: Credential) {
    const auth = await this.hosted.auth();
    return auth.signInWithCredential(credential);
  }

  private leave = () => this.hosted.signOut();

  private adopt(user: SocialUser) {
    this.datahelper
      .setSocialData(user, signInKinds[user.social])
      .catch((error) => console.warn('sign-in not remembered', error));
    return user;
  }
}

const emailUser = ({ uid, email, photoURL, providerData }: Person, accttype: SocialUser['accttype']) => {
  const address = email ?? providerData[0]?.email ?? '';
  return { userId: uid, name: address, email: address, accttype, social: 'email' as const, photoURL: photoURL ?? '' };
};
