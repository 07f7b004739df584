/** How somebody signs in, as `social_type` of the data helper and the back end number it. */
export const signInKinds = { email: 1, facebook: 2, google: 3, kakao: 4, apple: 5, naver: 6 } as const;
type SignInKind = keyof typeof signInKinds;

/** The name of a number; 0 is nobody. */
export const signInKind = (social_type: number) =>
  (Object.keys(signInKinds) as SignInKind[]).find((kind) => signInKinds[kind] === social_type);

/** What a sign-in tells of a person, whichever way they came. Apple tells nothing but that they did. */
export type SocialUser = {
  /** The hosted user id, the Facebook id, or "KAKAO" or "NAVER" and the kit's id. */
  userId?: string;
  name?: string;
  email?: string;
  accttype: 'usr' | 'biz' | 'host' | 'bizorhost';
  social: SignInKind;
  photoURL?: string;
  /** Kakao and Naver: the kit's access token, which our back end exchanges for a hosted sign-in. */
  token?: string;
};
