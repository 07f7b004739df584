/** One of the values that a table gives names to: `OneOf<typeof alerts>`. Where 0 may stand beside it, none has been chosen yet. */
export type OneOf<T> = T[keyof T];
