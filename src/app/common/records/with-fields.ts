type Without<T, F> = { [K in keyof T as K extends keyof F ? never : K]: T[K] };

/** A record with fields added or replaced. Of a plain spread TypeScript believes that both kinds of a field hold. */
export const withFields = <T extends object, F extends object>(record: T, fields: F): Without<T, F> & F => ({
  ...record,
  ...fields,
});
