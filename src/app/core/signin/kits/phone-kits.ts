import { registerPlugin } from '@capacitor/core';
import type { SignInKits } from './kits';

/** The kits' native parts, by the names under which the phone's projects register them. */
export const phoneKits: SignInKits = {
  apple: registerPlugin('AppleSignIn'),
  facebook: registerPlugin('FacebookSignIn'),
  google: registerPlugin('GoogleSignIn'),
  kakao: registerPlugin('KakaoSignIn'),
  naver: registerPlugin('NaverSignIn'),
};
