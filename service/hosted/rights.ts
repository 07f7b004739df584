import type { Message, Talk } from '@app/core/talk/talk';
import type { Fields, Query } from '@app/hosted/hosted';

/** Someone who is signed in; `acctid` is 0 for whoever has no account yet. */
export type Me = { uid: string; acctid: number };

type Change = { before?: Fields; after?: Fields };
/** The account of somebody who signs in, or 0. */
type AccountOf = (uid: string) => number;

/*
 * Who may do what with the talk documents: the two whom a talk's id names, each with what is theirs.
 * `firebase/firestore.rules` says the same to the hosted project, and one table of cases tests both.
 */

export const mayRead = ({ uid }: Me, path: string) => {
  const [collection, id] = path.split('/');
  return collection === 'users' ? id === uid : collection === 'chats' && isOneOf(uid, id);
};

/** Of all talks, people may ask only for their own. */
export const mayList = (me: Me, { collection, contains }: Query) => {
  if (collection === 'chats') return contains?.field === 'uids' && contains.value === me.uid;
  return /^chats\/[^/]+\/msgs$/.test(collection) && mayRead(me, collection);
};

export const mayWrite = (me: Me, path: string, change: Change, accountOf: AccountOf, talk?: Talk) => {
  const [collection, id, messages] = path.split('/');
  if (!mayRead(me, path) || !document.test(path)) return false;
  if (collection === 'users') return mayChangePerson(me, change);
  return messages ? mayChangeMessage(me, change, talk) : mayChangeTalk(me, id, change, accountOf);
};

/** Whatever has another name is nobody's. */
const document = /^(users\/[^/]+|chats\/[^/]+(\/msgs\/[^/]{1,100})?)$/;

const ofPerson = ['uid', 'name', 'email', 'social', 'last_changed', 'acctid', 'time'];
const ofMessage = ['acctid', 'nicknm', 'msg', 'image', 'photo', 'width', 'height', 'timestamp'];
const members = ['users', 'uids'];
const last = ['last_nicknm', 'last_msg', 'last_date', 'said_date'];

/** A phone's clock is right to a few minutes. */
const minutes = 5 * 60_000;

const mayChangePerson = ({ uid, acctid }: Me, { before, after }: Change) =>
  !after || (after['uid'] === uid && isWithin(keys(after), ofPerson) && [undefined, before?.['acctid'], acctid].includes(after['acctid']));

const mayChangeMessage = ({ acctid }: Me, { before, after }: Change, talk?: Talk) => {
  if (!after) return !before || !talk?.users?.length;
  // Whoever didn't hear the answer to a write sends it again.
  if (before) return isSame(before, after);
  const { nicknm, msg, image, photo, width = 1, height = 1, timestamp } = after as Message;
  // What is said before a talk has begun stands in nobody's list.
  return !!talk && acctid > 0 && after['acctid'] === acctid && isWithin(keys(after), ofMessage)
    && [nicknm, msg, image, photo].every(isShort) && [width, height].every(Number.isInteger) && isTime(timestamp);
};

const mayChangeTalk = (me: Me, pair: string, { before, after }: { before?: Talk; after?: Talk }, accountOf: AccountOf) => {
  if (!after) return !before?.users?.length;
  return before ? mayUpdate(me, pair, before, after) : mayBegin(me, pair, after, accountOf);
};

const mayBegin = (me: Me, pair: string, talk: Talk, accountOf: AccountOf) => {
  const { users = [], uids = [], nicknm_pair = {}, image_pair = {} } = talk;
  return me.acctid > 0
    && isWithin(keys(talk), [...members, 'nicknm_pair', 'image_pair', ...last, me.uid]) && isTime(talk[me.uid] ?? 0)
    && isSame([...uids].sort(), pair.split('-').sort()) && users.length === 2 && users.includes(me.acctid)
    && isWithin(uids.map(accountOf).filter(Boolean), users)
    && [...Object.values(nicknm_pair), ...Object.values(image_pair)].every(isShort)
    && isSame(keys(nicknm_pair).sort(), users.map(String).sort()) && isWithin(keys(image_pair), keys(nicknm_pair))
    && isLast(me, talk);
};

const mayUpdate = (me: Me, pair: string, before: Talk, after: Talk) => {
  const changed = keys(after).filter((field) => !isSame(before[field], after[field]));
  const [uids, users, mutes] = (['uids', 'users', 'push_block'] as const).map((list) => {
    const [old = [], now = []] = [before[list], after[list]] as unknown[][];
    return { isFew: now.length <= 2, gained: now.filter((one) => !old.includes(one)), lost: old.filter((one) => !now.includes(one)) };
  });
  return isWithin(changed, [...members, ...last, 'push_block', me.uid]) && [uids, users, mutes].every(({ isFew }) => isFew)
    && (!changed.includes(me.uid) || isReadOn(me, before, after))
    // Only I leave, or turn my own push messages off; either of us brings the other back.
    && isWithin(uids.lost, [me.uid]) && isWithin(uids.gained, pair.split('-'))
    && isWithin(users.lost, [me.acctid]) && isWithin(users.gained.map(String), keys(before.nicknm_pair ?? {}))
    && isWithin([...mutes.gained, ...mutes.lost], [me.acctid])
    // When both write the first message at once, the second one finds the talk made.
    && (!changed.some((field) => last.includes(field)) || isLast(me, after, before));
};

/** What somebody has seen stays seen. */
const isReadOn = ({ uid }: Me, before: Talk, { last_date = 0, [uid]: mark }: Talk) =>
  isTime(mark) && (Number(mark) >= last_date || Number(mark) > Number(before[uid] ?? 0));

/** Nobody speaks before what has been said already. */
const isLast = ({ acctid }: Me, talk: Talk, before: Talk = {}) => {
  const { nicknm_pair, last_nicknm, last_msg, last_date = -1, said_date = {} } = talk;
  return last_nicknm === nicknm_pair?.[acctid] && isShort(last_msg) && isTime(last_date) && last_date > (before.last_date ?? -1)
    && isSame(said_date, { ...before.said_date, ...(acctid in said_date && { [acctid]: last_date }) });
};

const isOneOf = (uid: string, pair = '') => pair.split('-').length === 2 && pair.split('-').includes(uid);
/** Newest is what has the highest time, so nobody may stand in the future. What no calendar has can't be shown. */
const isTime = (time: unknown) => Number.isInteger(time) && Number(time) >= 0 && Number(time) < Date.now() + minutes;
const isShort = (text: unknown) => typeof text === 'string' && text.length <= 500;
const isWithin = (some: unknown[], all: unknown[]) => some.every((one) => all.includes(one));
const isSame = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);
const keys = Object.keys;
