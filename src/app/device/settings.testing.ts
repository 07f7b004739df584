/** A phone's settings for tests: they last as long as their `disk`. */
export const settingsOn = (disk = new Map<string, string>()) => {
  const peek = (key: string) => JSON.parse(disk.get(key) ?? 'null');
  const under = (beginning: string) => [...disk.keys()].filter((key) => key.startsWith(beginning)).map((key) => [key, peek(key)] as const);
  const keep = (key: string, value: unknown) => void (value === undefined ? disk.delete(key) : disk.set(key, JSON.stringify(value)));
  return {
    peek,
    under,
    keep,
    get: async (key: string) => peek(key),
    look: async (beginning: string) => under(beginning),
    set: async (key: string, value: unknown) => (keep(key, value), true),
    remove: async (key: string) => void disk.delete(key),
  };
};
