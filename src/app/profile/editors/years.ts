const firstYear = 1900;
const thisYear = new Date().getFullYear();

/** The years that someone can be born, or a company be founded in; the latest comes first. */
export const years = Array.from({ length: thisYear - firstYear + 1 }, (_, k) => String(thisYear - k)).map((year) => ({
  name: year,
  value: year,
}));
