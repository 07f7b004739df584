import type { Browser } from '@playwright/test';

/**
 * What was measured. A time says little on a busy machine, so it is compared with what the plain list app needed in the
 * same run. The aim is the most that it should be: as a value, as a multiple of the plain app's, or so much above it.
 */
export type Row = {
  what: string;
  value: number;
  unit: string;
  plain?: number;
  aim?: { value: number } | { times: number } | { above: number };
};

/** Gets a browser and the addresses of the app and of the plain one. `crowd` is the number of stories that it needs. */
export type Measurement = { (browser: Browser, url: string, plain: string): Promise<Row[]>; crowd?: number };

export const middle = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
