/** What a sign-in tells of a person, whichever way they came. Apple tells nothing but that they did. */
export type SocialUser = {
  /** The hosted user id, the Facebook id, or "KAKAO" or "NAVER" and the kit's id. */
  userId?: string;
  name?: string;
  email?: string;
  accttype: 'usr' | 'biz' | 'host' | 'bizorhost';
  social: 'email' | 'apple' | 'facebook' | 'google' | 'kakao' | 'naver';
  photoURL?: string;
  /** Kakao and Naver: the kit's access token, which our back end exchanges for a hosted sign-in. */
  token?: string;
};
