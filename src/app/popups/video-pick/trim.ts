/** The part of a video that is kept, in seconds. */
export type Trim = { start: number; end: number };
type Limits = { shortest: number; longest: number; duration: number };

/** Pulls one end of the clip somewhere. The other end follows when the clip would get too long or too short. */
export const pulled = ({ start, end }: Trim, pull: Partial<Trim>, { shortest, longest, duration }: Limits): Trim => {
  if (pull.start !== undefined) {
    const from = between(pull.start, 0, duration - shortest);
    return { start: from, end: between(end, from + shortest, Math.min(from + longest, duration)) };
  }
  const to = between(pull.end ?? end, shortest, duration);
  return { start: between(start, Math.max(to - longest, 0), to - shortest), end: to };
};

const between = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most);
