import type { Doc, Fields, Query } from './hosted';

/** In merged fields: puts values into a list unless they are there. */
export const added = (...values: (string | number)[]) => ({ $add: values });
/** In merged fields: takes a value out of a list. */
export const removed = (value: string | number) => ({ $remove: value });

/** What a query answers, out of all documents of its collection. */
export const select = <T>(docs: Doc<T>[], { contains, newestBy, after, until, limit }: Query): Doc<T>[] => {
  let found = contains ? docs.filter(({ data }) => listOf(data, contains.field).includes(contains.value)) : docs;
  if (newestBy) {
    const later = newestFirst(newestBy);
    found = found.filter(({ data }) => valueOf(data, newestBy) !== undefined).sort(later);
    if (after) found = found.filter((doc) => later(after, doc) < 0);
    if (until) found = found.filter((doc) => later(doc, until) <= 0);
  }
  return found.slice(0, limit);
};

/** A document's fields after a merge: records merge field by field, lists change by `added` and `removed`. */
export const merge = (old: Fields, changes: Fields): Fields => {
  const given = Object.entries(changes).filter(([, value]) => value !== undefined);
  const changed = given.map(([field, value]) => [field, mergeValue(old[field], value)]);
  return { ...old, ...Object.fromEntries(changed) };
};

const mergeValue = (old: unknown, value: unknown): unknown => {
  if (!isRecord(value)) return value;
  const list = Array.isArray(old) ? old : [];
  if ('$add' in value) return [...new Set([...list, ...(value['$add'] as unknown[])])];
  if ('$remove' in value) return list.filter((each) => each !== value['$remove']);
  return merge(isRecord(old) ? old : {}, value);
};

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const valueOf = (data: unknown, field: string) => (data as Fields)[field] as string | number | undefined;
const listOf = (data: unknown, field: string) => [valueOf(data, field) ?? []].flat();

/** Documents of one value follow each other by id, so that a page can begin after any of them. */
const newestFirst = (field: string) => (a: Doc<unknown>, b: Doc<unknown>) =>
  order(valueOf(b.data, field), valueOf(a.data, field)) || order(b.id, a.id);

const order = (a: string | number = '', b: string | number = '') => (a < b ? -1 : Number(a > b));
