declare const text: unique symbol;
/** Stands for a text that nobody can read from it. */
export type Print = { readonly [text]: true };

/** What stays on the phone of something that a person has done: its numbers, and prints of its texts. */
export type Trace<T> = T extends string ? Print : T extends object ? { [K in keyof T]: Trace<T[K]> } : T;

/** The same for the same words, whatever stands around them; nothing for none. */
export const printOf = (words: unknown): Print => {
  const chars = String(words ?? '').trim();
  let [high, low] = [0xdeadbeef, 0x41c6ce57];
  for (let k = 0; k < chars.length; k++) {
    high = Math.imul(high ^ chars.charCodeAt(k), 2654435761);
    low = Math.imul(low ^ chars.charCodeAt(k), 1597334677);
  }
  high = Math.imul(high ^ (high >>> 16), 2246822507) ^ Math.imul(low ^ (low >>> 13), 3266489909);
  return (chars && (high >>> 0).toString(36) + (low >>> 0).toString(36)) as unknown as Print;
};

export const traceOf = <T>(value: T): Trace<T> => {
  if (typeof value === 'string') return printOf(value) as Trace<T>;
  if (Array.isArray(value)) return value.map(traceOf) as Trace<T>;
  if (!value || typeof value !== 'object') return value as Trace<T>;
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, traceOf(part)])) as Trace<T>;
};
