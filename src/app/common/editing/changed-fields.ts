type Owned = { idx: number; acctid: number };

/** What an editor sends: the fields that differ from the record as it was opened, and whose they are. */
export const changedFields = <T extends Owned>(form: T, opening: Partial<T>): Partial<T> => {
  const changed = Object.entries(form).filter(([name, value]) => value !== opening[name as keyof T]);
  const { idx, acctid } = form;
  return changed.length ? ({ ...Object.fromEntries(changed), idx, acctid } as Partial<T>) : {};
};
