const format = new Intl.DateTimeFormat('sv-SE', {
  timeZone: 'Asia/Seoul',
  dateStyle: 'short',
  timeStyle: 'medium',
});

/** A time as the back end writes it: "YYYY-MM-DD HH:mm:ss" on Seoul's clocks. */
export const seoul = (time: Date) => format.format(time);

/** The same, some days (or parts of days) away from a time. */
export const daysFrom = (time: Date, days: number) => seoul(new Date(time.getTime() + days * 86_400_000));
