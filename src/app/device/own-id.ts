/** An id that this browser made up for itself, and keeps. */
export const ownId = (key: string): string => (localStorage[key] ??= crypto.getRandomValues(new Uint32Array(4)).join('-'));
