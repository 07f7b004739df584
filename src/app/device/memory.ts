/** What this browser can't keep or has no room for: it lasts until the app ends. */
const passing = new Map<string, string>();

/** A browser that stores nothing throws at the first touch. */
const tried = <T>(use: () => T): T | undefined => {
  try {
    return use();
  } catch {
    return undefined;
  }
};

/** What a browser has kept by itself, at once. What is damaged is gone. */
export const recall = <T>(key: string): T | undefined =>
  tried(() => JSON.parse(passing.get(key) ?? tried(() => localStorage.getItem(key)) ?? 'null') as T | null) ?? undefined;

/** Nothing removes the key. */
export const remember = (key: string, value: unknown) => {
  passing.delete(key);
  if (value === undefined || value === null) return void tried(() => localStorage.removeItem(key));
  const text = JSON.stringify(value);
  tried(() => (localStorage.setItem(key, text), true)) ?? passing.set(key, text);
};

/** The keys that begin alike, in their order: what several tabs keep side by side has a key for each thing. */
export const remembered = (start: string) => {
  const stored = tried(() => Object.keys(localStorage)) ?? [];
  return [...new Set([...passing.keys(), ...stored])].filter((key) => key.startsWith(start)).sort();
};
