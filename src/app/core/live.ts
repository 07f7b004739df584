import type { WritableSignal } from '@angular/core';

/** A record that several pages show. Pages hand over the live record itself, so what one changes, all show. */
export type Live<T> = WritableSignal<T>;

/** What its reader has deleted. Nothing opens it again. */
export const deletedRecords = new WeakSet<object>();
