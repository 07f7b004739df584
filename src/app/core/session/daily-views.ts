/** The accounts whose profile was counted as viewed today. */
export interface DailyViewList {
  visitlist: number[];
  /** A time on the list's day, in milliseconds. */
  date: number;
}

export const noViews = (): DailyViewList => ({ visitlist: [], date: Date.now() });

/** The list with one more view, or nothing when that profile was already counted today. */
export function withView(list: DailyViewList, acctid: number): DailyViewList | undefined {
  const today = new Date(list.date).toDateString() === new Date().toDateString() ? list : noViews();
  return today.visitlist.includes(acctid) ? undefined : { ...today, visitlist: [...today.visitlist, acctid] };
}
