import type { Loose } from '../loose';

/** The live video that home shows while `active` is 1. */
export interface LiveVideo {
  active?: number;
  url?: string;
  title?: string;
  title_en?: string;
}

/** The mission campaign as the version check brings it. */
export interface MissionAnswer extends Loose {
  active?: number;
  maxcount?: readonly (string | number)[];
  goalcount?: readonly (string | number)[];
}

/** The mission campaign with its amounts by name. */
export interface Mission {
  active?: number;
  date?: string;
  image?: string;
  comment?: string;
  comment_en?: string;
  comment2?: string;
  comment2_en?: string;
  maxcount?: number;
  maxcount2?: number;
  maxcount3?: number;
  goalcount?: number;
  goalcount2?: number;
  goalcount3?: number;
}

export const mission = ({ maxcount, goalcount, ...campaign }: MissionAnswer): Mission => ({
  ...campaign,
  ...amounts('maxcount', maxcount),
  ...amounts('goalcount', goalcount),
});

/** The first three amounts as `name`, `name2` and `name3`; an empty one leaves its name out. */
const amounts = (name: string, list: readonly (string | number)[] = []) =>
  Object.fromEntries(
    list.slice(0, 3).flatMap((amount, k) => (Number(amount) ? [[name + (k ? k + 1 : ''), Number(amount)]] : [])),
  );
