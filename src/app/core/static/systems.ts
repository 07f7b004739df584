/** What a phone runs, as the back end numbers it. */
export const systems = { android: 1, ios: 2, other: 3 } as const;
