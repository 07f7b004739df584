/**
 * Entries of the ledger have no number, and two may be equal, so each is known by its place, counted from the newest one of
 * the first page. Those that came since have pushed the others down, and the next page begins with some that are there
 * already: they keep their places.
 */
export const placed = <T extends object>(load: (offset: number) => Promise<readonly T[]>) => {
  const known = new Map<number, string>();
  let pushed = 0;

  /** How many have come since the first page did. */
  const newOnes = async (from = 0): Promise<number> => {
    const top = (await load(from)).map(asText);
    const shift = top.findIndex((_, k) => top.slice(k).every((text, place) => text === known.get(place)));
    return shift < 0 && top.length ? newOnes(from + top.length) : from + Math.max(0, shift);
  };

  return async (offset: number) => {
    if (!offset) {
      known.clear();
      pushed = 0;
    }
    const page = await load(offset);
    if (offset && page.length && [...known.values()].includes(asText(page[0]))) pushed = await newOnes();
    return page.map((entry, k) => {
      const place = offset - pushed + k;
      known.set(place, asText(entry));
      return { ...entry, place };
    });
  };
};

const asText = (entry: object) => JSON.stringify(entry);
