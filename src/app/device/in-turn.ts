import { timeLimit } from './time-limit';

const last = new Map<string, Promise<unknown>>();

/**
 * Runs what has the same name one after another, also in other tabs of this browser: `await inTurn('gift', patience, () => …)`.
 * A tab that closes makes way. Whoever has waited for so many milliseconds fails.
 */
export const inTurn = async <T>(name: string, patience: number, work: () => Promise<T>): Promise<T> => {
  const signal = timeLimit(patience);
  // Web views that are too old to ask other tabs have none.
  const { locks } = navigator as Partial<Navigator>;
  if (locks) return locks.request(name, { signal }, work);

  const done = Promise.race([last.get(name), overdue(signal)]).then(work);
  const over = Promise.allSettled([last.get(name), done]);
  last.set(name, over);
  return done;
};

const overdue = (signal: AbortSignal) =>
  new Promise<never>((_, reject) => signal.addEventListener('abort', () => reject(new Error('Another one took too long'))));
