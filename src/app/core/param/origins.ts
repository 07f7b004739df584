import type { OneOf } from '../one-of';

/** Where a guest was asked to sign in. */
export const origins = { intro: 1, profile: 2, home: 3, challenge: 4, audition: 5, elsewhere: 6 } as const;
export type Origin = OneOf<typeof origins>;
