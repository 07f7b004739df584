/** Keeps what was made for each set of names: formats are slow to build and asked for on every row of a list. */
export function kept<T>(make: (...names: string[]) => T) {
  const made = new Map<string, T>();
  return (...names: string[]) => {
    const key = names.join('/');
    const known = made.get(key) ?? make(...names);
    made.set(key, known);
    return known;
  };
}
