import { beforeEach, describe, expect, it } from 'vitest';
import type { Fields, HostedDocuments } from './hosted';
import { added, removed } from './query';

type Somebody = { uid: string; acctid: number; documents: Pick<HostedDocuments, 'get' | 'fetch' | 'merge' | 'say' | 'delete'> };
/** Ann and Ben talk to each other, Eve doesn't take part. A newcomer has no account yet, and a guest isn't signed in. */
type People = Record<'ann' | 'ben' | 'eve' | 'newcomer' | 'guest', Somebody>;

const hello = ({ acctid }: Somebody) => ({ acctid, nicknm: '', msg: 'Hello', image: '', photo: '' });

const talkOf = (people: People) => {
  const { ann, ben } = people;
  const path = `chats/${ann.uid}-${ben.uid}`;
  const first = {
    users: [ann.acctid, ben.acctid], uids: [ann.uid, ben.uid], nicknm_pair: { [ann.acctid]: 'Ann', [ben.acctid]: 'Ben' },
    image_pair: {}, last_nicknm: 'Ann', last_msg: 'Hello', last_date: 1, [ann.uid]: 60_001,
  };
  return {
    ...people, path, first, message: `${path}/msgs/1`,
    change: (who: Somebody, fields: Fields) => who.documents.merge(path, fields),
    say: (who: Somebody, fields: Fields = {}, id = '2') =>
      who.documents.merge(`${path}/msgs/${id}`, { ...hello(who), timestamp: 1, ...fields }),
    speak: (who: Somebody, fields: Fields = {}, id = '2') =>
      who.documents.say({ talk: path, first, messages: [{ id, data: { ...hello(who), ...fields } }] }, Date.now()),
    find: (who: Somebody, field: string, value: string | number) =>
      who.documents.fetch({ collection: 'chats', contains: { field, value } }),
    leave: (who: Somebody) => who.documents.merge(path, { users: removed(who.acctid), uids: removed(who.uid) }),
  };
};

type Talk = ReturnType<typeof talkOf>;
type Act = [what: string, act: (talk: Talk) => Promise<unknown>];

const allowed: Act[] = [
  ['read by its two people', ({ ann, ben, path }) => Promise.all([ann, ben].map(({ documents }) => documents.get(path)))],
  ['found by who takes part', ({ find, ben }) => find(ben, 'uids', ben.uid)],
  ['read message by message', ({ ben, path }) => ben.documents.fetch({ collection: `${path}/msgs`, newestBy: 'timestamp', limit: 20 })],
  ['answered', ({ say, ben }) => say(ben)],
  ['answered with a photo and its size', ({ say, ben }) => say(ben, { photo: 'a.jpg', width: 900, height: 600 })],
  ['sent to twice when the first answer got lost', ({ say, ann }) => say(ann, {}, '1')],
  ['spoken in, and again when the first answer got lost', ({ speak, ben }) => speak(ben).then(() => speak(ben))],
  ['begun by both at once', ({ change, first, ben }) => change(ben, { ...first, last_nicknm: 'Ben', last_date: 2, [ben.uid]: 5 })],
  ['marked as read by each for themselves', ({ change, ben }) => change(ben, { [ben.uid]: 5 })],
  ['muted by each for themselves', ({ change, ben }) => change(ben, { push_block: added(ben.acctid) })],
  ['left, and joined again by who is written to', async ({ change, leave, ann, ben }) => {
    await leave(ben);
    await change(ann, { users: added(ben.acctid), uids: added(ben.uid) });
  }],
  ['taken away by the last one, who may hear no answer and do so again', async ({ leave, ann, ben, path, message }) => {
    await leave(ben);
    await leave(ann);
    for (const document of [message, message, path, path, message]) await ann.documents.delete(document);
  }],
];

const hour = 3_600_000;

