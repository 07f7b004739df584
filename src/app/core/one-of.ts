/** One of the values that a table gives names to: `OneOf<typeof alerts>`. */
export type OneOf<T> = T[keyof T];
