/** Counts what someone did within a time, to stop them when it is too much. It lives in memory only. */
export const pace = (most: number, span: number) => {
  const times = new Map<string, number[]>();
  const recent = (who: string, now: Date) => (times.get(who) ?? []).filter((time) => time > now.getTime() - span);
  return {
    isOver: (who: string, now: Date) => recent(who, now).length >= most,
    count: (who: string, now: Date) => void times.set(who, [...recent(who, now), now.getTime()]),
    forget: (who: string) => void times.delete(who),
  };
};