const refused: Act[] = [
  ['read by a stranger', ({ eve, path }) => eve.documents.get(path)],
  ['read by a guest', ({ guest, path }) => guest.documents.get(path)],
  ['read by a stranger, message by message', ({ eve, path }) => eve.documents.fetch({ collection: `${path}/msgs` })],
  ['found by a stranger', ({ find, eve, ben }) => find(eve, 'uids', ben.uid)],
  ['found by its accounts', ({ find, ben }) => find(ben, 'users', ben.acctid)],
  ['found among all', ({ ben }) => ben.documents.fetch({ collection: 'chats' })],
  ['joined by a stranger', ({ change, eve }) => change(eve, { uids: added(eve.uid) })],
  ['opened to a stranger by one of the two', ({ change, ben, eve }) => change(ben, { uids: added(eve.uid) })],
  ['filled with one of the two', ({ change, ann, ben }) => change(ben, { uids: [ann.uid, ben.uid, ben.uid] })],
  ['written to below a message', ({ say, ben }) => say(ben, {}, '1/more/2')],
  ['written to by a stranger', ({ say, eve }) => say(eve)],
  ['spoken in by a stranger, who knows a message', ({ speak, eve }) => speak(eve, {}, '1')],
  ['spoken in under the other’s name', ({ speak, ann, ben }) => speak(ben, { acctid: ann.acctid })],
  ['written to in the other’s name', ({ say, ann, ben }) => say(ben, { acctid: ann.acctid })],
  ['written to from the future', ({ say, ben }) => say(ben, { timestamp: Date.now() + hour })],
  ['written to before all calendars', ({ say, ben }) => say(ben, { timestamp: -1e16 })],
  ['written to at a length that nobody types', ({ say, ben }) => say(ben, { msg: 'a'.repeat(501) })],
  ['written to with a size that is none', ({ say, ben }) => say(ben, { width: '100%' })],
  ['written to as if it were hidden', ({ say, ben }) => say(ben, { hide_opt: 1 })],
  ['changed where the other has written', ({ say, ben }) => say(ben, {}, '1')],
  ['changed where one has written oneself', ({ say, ann }) => say(ann, { msg: 'Bye' }, '1')],
  ['marked as read for the other', ({ change, ann, ben }) => change(ben, { [ann.uid]: 5 })],
  ['marked as read before anything is said', ({ change, ben }) => change(ben, { [ben.uid]: Date.now() + hour })],
  ['marked as less read than before', async ({ change, ben }) => {
    await change(ben, { last_nicknm: 'Ben', last_msg: 'Hello', last_date: 9, [ben.uid]: 5 });
    await change(ben, { [ben.uid]: 4 });
  }],
  ['muted for the other', ({ change, ann, ben }) => change(ben, { push_block: added(ann.acctid) })],
  ['left for the other', ({ change, ann, ben }) => change(ben, { uids: removed(ann.uid) })],
  ['left by the other’s account', ({ change, ann, ben }) => change(ben, { users: removed(ann.acctid) })],
  ['given other names', ({ change, ann, ben }) => change(ben, { nicknm_pair: { [ann.acctid]: 'Nobody' } })],
  ['given a last message of the other', ({ change, ben }) => change(ben, { last_nicknm: 'Ann', last_msg: 'Bye', last_date: 2 })],
  ['given a last message that stands before the other’s', ({ change, ben }) => change(ben, { last_nicknm: 'Ben', last_msg: 'Bye', last_date: 1 })],
  ['given last words of the other', ({ change, ann, ben }) =>
    change(ben, { last_nicknm: 'Ben', last_msg: 'Bye', last_date: 2, said_date: { [ann.acctid]: 2 } })],
  ...[hour, 1e16].map((ahead): Act => [
    `given a last message that stays on top for ${ahead} ms`,
    ({ change, ben }) => change(ben, { last_nicknm: 'Ben', last_msg: 'Bye', last_date: Date.now() + ahead }),
  ]),
  ['taken away while the other takes part', ({ ben, path }) => ben.documents.delete(path)],
  ['emptied while the other takes part', ({ ann, message }) => ann.documents.delete(message)],
];

const outcome = (act: Promise<unknown>) => act.then(() => 'done', ({ code }) => code);
const denied = (tries: Promise<unknown>[]) =>
  Promise.all(tries.map(outcome)).then((outcomes) => expect(outcomes).toEqual(tries.map(() => 'permission-denied')));

/** What every back end lets people do with the talk documents, and what not. */
export const rightsContract = (open: () => Promise<People>) => {
  describe('a talk', () => {
    let talk: Talk;
    beforeEach(async () => {
      talk = talkOf(await open());
      await talk.change(talk.ann, talk.first);
      await talk.say(talk.ann, {}, '1');
    });

    it.each(allowed)('can be %s', async (_, act) => expect(await outcome(act(talk))).toBe('done'));
    it.each(refused)("can't be %s", (_, act) => denied([act(talk)]));
  });

  it('begins a talk only with somebody else, in one’s own name, and with an account', async () => {
    const people = await open();
    const { ann, ben, eve, newcomer, path, first, change, say, speak } = talkOf(people);
    const withNewcomer = talkOf({ ...people, ann: newcomer });
    await ben.documents.merge(`users/${ben.uid}`, { uid: ben.uid, acctid: ben.acctid });
    await denied([
      change(eve, first),
      change(ann, { ...first, last_nicknm: 'Ben' }),
      change(ann, { ...first, uids: [ann.uid, eve.uid] }),
      change(ann, { ...first, users: [ben.acctid, eve.acctid] }),
      // Whoever reads it would take Ann for Eve, and report her.
      change(ann, { ...first, users: [ann.acctid, eve.acctid], nicknm_pair: { [ann.acctid]: 'Ann', [eve.acctid]: 'Eve' } }),
      change(ann, { ...first, nicknm_pair: { [ann.acctid]: 'Ann', [ben.acctid]: 'a'.repeat(501) } }),
      change(ann, { ...first, image_pair: { [ann.acctid]: 5 } }),
      change(ann, { ...first, last_date: Date.now() + hour }),
      change(ann, { ...first, [ben.uid]: 5 }),
      ann.documents.merge(`${path}-${eve.uid}`, first),
      withNewcomer.change(newcomer, withNewcomer.first),
      say(ann),
    ]);
    expect(await outcome(speak(ann))).toBe('done');
  });

  it('keeps a person’s record for themselves', async () => {
    const { ann, ben } = await open();
    const record = `users/${ann.uid}`;
    expect(await outcome(ann.documents.merge(record, { uid: ann.uid, name: 'Ann', email: '', social: 'usr', last_changed: 1 }))).toBe('done');
    expect(await outcome(ann.documents.merge(record, { acctid: ann.acctid }))).toBe('done');
    await denied([
      ann.documents.merge(record, { admin: true }),
      ann.documents.merge(record, { acctid: ben.acctid }),
      ben.documents.get(record),
      ben.documents.merge(record, { name: 'Nobody' }),
      ben.documents.fetch({ collection: 'users' }),
    ]);
  });
};
