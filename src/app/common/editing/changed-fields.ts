type Owned = { idx: number; acctid: number };

/** What an editor sends: the fields that differ from the record as it was opened, and whose they are. */
export const changedFields = <T extends object>(owned: Owned, form: T, opening: Partial<T>): Partial<T & Owned> => {
  const changed = Object.entries(form).filter(([name, value]) => value !== opening[name as keyof T]);
  return changed.length ? ({ ...Object.fromEntries(changed), ...owned } as Partial<T & Owned>) : {};
};

/** The same for a form of texts, whose record may hold numbers, or nothing. */
export const changedTexts = (form: Partial<Record<string, string>>, opening: object) =>
  Object.fromEntries(Object.entries(form).filter(([name, text]) => text !== String(opening[name as never] ?? '')));
