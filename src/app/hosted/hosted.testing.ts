import { defer, map, type Observable, startWith, Subject } from 'rxjs';
import { describe, expect, it } from 'vitest';
import type { Doc, Fields, HostedDocuments, Query, Saying } from './hosted';
import { added, merge, removed, select } from './query';
import { said } from './saying';

/** The phone of somebody who talks to others. */
type TalkingPhone = { documents: HostedDocuments; uid: string; acctid: number };

/**
 * What every adapter's documents do, with the talks of one person, who does nothing that the back end would refuse. Writes
 * aren't awaited: a read sees them at once.
 */
export const documentsContract = (open: () => Promise<TalkingPhone>) => {
  it('merges records field by field and changes lists value by value', async () => {
    const { documents, uid, acctid, begin, talk } = await talking(open);
    begin('ben');
    const write = (fields: Fields) => void documents.merge(talk('ben'), fields);
    write({ users: removed(acctid), push_block: removed(acctid), [uid]: 5 });
    write({ users: added(8, acctid), push_block: added(acctid), nicknm_pair: { [acctid]: 'Ann' }, last_msg: undefined });
    expect(await documents.get(talk('ben'))).toEqual({
      ...first(uid, acctid, 'ben'), users: [8, acctid], push_block: [acctid], [uid]: 5,
    });
  });

  it('finds documents by a value of a list', async () => {
    const { documents, uid, begin, talk, peers, mine } = await talking(open);
    for (const peer of ['ben', 'cho', 'dan']) begin(peer);
    void documents.merge(talk('cho'), { uids: removed(uid) });
    expect(peers(await documents.list(mine))).toBe('ben dan');
  });

  it('reads the newest first, page by page, and everything down to one of them', async () => {
    const { documents, begin, say, messages, ids } = await talking(open);
    begin('ben');
    for (const [id, time] of [['a', 1], ['b', 3], ['c', 2], ['d', 2], ['e', 2]] as const) void say(id, time);
    const page = (after?: Doc<unknown>) => documents.list({ ...messages, limit: 2, after });
    const newest = await page();
    const older = await page(newest[1]);
    expect([newest, older, await page(older[1])].map(ids)).toEqual(['b e', 'd c', 'a']);
    expect(ids(await documents.list({ ...messages, until: older[0] }))).toBe('b e d');
  });

  it('follows a query through changes', async () => {
    const { documents, uid, begin, talk, peers, mine } = await talking(open);
    begin('ben');
    const seen: string[] = [];
    const watching = documents.watch(mine).subscribe((docs) => seen.push(peers(docs)));
    const sees = (last: string) => expect.poll(() => seen.at(-1)).toBe(last);
    await sees('ben');
    begin('cho');
    await sees('ben cho');
    void documents.merge(talk('ben'), { uids: removed(uid) });
    await sees('cho');
    watching.unsubscribe();
    begin('dan');
    await documents.list(mine);
    expect(seen.at(-1)).toBe('cho');
  });

  it('deletes', async () => {
    const { documents, uid } = await talking(open);
    void documents.merge(`users/${uid}`, { uid, name: 'Ann' });
    expect(await documents.get(`users/${uid}`)).toEqual({ uid, name: 'Ann' });
    void documents.delete(`users/${uid}`);
    // Without a network nobody knows whether there is one.
    expect(await documents.get(`users/${uid}`).catch(() => undefined)).toBeUndefined();
  });
};

type TravellingPhone = TalkingPhone & {
  network: (works: boolean) => unknown;
  /** Closes the app, and opens it again where there is a network. */
  restart: () => Promise<HostedDocuments>;
};

