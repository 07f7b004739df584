import { type LedgerEntry, reasons } from '@app/core/mail';

/** Star pieces that one person gave to another. */
export const isGift = ({ rewardtype }: LedgerEntry) => rewardtype === reasons.gift;
