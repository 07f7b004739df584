import { origins } from '@app/core/param/origins';
import type { ParamProvider } from '@app/core/param/param';

/** Where someone was asked to sign in; reports know these words as they stand. */
const words = {
  0: 'ohter_popup',
  [origins.intro]: 'tutorial',
  [origins.profile]: 'profiletab',
  [origins.home]: 'hometab_popup',
  [origins.challenge]: 'challenge_popup',
  [origins.audition]: 'audition_popup',
  [origins.elsewhere]: 'ohter_popup',
} as const;

/** The button they then pressed, by `social_type` of `param`. The data helper numbers the ways to sign in otherwise. */
export const buttons = { google: 1, facebook: 2, kakao: 3, apple: 4, naver: 6 };

/** What brought a new user. */
export const originOf = ({ signup_type, social_type }: ParamProvider) => ({
  origin: words[signup_type],
  socialtype: Object.entries(buttons).find(([, button]) => button === social_type)?.[0] ?? 'none',
});
