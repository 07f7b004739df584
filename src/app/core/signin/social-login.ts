import { Injectable } from '@angular/core';
import type { SocialUser } from './social-user';

/**
 * Signs people in by e-mail or with a sign-in kit. Failures are passed on; those of the hosted authentication carry a
 * `code` such as "auth/wrong-password".
 */
@Injectable({ providedIn: 'root' })
export class SocialLoginProvider {
  declare doEmailSignIn: (email: string, password: string) => Promise<SocialUser>;
  declare doEmailSignUp: (email: string, password: string, accttype: 'biz' | 'host') => Promise<SocialUser>;
  declare doEmailLogout: () => Promise<void>;
  declare resetEmailPassword: (email: string) => Promise<void>;
  declare resendEmailVerify: () => Promise<void>;
  declare doAppleLogin: () => Promise<SocialUser>;
  declare doAppleLogout: () => Promise<void>;
  declare doFacebookLogin: () => Promise<SocialUser>;
  declare doFacebookLogout: () => Promise<void>;
  declare doGoogleLogin: () => Promise<SocialUser>;
  declare trySilentLogin: () => Promise<SocialUser>;
  declare doGoogleLogout: () => Promise<void>;
  declare doKakaoLogin: () => Promise<SocialUser>;
  declare doKakaoLogout: () => Promise<void>;
  declare addFireBaseUser: (user: SocialUser) => void;
}