/** The same phone where there is no network now and then. */
export const networkContract = (open: () => Promise<TravellingPhone>) =>
  describe('without a network', () => {
    it('shows what is written as waiting, and sends it once, in its order, when the network is back', async () => {
      const phone = await open();
      const { documents, begin, say, messages, ids } = await talking(async () => phone);
      begin('ben');
      await say('a', 1);
      const seen: string[] = [];
      const watching = documents
        .watch(messages)
        .subscribe((docs) => seen.push(docs.map(({ id, waiting }) => id + (waiting ? '…' : '')).join(' ')));
      const sees = (last: string) => expect.poll(() => seen.at(-1), { timeout: 10_000 }).toBe(last);
      await sees('a');

      await phone.network(false);
      const arrived = Promise.all([say('b', 2), say('c', 3)]);
      await sees('c… b… a');
      await expect(documents.fetch(messages)).rejects.toThrow();
      expect(ids(await documents.list(messages))).toBe('c b a');

      await phone.network(true);
      await arrived;
      await sees('c b a');
      expect(ids(await documents.fetch(messages))).toBe('c b a');
      expect(seen.slice(seen.indexOf('c… b… a')).filter((row) => row.replaceAll('…', '') !== 'c b a')).toEqual([]);
      watching.unsubscribe();
    });

    it('says something once, however often it is sent, after all that stands there, and never in the future', async () => {
      const { documents, uid, acctid, talk, messages, ids } = await talking(open);
      const say = (names: string, now = Date.now()) => {
        const said = names.split(' ').map((id) => ({ id, data: { acctid, nicknm: 'Ann', msg: id, image: '', photo: '' } }));
        return documents.say({ talk: talk('ben'), first: first(uid, acctid, 'ben'), messages: said }, now);
      };
      const [begun] = await say('e', Date.now() + 3_600_000);
      expect(begun).toBeLessThanOrEqual(Date.now());
      const newest = begun + 60_000;
      await documents.merge(talk('ben'), { last_nicknm: 'Ann', last_date: newest, said_date: { [acctid]: newest } });
      expect(await say('e d c')).toEqual([begun, newest + 1, newest + 2]);
      const both = await Promise.all([say('b'), say('a')]);
      expect(both.flat().sort()).toEqual([newest + 3, newest + 4]);
      expect(ids(await documents.fetch(messages)).slice(-5)).toBe('c d e');
      expect(await documents.get(talk('ben'))).toMatchObject({ last_date: newest + 4, said_date: { [acctid]: newest + 4 }, [uid]: begun });
    });

    it('sends what was written also when the app was closed meanwhile', async () => {
      const phone = await open();
      const { begin, say, messages, ids } = await talking(async () => phone);
      begin('ben');
      await say('a', 1);
      await phone.network(false);
      say('b', 2).catch(() => undefined);
      const documents = await phone.restart();
      await expect.poll(async () => (await documents.fetch(messages)).map(({ waiting }) => !!waiting)).toEqual([false, false]);
      expect(ids(await documents.fetch(messages))).toBe('b a');
    });
  });

const talking = async (open: () => Promise<TalkingPhone>) => {
  const { documents, uid, acctid } = await open();
  const talk = (peer: string) => `chats/${uid}-${peer}`;
  const begin = (peer: string) => void documents.merge(talk(peer), first(uid, acctid, peer));
  const say = (id: string, timestamp: number) =>
    documents.merge(`${talk('ben')}/msgs/${id}`, { acctid, nicknm: 'Ann', msg: id, image: '', photo: '', timestamp });
  const mine: Query = { collection: 'chats', contains: { field: 'uids', value: uid } };
  const messages: Query = { collection: `${talk('ben')}/msgs`, newestBy: 'timestamp' };
  const ids = (docs: Doc<unknown>[]) => docs.map(({ id }) => id).join(' ');
  const peers = (docs: Doc<unknown>[]) => ids(docs).replaceAll(`${uid}-`, '').split(' ').sort().join(' ');
  return { documents, uid, acctid, begin, talk, say, mine, messages, ids, peers };
};

/** A talk as its first message makes it. */
const first = (uid: string, acctid: number, peer: string) => ({
  users: [acctid, 8], uids: [uid, peer], nicknm_pair: { [acctid]: 'Ann', 8: peer }, image_pair: { [acctid]: 'ann.jpg' },
  last_nicknm: 'Ann', last_msg: 'Hello', last_date: 1,
});

/** Documents in memory, for the tests of whatever stands on them. */
export class MemoryDocuments implements HostedDocuments {
  private readonly all = new Map<string, Fields>();
  private readonly changed = new Subject<void>();

  get = async <T>(path: string) => this.all.get(path) as T | undefined;
  list = async <T>(query: Query) => this.find<T>(query);
  fetch = async <T>(query: Query) => this.find<T>(query);
  watch = <T>(query: Query): Observable<Doc<T>[]> =>
    defer(() => this.changed.pipe(startWith(undefined), map(() => this.find<T>(query))));

  async merge(path: string, fields: Fields) {
    this.all.set(path, merge(this.all.get(path) ?? {}, fields));
    this.changed.next();
  }

  async say(saying: Saying, now: number) {
    const { places, writes } = said(saying, now, (path) => this.all.get(path));
    for (const { path, fields } of writes) void this.merge(path, fields);
    return places;
  }

  async delete(path: string) {
    this.all.delete(path);
    this.changed.next();
  }

  async forget() {
    this.all.clear();
  }

  private find<T>(query: Query) {
    const within = [...this.all].filter(([path]) => path.slice(0, path.lastIndexOf('/')) === query.collection);
    return select(within.map(([path, data]) => ({ id: path.split('/').at(-1)!, data: data as T })), query);
  }
}
