import type { ParamProvider } from '@app/core/param/param';
import type { FcmProvider } from '@app/core/push/fcm';

/** Where someone was asked to sign in, by `signup_type` of `param`; reports know these words as they stand. */
const origins = ['ohter_popup', 'tutorial', 'profiletab', 'hometab_popup', 'challenge_popup', 'audition_popup'];

/** The button they then pressed, by `social_type` of `param`. */
const buttons: Record<number, string | undefined> = { 1: 'google', 2: 'facebook', 3: 'kakao', 4: 'apple', 6: 'naver' };

/** Reports what brought a new user. */
export const reportOrigin = (fcm: FcmProvider, param: ParamProvider, user: { acctid: number; masterid: string }) => {
  const origin = origins[param.signup_type] ?? origins[0];
  const socialtype = buttons[param.social_type] ?? 'none';
  fcm.fireLog(`created_user_${origin}`, { ...user, socialtype });
  fcm.abrLog('created_user', origin, socialtype, 0);
};
