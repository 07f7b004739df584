/** The same rows in an order of their own; every order is as likely as any other. */
export const shuffled = <T>(rows: readonly T[]): T[] =>
  rows
    .map((row) => ({ row, place: Math.random() }))
    .sort((a, b) => a.place - b.place)
    .map(({ row }) => row);
