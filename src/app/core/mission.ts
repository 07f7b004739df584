import type { Fields } from './api/fields';
import type { RecordOf } from './api/layout';
import type { InstantMissionRow } from './api/rows';

type Amounts = readonly (string | number)[];
type Campaign = Partial<Fields<'active' | 'date' | 'image' | 'comment' | 'comment_en' | 'comment2' | 'comment2_en'>>;

/** The mission campaign as the version check brings it. */
export type MissionAnswer = Campaign & Partial<Record<'maxcount' | 'curcount' | 'goalcount', Amounts>>;

/**
 * The mission campaign with its amounts by name: how many get the reward of each level, how many have asked for it, and the
 * points that it takes.
 */
export type Mission = Campaign & Partial<Record<`${'maxcount' | 'curcount' | 'goalcount'}${'' | 2 | 3}`, number>>;

/** How far a person and each level of the campaign have come. */
export type MissionProgress = Partial<Record<'state' | 'curcount' | 'maxcount' | 'goalcount', Amounts>> & {
  banner?: string;
  lists: RecordOf<typeof InstantMissionRow>[];
};

export const mission = ({ maxcount, curcount, goalcount, ...campaign }: MissionAnswer): Mission => ({
  ...campaign,
  ...amounts('maxcount', maxcount),
  ...amounts('curcount', curcount),
  ...amounts('goalcount', goalcount),
});

/** The first three amounts as `name`, `name2` and `name3`; an empty one leaves its name out. */
const amounts = (name: string, list: Amounts = []) =>
  Object.fromEntries(
    list.slice(0, 3).flatMap((amount, k) => (Number(amount) ? [[name + (k ? k + 1 : ''), Number(amount)]] : [])),
  );
