/** A record whose reader isn't written yet. The page that reads it states its type. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Loose = Record<string, any>;
