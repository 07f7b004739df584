/** The sign-in kits of other companies. */
export const kits = ['apple', 'facebook', 'google', 'kakao', 'naver'] as const;
export type Kit = (typeof kits)[number];
