const hour = 3_600_000;

/** A time as the back end writes it: "YYYY-MM-DD HH:mm:ss" on Seoul's clocks, which are nine hours ahead all year. */
export const seoul = (time: Date) =>
  new Date(time.getTime() + 9 * hour).toISOString().slice(0, 19).replace('T', ' ');

/** The same, some days (or parts of days) away from a time. */
export const daysFrom = (time: Date, days: number) => seoul(new Date(time.getTime() + days * 24 * hour));

/** Whether it is a day as the back end writes it: "YYYY-MM-DD". */
export const isDay = (text: string) => /^\d{4}-\d\d-\d\d$/.test(text) && !Number.isNaN(Date.parse(text));
