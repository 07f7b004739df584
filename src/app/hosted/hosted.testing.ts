import { defer, map, type Observable, startWith, Subject } from 'rxjs';
import { expect, it } from 'vitest';
import type { Doc, Fields, HostedDocuments, Query } from './hosted';
import { added, merge, removed, select } from './query';

/** What every adapter's documents do, with the talks of one person. Writes aren't awaited: a read sees them at once. */
export const documentsContract = (open: () => Promise<{ documents: HostedDocuments; uid: string }>) => {
  const talksOf = async () => {
    const { documents, uid } = await open();
    const write = (peer: string, fields: Fields) =>
      void documents.merge(`chats/${uid}-${peer}`, { uids: added(uid), ...fields });
    const query: Query = { collection: 'chats', contains: { field: 'uids', value: uid }, newestBy: 'last_date' };
    const peers = (docs: Doc<unknown>[]) => docs.map(({ id }) => id.replace(`${uid}-`, '')).join(' ');
    return { documents, uid, write, query, peers };
  };

  it('merges records field by field and changes lists value by value', async () => {
    const { documents, uid, write } = await talksOf();
    write('ben', { last_date: 1, nicknm_pair: { 7: 'Ann' }, users: [7, 8], image: undefined });
    write('ben', { nicknm_pair: { 8: 'Ben' }, users: removed(7), push_block: removed(7), KAKAO1: 5 });
    write('ben', { users: added(8), push_block: added(8) });
    expect(await documents.get(`chats/${uid}-ben`)).toEqual({
      uids: [uid], last_date: 1, nicknm_pair: { 7: 'Ann', 8: 'Ben' }, users: [8], push_block: [8], KAKAO1: 5,
    });
  });

  it('finds documents by a value of a list, the newest first, page by page', async () => {
    const { documents, uid, write, query, peers } = await talksOf();
    for (const [peer, last_date] of [['a', 1], ['b', 3], ['c', 2], ['d', 2], ['e', 2]] as const) write(peer, { last_date });
    write('left', { last_date: 9 });
    write('left', { uids: removed(uid) });
    const first = await documents.list({ ...query, limit: 2 });
    const second = await documents.list({ ...query, limit: 2, after: first[1] });
    const third = await documents.list({ ...query, limit: 2, after: second[1] });
    expect([first, second, third].map(peers)).toEqual(['b e', 'd c', 'a']);
  });

  it('follows a query through changes and deletions', async () => {
    const { documents, uid, write, query, peers } = await talksOf();
    write('a', { last_date: 1 });
    const seen: string[] = [];
    const watching = documents.watch(query).subscribe((docs) => seen.push(peers(docs)));
    const sees = (last: string) => expect.poll(() => seen.at(-1)).toBe(last);
    await sees('a');
    write('b', { last_date: 2 });
    await sees('b a');
    void documents.delete(`chats/${uid}-b`);
    await sees('a');
    watching.unsubscribe();
    write('c', { last_date: 3 });
    await documents.list(query);
    expect(seen.at(-1)).toBe('a');
  });
};

/** Documents in memory, for the tests of whatever stands on them. */
export class MemoryDocuments implements HostedDocuments {
  private readonly all = new Map<string, Fields>();
  private readonly changed = new Subject<void>();

  get = async <T>(path: string) => this.all.get(path) as T | undefined;
  list = async <T>(query: Query) => this.find<T>(query);
  watch = <T>(query: Query): Observable<Doc<T>[]> =>
    defer(() => this.changed.pipe(startWith(undefined), map(() => this.find<T>(query))));

  async merge(path: string, fields: Fields) {
    this.all.set(path, merge(this.all.get(path) ?? {}, fields));
    this.changed.next();
  }

  async delete(path: string) {
    this.all.delete(path);
    this.changed.next();
  }

  private find<T>(query: Query) {
    const within = [...this.all].filter(([path]) => path.slice(0, path.lastIndexOf('/')) === query.collection);
    return select(within.map(([path, data]) => ({ id: path.split('/').at(-1)!, data: data as T })), query);
  }
}
