type Sortable = { idx: number; enddate: string; scrapcnt?: number };

const newest = (a: Sortable, b: Sortable) => b.idx - a.idx;
const endingFirst = (a: Sortable, b: Sortable) => (a.enddate < b.enddate ? -1 : 1);
const mostWanted = (a: Sortable, b: Sortable) => Number(b.scrapcnt) - Number(a.scrapcnt);

/** How auditions can be sorted, by their numbers in the sort chooser, and what they are called. */
export const sorts = {
  1: { text: 'Sort_New', compare: newest },
  2: { text: 'Sort_End', compare: endingFirst },
  3: { text: 'Sort_Hot', compare: mostWanted },
} as const;

export type Sort = keyof typeof sorts;
