import type { Fields } from './fields';

declare const columns: unique symbol;

/** One row of a list as it travels: values by position. Its columns exist for the compiler only. */
export type Row<K extends string> = readonly unknown[] & { readonly [columns]?: (column: K) => K };

/**
 * The columns of a list, in the order in which they travel. The client decodes rows with it and the local service
 * writes them with it.
 */
export class Layout<K extends string> {
  constructor(readonly columns: readonly K[]) {}

  /** Named records from rows. Surplus values are dropped, missing ones stay undefined; nothing is converted. */
  fromJson(rows: readonly Row<K>[]): { lists: Fields<K>[] } {
    return { lists: rows.map((row) => this.record(row)) };
  }

  toRow(record: Partial<Record<K, unknown>>): Row<K> {
    return this.columns.map((column) => record[column]);
  }

  private record(row: Row<K>) {
    return Object.fromEntries(this.columns.map((column, k) => [column, row[k]])) as Fields<K>;
  }
}

export const layout = <const K extends string>(...columns: K[]) => new Layout<K>(columns);

/** The record type of a layout: `RecordOf<typeof PostRow>`. */
export type RecordOf<L> = L extends Layout<infer K> ? Fields<K> : never;

/** The row type of a layout: `RowOf<typeof PostRow>`. */
export type RowOf<L> = L extends Layout<infer K> ? Row<K> : never;
