/** A text as it was sent, no longer than it may be. */
export const textOf = (value: unknown, longest = 200) => String(value ?? '').trim().slice(0, longest);

/** Several names, tags or options in one text, without what is blank. */
export const several = (texts: unknown) =>
  String(texts ?? '')
    .split(',')
    .map((text) => text.trim())
    .filter(Boolean)
    .join(',');

type Columns = Record<string, (value: unknown) => string | number>;

/** The columns of a form that were sent, empty ones too, as they are stored; the others stay as they are. */
export const written = <C extends Columns>(columns: C, form: Record<string, unknown>) =>
  Object.fromEntries(
    Object.entries(columns)
      .filter(([column]) => form[column] !== undefined)
      .map(([column, stored]) => [column, stored(form[column])]),
  ) as { [K in keyof C]?: ReturnType<C[K]> };
