import { recall, remember, remembered } from '@app/device/memory';
import type { Doc, Fields, Query } from '../hosted';
import { select } from '../query';

const shelf = 'hosted.known ';
/** So many messages of a talk stay on the device. */
const most = 50;

/** What the service has answered last stays on the device, for the time without a network. */
export const known = {
  /** Neither an older page nor a look at the newest one takes the place of all that is known. */
  keep({ collection, newestBy, after, limit }: Query, docs: readonly Doc<unknown>[]) {
    if (!after && limit !== 1) remember(shelf + collection, newestBy ? docs.slice(0, most) : docs);
  },

  find<T>(query: Query) {
    const docs = recall<Doc<T>[]>(shelf + query.collection);
    return Array.isArray(docs) ? select(docs, query) : undefined;
  },

  /** As the service answers it. */
  get(path: string) {
    const slash = path.lastIndexOf('/');
    const found = this.find<Fields>({ collection: path.slice(0, slash) })?.find(({ id }) => id === path.slice(slash + 1));
    return found && { data: found.data };
  },

  forget() {
    for (const key of remembered(shelf)) remember(key, undefined);
  },
};
