import { emptyField } from './fields';

/*
 * Where the back end has nothing to say, it writes null or ends a row early. Here, and only here, a reply is made whole,
 * so that pages find what the types promise.
 */

/** Records without the fields that are null: what is missing is `undefined`, and defaults apply. */
export const withoutNulls = (data: unknown): unknown => {
  if (Array.isArray(data)) return data.map(withoutNulls);
  if (typeof data !== 'object' || !data) return data ?? undefined;
  const known = Object.entries(data).filter(([, value]) => value !== null);
  return Object.fromEntries(known.map(([name, value]) => [name, withoutNulls(value)]));
};

/** Rows with a text or a number in each of their columns. */
export const wholeRows = (rows: readonly (readonly unknown[])[] | null, columns: readonly string[]) =>
  (rows ?? []).map((row) => columns.map((column, k) => row[k] ?? emptyField(column)));
