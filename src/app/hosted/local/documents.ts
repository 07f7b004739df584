import { answered, askService, HostedError } from '../local-service';
import { filter, map, merge as together, type Observable, scan, share, switchMap, takeUntil, tap, timer } from 'rxjs';
import type { Doc, Fields, HostedDocuments, Query, Saying } from '../hosted';
import { merge, select } from '../query';
import { session } from '../signed-in';
import { known } from './known';
import { live } from './live';
import { Outbox, type Write } from './outbox';

/** After this time without an answer, what this device knows is shown. */
const patience = 300;

/** The talk documents of the local service. */
export class LocalDocuments implements HostedDocuments {
  private readonly outbox = new Outbox();

  async get<T>(path: string) {
    const mine = this.outbox.unsent.value.filter((write) => write.path === path);
    const { data } = await this.ask<{ data?: Fields }>('get', { path }).catch(without(known.get(path)));
    return mine.reduce(written, data) as T | undefined;
  }

  list<T>(query: Query) {
    const docs = known.find<T>(query);
    return this.fetch<T>(query).catch(without(docs && this.withMine(docs, query, this.outbox.unsent.value)));
  }

  async fetch<T>(query: Query) {
    const mine = this.outbox.unsent.value;
    const { docs } = await this.ask<{ docs: Doc<T>[] }>('list', query);
    known.keep(query, docs);
    return this.withMine(docs, query, mine);
  }

  watch<T>(query: Query): Observable<Doc<T>[]> {
    const answers = live({ watch: query }).pipe(
      map(({ docs, code }) => {
        if (code) throw new HostedError(code);
        return docs as Doc<T>[];
      }),
      tap((docs) => known.keep(query, docs)),
      share(),
    );
    const before = timer(patience).pipe(takeUntil(answers), map(() => known.find<T>(query)), filter((docs) => !!docs));
    return together(before, answers).pipe(
      switchMap((docs) => {
        // What has gone out since this answer isn't in it.
        const mine = this.outbox.unsent.pipe(scan((all: Write[], unsent) => [...new Set([...all, ...unsent])], []));
        return mine.pipe(map((writes) => this.withMine(docs, query, writes.filter((write) => !this.outbox.isRefused(write)))));
      }),
    );
  }

  merge = (path: string, fields: Fields) => this.outbox.add({ path, fields });
  delete = (path: string) => this.outbox.add({ path });

  /** The service's clock counts. */
  say = async (saying: Saying) => answered((await this.ask<{ places?: number[] }>('say', saying)).places);

  async forget() {
    known.forget();
    this.outbox.empty();
  }

  private ask = <T>(action: string, data: object) => askService<T>(`hosted/documents/${action}`, data, session());

  /** What the service has found, as it will be once it knows what was written here. */
  private withMine<T>(docs: Doc<T>[], query: Query, writes: readonly Write[]): Doc<T>[] {
    const all = new Map(docs.map((doc) => [doc.id, doc as Doc]));
    for (const { path, fields } of writes) {
      const slash = path.lastIndexOf('/');
      const id = path.slice(slash + 1);
      if (path.slice(0, slash) !== query.collection) continue;
      const data = written(all.get(id)?.data, { path, fields });
      if (data) all.set(id, { id, data, waiting: this.outbox.unsent.value.some((write) => write.path === path) });
      else all.delete(id);
    }
    return select([...all.values()] as Doc<T>[], query);
  }
}

/** Without a network, what this device knows is the answer. */
const without = <T>(answer: T | undefined) => (error: unknown) => {
  if (!answer || error instanceof HostedError) throw error;
  return answer;
};

const written = (data: Fields | undefined, { fields }: Write) => fields && merge(data ?? {}, fields);
