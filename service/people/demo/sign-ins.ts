import type { Kit } from '../../hosted/kits';

/** The performers whom the sign-in kits offer. */
export const kitOf: Record<string, Kit | undefined> = {
  haneul: 'kakao',
  doyun: 'kakao',
  seoah: 'naver',
  jiho: 'naver',
  yuki: 'google',
  maya: 'google',
  jordan: 'facebook',
  bruna: 'facebook',
  ren: 'apple',
  camille: 'apple',
};

/** The hosted user id of someone in the demo community. It has no hyphen: two ids joined by one name a talk. */
export const masterid = (key: string, acctid?: number) => {
  const kit = kitOf[key];
  return kit === 'kakao' || kit === 'naver' ? `${kit.toUpperCase()}${4100000 + acctid!}` : `demo_${key}`;
};
