import type { LedgerEntry } from '@app/core/mail';

/** Star pieces that one person gave to another. */
export const isGift = ({ rewardtype }: LedgerEntry) => rewardtype === 2;
