type Owned = { idx: number; acctid: number };

/**
 * What an editor sends: the fields that differ from the record as it was opened, and whose they are. Those that went out
 * and were never answered are `risked`: the back end may have them, so they go along even if they are as they were.
 */
export const changedFields = <T extends object>(owned: Owned, form: T, opening: Partial<T>, risked?: Set<string>): Partial<T & Owned> => {
  const changed = sendable(form, (name, value) => value !== opening[name as keyof T], risked);
  return Object.keys(changed).length ? ({ ...changed, ...owned } as Partial<T & Owned>) : {};
};

/** The same for a form of texts, whose record may hold numbers, or nothing. */
export const changedTexts = (form: Partial<Record<string, string>>, opening: object, risked?: Set<string>) =>
  sendable(form, (name, text) => text !== String(opening[name as never] ?? ''), risked);

/** From now on, what goes out is risked too. */
const sendable = (form: object, differs: (name: string, value: unknown) => boolean, risked = new Set<string>()) => {
  const changed = Object.entries(form).filter(([name, value]) => differs(name, value) || risked.has(name));
  for (const [name] of changed) risked.add(name);
  return Object.fromEntries(changed);
};
