import type { Begun, Fields, Saying } from './hosted';
import { added, merge } from './query';

type Written = { path: string; fields: Fields };

/** Where messages stand, after all that is in their talk, and what is written for it. `find` answers what stands at a path now. */
export const said = ({ talk: path, first, messages }: Saying, now: number, find: (path: string) => Fields | undefined) => {
  const talk = find(path);
  const known = messages.map(({ id }) => find(`${path}/msgs/${id}`));
  let place = Math.max(now, Number(talk?.['last_date'] ?? 0) + 1);
  const places = known.map((message) => Number(message?.['timestamp'] ?? place++));
  const all = messages.map(({ id, data }, k): Written => ({ path: `${path}/msgs/${id}`, fields: { ...data, timestamp: places[k] } }));
  const news = all.filter((_, k) => !known[k]);
  return { places, writes: [...news, ...news.slice(-1).map(({ fields }): Written => ({ path, fields: saidLast(fields, first, talk) }))] };
};

/** What the newest message changes in its talk. */
const saidLast = ({ acctid, msg: last_msg, timestamp: last_date }: Fields, first: Begun, talk?: Fields) => {
  const writer = String(acctid);
  // Both take part from now on, whoever had left.
  const both = { users: added(...first.users), uids: added(...first.uids) };
  const { users, uids, nicknm_pair } = merge(talk ?? first, both) as Begun;
  const news = { users, uids, last_nicknm: nicknm_pair[writer], last_msg, last_date, said_date: { [writer]: last_date } };
  return talk ? news : { ...first, ...news, [first.uids[0]]: last_date };
};
