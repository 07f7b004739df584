type Sortable = { idx: number; enddate: string; scrapcnt?: number };

const newest = (a: Sortable, b: Sortable) => b.idx - a.idx;
const endingFirst = (a: Sortable, b: Sortable) => (a.enddate < b.enddate ? -1 : 1);
const mostWanted = (a: Sortable, b: Sortable) => Number(b.scrapcnt) - Number(a.scrapcnt);

/** The orders of auditions by their numbers in the sort chooser, and what they are called. */
export const orders = {
  1: { text: 'Sort_New', compare: newest },
  2: { text: 'Sort_End', compare: endingFirst },
  3: { text: 'Sort_Hot', compare: mostWanted },
} as const;

export type Order = keyof typeof orders;
