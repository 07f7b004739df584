import { timeLimit } from './time-limit';

/** Other tabs can't be asked in web views that are too old, nor where somebody keeps sites from storing anything. */
const askTabs = async () => {
  const { locks } = navigator as Partial<Navigator>;
  return locks?.query().then(({ held = [] }) => ({ locks, held }), () => undefined);
};

const last = new Map<string, Promise<unknown>>();

/**
 * Runs what has the same name one after another, also in other tabs of this browser: `await inTurn('gift', patience, () => …)`.
 * A tab that closes makes way. Whoever has waited for so many milliseconds fails.
 */
export const inTurn = async <T>(name: string, patience: number, work: () => Promise<T>): Promise<T> => {
  const signal = timeLimit(patience);
  const tabs = await askTabs();
  if (tabs) return tabs.locks.request(name, { signal }, work);

  const done = Promise.race([last.get(name), overdue(signal)]).then(work);
  const over = Promise.allSettled([last.get(name), done]);
  last.set(name, over);
  return done;
};

const overdue = (signal: AbortSignal) =>
  new Promise<never>((_, reject) => signal.addEventListener('abort', () => reject(new Error('Another one took too long'))));

/**
 * Holds a name of this run's own until it is let go, or until the run ends: `const letGo = await hold(name)`. A browser neither
 * rests nor keeps a page that holds one, so nobody holds it for long.
 */
export const hold = async (name: string) => {
  const tabs = await askTabs();
  return new Promise<() => void>((held) => {
    const wait = () => new Promise<void>((letGo) => held(letGo));
    void (tabs?.locks.request(name, wait) ?? wait());
  });
};

/** The names that are held by now, here and in other tabs. */
export const heldNames = async () => (await askTabs())?.held.map(({ name }) => name) ?? [];
