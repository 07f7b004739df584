import { inject, Injectable, signal } from '@angular/core';
import { wait } from '@app/device/wait';
import { type Doc, Hosted, type Query } from '@app/hosted/hosted';
import {
  BehaviorSubject, defer, filter, merge, type Observable, retry, share, type Subscription, switchMap, takeUntil, tap,
} from 'rxjs';
import { DatahelperProvider } from '../session/datahelper';
import { ownPicture } from './own-picture';
import type { Message } from './talk';

/** A message in a talk's list. */
export type MessageRow = Message & { id: string; date: string; datecheck: string; doc: Doc<Message>; waiting?: boolean };

type Options = { limit?: number; prepend?: boolean; reverse?: boolean };

const nothing = { mainid: '', subid: '', field: '', docid: '', limit: 20, prepend: false };
/** Without a network, the first page is asked for again after this time. */
const again = 2000;
/** While a list draws the first move of a finger, rows that come on top of it would leave it with gaps until the finger rests. */
const firstMove = 100;

/**
 * Reads the messages of one talk in pages, newest first, and follows everything from the first page's oldest message on: a
 * connection that was lost leaves no gap.
 */
@Injectable({ providedIn: 'root' })
export class PaginationService {
  private readonly hosted = inject(Hosted);
  private readonly datahelper = inject(DatahelperProvider);

  /** Called after every answer: true when it brought older messages. */
  scroll_callback?: (older: boolean) => unknown;
  last_timestamp = 0;
  /** Whether the last page was full, so that there may be older messages. */
  readonly hasMore = signal(false);
  /** Whether the first page has come. */
  readonly hasBegun = signal(false);

  private query = nothing;
  private rows = new BehaviorSubject<MessageRow[]>([]);
  /** The messages read so far, each once, in no order of time. */
  data$: Observable<MessageRow[]> = this.rows;
  private oldest?: Doc<Message>;
  /** The second page comes with the first: nobody's first swipe up has to wait. */
  private second?: Promise<Doc<Message>[]>;
  private done = false;
  private live?: Subscription;

  /** Begins with a talk. Until the back end has answered, it is shown as far as this phone keeps it. */
  init(mainid: string, subid: string, field: string, docid: string, last_timestamp: number, options: Options = {}) {
    this.unsubscribe();
    this.query = { ...nothing, mainid, subid, field, docid, ...options };
    this.last_timestamp = last_timestamp;
    this.oldest = this.second = undefined;
    this.hasMore.set(false);
    this.hasBegun.set(false);
    this.data$ = this.rows = new BehaviorSubject<MessageRow[]>([]);

    const first = defer(() => this.fetch()).pipe(retry({ delay: again }), share());
    const kept = this.hosted.watch<Message>({ ...this.newest, limit: this.query.limit }).pipe(takeUntil(first));
    const followed = first.pipe(
      tap((page) => this.begin(page)),
      filter(() => !this.done),
      switchMap(() => this.hosted.watch<Message>({ ...this.newest, until: this.hasMore() ? this.oldest : undefined })),
    );
    this.live = merge(kept, followed).subscribe({
      next: (docs) => this.add(docs, false),
      error: (error) => console.warn('talk not followed', error),
    });
  }

  /** Reads the next older page; answers whether that worked. */
  async more() {
    const { rows, second } = this;
    this.second = undefined;
    if (second) await wait(firstMove);
    const page = await (second ?? this.fetch(this.oldest)).catch((error) => console.warn('messages not read', error));
    if (page && rows === this.rows) this.turn(page, true);
    return !!page;
  }

  /** The back end has hidden a message. Older pages aren't followed. */
  hide(id: string) {
    this.rows.next(this.rows.value.map((row) => (row.id === id ? { ...row, hide_opt: 1 } : row)));
  }

  reset() {
    this.done = false;
    this.datahelper.setChatDateReset();
  }

  /** Ends the talk. */
  unsubscribe() {
    this.live?.unsubscribe();
  }

  private get newest(): Query {
    const { mainid, docid, subid, field } = this.query;
    return { collection: `${mainid}/${docid}/${subid}`, newestBy: field };
  }

  private async fetch(after?: Doc<Message>) {
    const page = { ...this.newest, after, limit: this.query.limit };
    const documents = await this.hosted.documents();
    return documents.fetch<Message>(page);
  }

  private begin(page: Doc<Message>[]) {
    // What this phone had kept may have gaps before the first page.
    const since = page.at(-1)?.data.timestamp ?? 0;
    this.rows.next(this.rows.value.filter(({ timestamp }) => timestamp >= since));
    this.turn(page, false);
    this.hasBegun.set(true);
    if (!this.hasMore()) return;
    this.second = this.fetch(this.oldest);
    this.second.catch(() => (this.second = undefined));
  }

  private turn(page: Doc<Message>[], older: boolean) {
    this.oldest = page.at(-1) ?? this.oldest;
    this.hasMore.set(page.length === this.query.limit);
    this.add(page, older);
  }

  /** A message that is known takes its place again; new ones come after the others, or before them. */
  private add(docs: Doc<Message>[], older: boolean) {
    const { prepend } = this.query;
    const known = new Map(this.rows.value.map((row) => [row.id, row]));
    const rows = docs.map((doc) => this.toRow(doc, known.get(doc.id)));
    if (prepend) rows.reverse();
    const added = rows.filter(({ id }) => !known.has(id));
    for (const row of rows) if (known.has(row.id)) known.set(row.id, row);
    this.rows.next(prepend ? [...added, ...known.values()] : [...known.values(), ...added]);
    this.scroll_callback?.(older);
  }

  /** Only hiding changes a message, and its arrival. */
  private toRow(doc: Doc<Message>, known?: MessageRow): MessageRow {
    const { id, data, waiting } = doc;
    if (known && known.hide_opt === data.hide_opt && known.waiting === waiting) return known;
    const date = this.datahelper.getDateStringWithoutTZTimeline2(data.timestamp);
    const datecheck = known?.datecheck ?? this.datahelper.getChatDateCheck(data.timestamp);
    return { ...data, photo: ownPicture(data.photo), id, date, datecheck, doc, waiting };
  }
}
