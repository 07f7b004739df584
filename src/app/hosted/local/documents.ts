import { askService, HostedError } from '../local-service';
import { map, type Observable } from 'rxjs';
import type { Doc, Fields, HostedDocuments, Query } from '../hosted';
import { session } from './auth';
import { live } from './live';

/** The talk documents of the local service. */
export class LocalDocuments implements HostedDocuments {
  private last: Promise<unknown> = Promise.resolve();

  get = async <T>(path: string) => (await this.ask<{ data?: T }>('get', { path })).data;
  list = async <T>(query: Query) => (await this.ask<{ docs: Doc<T>[] }>('list', query)).docs;
  merge = (path: string, fields: Fields) => this.ask<void>('merge', { path, fields });
  delete = (path: string) => this.ask<void>('delete', { path });

  watch<T>(query: Query): Observable<Doc<T>[]> {
    return live({ watch: query }).pipe(
      map(({ docs, code }) => {
        if (code) throw new HostedError(code);
        return docs as Doc<T>[];
      }),
    );
  }

  /** One after another, so that a read sees what was written before it. */
  private ask<T>(action: string, data: object) {
    const answer = this.last.then(() => askService<T>(`hosted/documents/${action}`, data, session()));
    this.last = answer.catch(() => undefined);
    return answer;
  }
}
