import type { Doc, Fields, Saying } from './hosted';
import { added } from './query';

type Begun = Fields & { users: number[]; uids: string[]; nicknm_pair: Record<string, string> };

/** The talk, and each message in case it has arrived before: what `said` needs to know. */
export const knownBefore = ({ talk, messages }: Saying) => [talk, ...messages.map(({ id }) => `${talk}/msgs/${id}`)];

/**
 * Where messages stand, and what is written for it. They come after all that stands in their talk. What their writer hadn't seen
 * of that stays new: their read mark is 0 then.
 */
export const said = ({ talk: path, first, messages, uid, seen }: Saying, [talk, ...known]: (Fields | undefined)[], now: number) => {
  const [newest, read] = ['last_date', uid].map((field) => Number(talk?.[field] ?? 0));
  let place = Math.max(now, newest + 1);
  const arrived: Doc[] = [];
  const places = messages.map(({ id, data }, k) => {
    if (known[k]) return Number(known[k]['timestamp']);
    arrived.push({ id, data: { ...data, timestamp: place } });
    return place++;
  });
  const last = arrived.at(-1)?.data;
  if (!last) return { places, writes: [] };

  const { users, uids } = first as Begun;
  const last_nicknm = ((talk ?? first) as Begun).nicknm_pair[String(last['acctid'])];
  const hasSeenAll = Math.max(read, seen) >= newest || (talk?.['last_nicknm'] === last_nicknm && read > 0);
  const news = { last_nicknm, last_msg: last['msg'], last_date: last['timestamp'], [uid]: hasSeenAll ? last['timestamp'] : 0 };
  // Both take part from now on, whoever had left.
  const fields = { ...(talk ? { users: added(...users), uids: added(...uids) } : first), ...news };
  return { places, writes: [...arrived.map(({ id, data }) => ({ path: `${path}/msgs/${id}`, fields: data })), { path, fields }] };
};
