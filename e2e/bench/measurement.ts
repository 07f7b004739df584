import type { Browser } from '@playwright/test';

/** What was measured, and the most that it should be. */
export type Row = [what: string, value: number, unit: string, aim?: number];

/** Gets a browser and the app's address. `crowd` is the number of stories that it needs. */
export type Measurement = { (browser: Browser, url: string): Promise<Row[]>; crowd?: number };
