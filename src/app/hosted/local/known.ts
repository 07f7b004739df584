import { recall, remember, remembered } from '@app/device/memory';
import type { Doc, Query } from '../hosted';
import { select } from '../query';

const shelf = 'hosted.known ';
/** So many documents of a collection stay on the device. */
const most = 50;

/** What the service has answered last stays on the device, for the time without a network. */
export const known = {
  keep({ collection, after }: Query, docs: readonly Doc<unknown>[]) {
    if (!after) remember(shelf + collection, docs.slice(0, most));
  },

  find<T>(query: Query) {
    const docs = recall<Doc<T>[]>(shelf + query.collection);
    return Array.isArray(docs) ? select(docs, query) : undefined;
  },

  forget() {
    for (const key of remembered(shelf)) remember(key, undefined);
  },
};
