import { inject, InjectionToken } from '@angular/core';
import { Modals } from '../../ui/modals';
import { onPhone } from '@app/device/platform';
import { AppEnvironment } from '@env';

interface AppleKit {
  signIn(options: { scopes: string[] }): Promise<{ identityToken: string }>;
}

interface FacebookKit {
  login(options: { permissions: string[] }): Promise<{ accessToken: string }>;
  profile(options: { fields: string[] }): Promise<{ id: string; name?: string; email?: string }>;
  logout(): Promise<void>;
}

type GoogleOptions = { scopes: string; webClientId: string; offline: boolean };

export interface GoogleKit {
  login(options: GoogleOptions): Promise<{ idToken: string }>;
  /** Signs in whom this device remembers, without asking; fails when there is nobody. */
  trySilentLogin(options: GoogleOptions): Promise<{ idToken: string }>;
  logout(): Promise<void>;
}

interface KakaoKit {
  /** Tries the ways of signing in one after another. */
  login(options: { ways: ('app' | 'account')[] }): Promise<KakaoAnswer>;
  logout(): Promise<void>;
}

type KakaoAnswer = {
  id: number;
  accessToken: string;
  kakao_account?: { email?: string; profile?: { nicknm?: string; thumbnail_image_url?: string } };
};

interface NaverKit {
  login(): Promise<NaverProfile>;
  logout(): Promise<void>;
  unlinkApp(): Promise<unknown>;
  refreshAccessToken(): Promise<unknown>;
  getAccessToken(): Promise<unknown>;
}

type NaverProfile = {
  id: string | number;
  name?: string;
  email?: string;
  profile_image?: string;
  accessToken: string;
};

export type SignInKits = { apple: AppleKit; facebook: FacebookKit; google: GoogleKit; kakao: KakaoKit; naver: NaverKit };

/** Only phones have them. The local service plays them in a browser; a deployment's people sign in there by e-mail. */
export const hasKits = () => onPhone() || !AppEnvironment.production;

/** Loads the sign-in kits: the phone's own, and in a browser a chooser of the demo community's people. */
export const SIGN_IN_KITS = new InjectionToken<() => Promise<SignInKits>>('sign-in kits', {
  providedIn: 'root',
  factory: () => {
    const modals = inject(Modals);
    return async () =>
      onPhone() ? (await import('./phone-kits')).phoneKits : (await import('./browser-kits')).browserKits(modals);
  },
});
