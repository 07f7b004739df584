/** The same choices at every start: a small generator with a fixed seed (mulberry32). */
export const random = (seed: number) => {
  let state = seed;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
  const between = (from: number, to: number) => from + next() * (to - from);
  const whole = (from: number, to: number) => Math.floor(between(from, to + 1));
  const pick = <T>(all: readonly T[]) => all[whole(0, all.length - 1)];
  /** Some different ones, in a random order. */
  const some = <T>(all: readonly T[], count: number) => {
    const rest = [...all];
    return Array.from({ length: Math.min(count, rest.length) }, () => rest.splice(whole(0, rest.length - 1), 1)[0]);
  };
  return { next, between, whole, pick, some };
};

/** A number for a text, to begin a generator with. */
export const seedOf = (text: string) =>
  [...text].reduce((sum, letter) => (Math.imul(sum, 31) + letter.charCodeAt(0)) | 0, 7);
