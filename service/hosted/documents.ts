import type { Doc, Fields, Query } from '@app/hosted/hosted';
import { merge, select } from '@app/hosted/query';
import type { Db } from '../base/database';

/** Documents by path: "chats/a-b" lies in the collection "chats", "chats/a-b/msgs/1" in "chats/a-b/msgs". */
export class Documents {
  private readonly followers = new Set<(collection: string) => void>();

  constructor(private readonly db: Db) {}

  get<T = Fields>(path: string): T | undefined {
    const found = this.db.get<{ data: string }>`select data from document where path = ${path}`;
    return found && JSON.parse(found.data);
  }

  list<T = Fields>(query: Query): Doc<T>[] {
    const stored = this.db.all<{ path: string; data: string }>`
      select path, data from document where collection = ${query.collection}`;
    return select(stored.map(({ path, data }) => ({ id: split(path).id, data: JSON.parse(data) as T })), query);
  }

  merge(path: string, fields: Fields) {
    const { collection } = split(path);
    const data = JSON.stringify(merge(this.get(path) ?? {}, fields));
    this.db.run`
      insert into document (path, collection, data) values (${path}, ${collection}, ${data})
      on conflict (path) do update set data = excluded.data`;
    this.changed(collection);
  }

  delete(path: string) {
    this.db.run`delete from document where path = ${path}`;
    this.changed(split(path).collection);
  }

  /** Tells of every change in any collection until it is stopped. */
  follow(follower: (collection: string) => void) {
    const tell = this.db.onceKept(follower);
    this.followers.add(tell);
    return () => this.followers.delete(tell);
  }

  private changed(collection: string) {
    for (const tell of this.followers) tell(collection);
  }
}

const split = (path: string) => {
  const slash = path.lastIndexOf('/');
  return { collection: path.slice(0, slash), id: path.slice(slash + 1) };
};
