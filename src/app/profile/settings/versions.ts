/** "1.10.0" as a number that can be compared: each part after the first has two digits. */
const rank = (version: string) => {
  const [major, ...rest] = version.split('.');
  return Number([major, ...[0, 1].map((k) => (Number(rest[k]) > 9 ? rest[k] : `0${rest[k]}`))].join(''));
};

/** Whether the store has a newer version than the phone. */
export const isNewer = (latest: string, installed: string) => rank(latest) > rank(installed);
