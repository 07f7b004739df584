/**
 * Entries of the ledger have no number, and two may be equal, so each is known by its place, counted from the newest one of
 * the first page. Those that came since have pushed the others down, and the next page begins with some that are there
 * already: they keep their places.
 */
export const placed = <T extends object>(load: (offset: number) => Promise<readonly T[]>) => {
  const known = new Map<number, string>();
  let pushed = 0;

  /** How many have come since the first page did. They stand above an entry that is known. */
  const newOnes = async (entry: number, from = 0): Promise<number> => {
    const top = (await load(from)).map(asText);
    const shift = top.findIndex((_, k) => top.slice(k).every((text, place) => text === known.get(place)));
    if (shift >= 0) return from + shift;
    const next = from + top.length;
    return top.length && next <= entry ? newOnes(entry, next) : pushed;
  };

  return async (offset: number) => {
    if (!offset) {
      known.clear();
      pushed = 0;
    }
    const page = await load(offset);
    const texts = [...known.values()];
    const moved = page.map(asText).findIndex((text, k) => texts.includes(text) && known.get(offset - pushed + k) !== text);
    if (moved >= 0) pushed = await newOnes(offset + moved);
    return page.map((entry, k) => {
      const place = offset - pushed + k;
      known.set(place, asText(entry));
      return { ...entry, place };
    });
  };
};

const asText = (entry: object) => JSON.stringify(entry);
