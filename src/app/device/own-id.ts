import { recall, remember } from './memory';

/** An id that this browser made up for itself, and keeps. */
export const ownId = (key: string) => {
  const id = recall<string>(key) ?? crypto.getRandomValues(new Uint32Array(4)).join('-');
  remember(key, id);
  return id;
};
