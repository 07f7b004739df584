import type { Begun, Doc, Fields, Saying } from './hosted';
import { added, merge } from './query';

/** The talk, and each message in case it has arrived before: what `said` needs to know. */
export const knownBefore = ({ talk, messages }: Saying) => [talk, ...messages.map(({ id }) => `${talk}/msgs/${id}`)];

/** Where messages stand, after all that is in their talk, and the documents that say so. */
export const said = ({ talk: path, first, messages, uid, seen }: Saying, [talk, ...known]: (Fields | undefined)[], now: number) => {
  const [newest, mark] = ['last_date', uid].map((field) => Number(talk?.[field] ?? 0));
  let place = Math.max(now, newest + 1);
  const docs = messages.map(({ id, data }, k): Doc => ({ id, data: known[k] ?? { ...data, timestamp: place++ } }));
  const places = docs.map(({ data }) => Number(data['timestamp']));
  const writes = docs.filter((_, k) => !known[k]).map(({ id, data }) => ({ path: `${path}/msgs/${id}`, fields: data }));
  if (!writes.length) return { places, writes };

  const { acctid, msg: last_msg, timestamp: last_date } = writes.at(-1)!.fields;
  const { nicknm_pair } = (talk ?? first) as Begun;
  const read = Math.max(Math.abs(mark), seen);
  const fields = merge(talk ?? first, {
    // Both take part from now on, whoever had left.
    users: added(...first.users), uids: added(...first.uids),
    last_nicknm: nicknm_pair[String(acctid)], last_msg, last_date,
    // Whoever hadn't seen what stands before their words finds it as new: their read mark is negative until they see it.
    [uid]: read < newest ? -read || 0 : Math.max(read, Number(last_date)),
  });
  return { places, writes: [...writes, { path, fields }] };
};
