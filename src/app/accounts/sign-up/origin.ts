import type { ParamProvider } from '@app/core/param/param';

/** Where someone was asked to sign in, by `signup_type` of `param`; reports know these words as they stand. */
const origins = ['ohter_popup', 'tutorial', 'profiletab', 'hometab_popup', 'challenge_popup', 'audition_popup'] as const;

/** The button they then pressed, by `social_type` of `param`. */
const buttons: Record<number, string | undefined> = { 1: 'google', 2: 'facebook', 3: 'kakao', 4: 'apple', 6: 'naver' };

/** What brought a new user. */
export const originOf = ({ signup_type, social_type }: ParamProvider) => ({
  origin: origins[signup_type] ?? origins[0],
  socialtype: buttons[social_type] ?? 'none',
});
