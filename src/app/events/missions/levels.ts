import type { Mission, MissionProgress } from '@app/core/mission';
import type { TextKey } from '@app/core/language/text-key';

/** A level of the campaign: the points that it takes, how many people may ask for its reward, and how many have. */
export type Level = { goal: number; maxcount: number; curcount: number; state: number };
type Levels = readonly [Level, Level, Level];

/** The `state` of a level from which on its reward has been asked for, and the one in which it has come. */
const requested = 2;
const delivered = 3;

/** The levels as the campaign announces them. */
export const announced = (mission: Mission): Levels => {
  const level = (n: '' | 2 | 3): Level => ({
    goal: mission[`goalcount${n}`] ?? 0, maxcount: mission[`maxcount${n}`] ?? 0, curcount: mission[`curcount${n}`] ?? 0, state: 0,
  });
  return [level(''), level(2), level(3)];
};

/** The levels as the back end reports them. What it leaves out, or answers with a 0, stays as it was. */
export const reported = (levels: Levels, { state, curcount, maxcount, goalcount }: Partial<MissionProgress>): Levels => {
  const level = (k: 0 | 1 | 2): Level => ({
    state: Number(state?.[k]) || levels[k].state,
    curcount: Number(curcount?.[k]) || levels[k].curcount,
    maxcount: Number(maxcount?.[k]) || levels[k].maxcount,
    goal: Number(goalcount?.[k]) || levels[k].goal,
  });
  return [level(0), level(1), level(2)];
};

export const exists = ({ goal, maxcount }: Level) => !!goal && !!maxcount;
export const isRequested = ({ state }: Level) => state >= requested;
export const isReached = ({ goal }: Level, points: number) => points >= goal;
/** The last one who is let in makes it full; only then nobody else is. */
export const isOpen = ({ curcount, maxcount }: Level) => curcount <= maxcount;

/** The place of the level whose requests are counted on the page: the first one that this person hasn't asked for. */
export const currentOf = ([first, second, third]: Levels) => {
  if (!isRequested(first)) return 0;
  if (!isRequested(second)) return 1;
  return exists(third) ? 2 : undefined;
};

/** What stands on the control of the level at a place, and what it is like: it asks for the reward, lit or dimmed, or only tells. */
export const controlOf = (level: Level, place: number, points: number): { text: TextKey; percent?: number; asks: boolean; lit: boolean } => {
  if (isRequested(level)) {
    const later = level.state === delivered ? 'Mission_Reward_Done' : 'Mission_Reward_Ing';
    return { text: place ? later : 'Mission_Reward_Selected_Done', asks: false, lit: false };
  }
  if (isReached(level, points)) return { text: 'Mission_Reward_Select', asks: true, lit: isOpen(level) };
  return { text: 'Mission_Process', percent: Math.round((points / level.goal) * 100), asks: true, lit: false };
};
