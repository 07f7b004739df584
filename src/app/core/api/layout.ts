import type { Fields } from './fields';

/** One row of a list as it travels: values by position. */
type Row = readonly unknown[];

/** The columns of a list, in the order in which they travel. */
export class Layout<K extends string> {
  constructor(readonly columns: readonly K[]) {}

  /** Named records from rows. Surplus values are dropped, missing ones stay undefined; nothing is converted. */
  fromJson(rows: readonly Row[]): { lists: Fields<K>[] } {
    const record = (row: Row) => Object.fromEntries(this.columns.map((column, k) => [column, row[k]])) as Fields<K>;
    return { lists: rows.map(record) };
  }

  toRows(records: readonly object[]): Row[] {
    return records.map((record) => this.columns.map((column) => record[column as never]));
  }
}

export const layout = <const K extends string>(...columns: K[]) => new Layout<K>(columns);

/** The record type of a layout: `RecordOf<typeof PostRow>`. */
export type RecordOf<L> = L extends Layout<infer K> ? Fields<K> : never;
