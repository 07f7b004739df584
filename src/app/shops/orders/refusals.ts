import type { TextKey } from '@app/core/language/text-key';
import { noneLeft, notOffered } from '@app/core/order';

/** Why nobody can have what they have chosen, by the `result` of their order. Trying again doesn't change it. */
export const refusals: Record<number, TextKey | undefined> = { [noneLeft]: 'Sold_Out', [notOffered]: 'Not_Offered' };
