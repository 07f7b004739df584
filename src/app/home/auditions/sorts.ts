import { auditionSorts } from '@app/core/ui/popup-kinds';

type Sortable = { idx: number; enddate: string; scrapcnt?: number };

const newest = (a: Sortable, b: Sortable) => b.idx - a.idx;
const endingFirst = (a: Sortable, b: Sortable) => (a.enddate < b.enddate ? -1 : 1);
const mostWanted = (a: Sortable, b: Sortable) => Number(b.scrapcnt) - Number(a.scrapcnt);

/** How auditions can be sorted, and what that is called. */
export const sorts = {
  [auditionSorts.newest]: { text: 'Sort_New', compare: newest },
  [auditionSorts.endingFirst]: { text: 'Sort_End', compare: endingFirst },
  [auditionSorts.popular]: { text: 'Sort_Hot', compare: mostWanted },
} as const;

export type Sort = keyof typeof sorts;
