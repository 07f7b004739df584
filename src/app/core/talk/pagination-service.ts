import { inject, Injectable } from '@angular/core';
import { type Doc, Hosted, type Query } from '@app/hosted/hosted';
import { BehaviorSubject, type Observable, type Subscription } from 'rxjs';
import { DatahelperProvider } from '../session/datahelper';
import type { Message } from './talk';

/** A message in a talk's list. */
export type MessageRow = Message & { id: string; date: string; datecheck: string; doc: Doc<Message> };

type Options = { limit?: number; prepend?: boolean; reverse?: boolean };

/** How many of the newest messages are followed live. */
const followed = 5;

const nothing = { mainid: '', subid: '', field: '', docid: '', limit: 20, prepend: false };

/** Reads the messages of one talk in pages, newest first, and follows new ones. */
@Injectable({ providedIn: 'root' })
export class PaginationService {
  private readonly hosted = inject(Hosted);
  private readonly datahelper = inject(DatahelperProvider);

  /** Called after every answer: true when it brought older messages. */
  scroll_callback?: (older: boolean) => unknown;
  last_timestamp = 0;

  private query = nothing;
  private rows = new BehaviorSubject<MessageRow[]>([]);
  /** The messages read so far, each once, in no order of time. */
  data$: Observable<MessageRow[]> = this.rows;
  /** Counts the talks: what an earlier one still receives is dropped. */
  private run = 0;
  private oldest?: Doc<Message>;
  private done = false;
  private live?: Subscription;

  /** Begins with a talk: reads its first page and follows its newest messages. */
  init(mainid: string, subid: string, field: string, docid: string, last_timestamp: number, options: Options = {}) {
    this.unsubscribe();
    this.query = { ...nothing, mainid, subid, field, docid, ...options };
    this.last_timestamp = last_timestamp;
    this.oldest = undefined;
    this.data$ = this.rows = new BehaviorSubject<MessageRow[]>([]);
    void this.readPage(false);
    if (!this.done) this.follow();
  }

  /** Reads the next older page. */
  more() {
    void this.readPage(true);
  }

  reset() {
    this.done = false;
    this.datahelper.setChatDateReset();
  }

  /** Ends the talk. */
  unsubscribe() {
    this.run += 1;
    this.live?.unsubscribe();
  }

  private async readPage(older: boolean) {
    const docs = await this.read(older ? this.oldest : undefined);
    if (!docs) return;
    this.oldest = docs.at(-1) ?? this.oldest;
    this.add(docs, older);
  }

  private follow() {
    this.live = this.hosted.watch<Message>({ ...this.newest(), limit: followed }).subscribe({
      next: (docs) => {
        this.done ||= docs.length === 0;
        const missed = docs.length === followed && this.rows.value.length > 0 && !this.holdsAny(docs);
        this.add(docs, false);
        if (missed) void this.fillGap(docs[followed - 1]);
      },
      error: (error) => console.warn('talk not followed', error),
    });
  }

  /** After a lost connection more messages may be new than are followed: reads on until a known one. */
  private async fillGap(after: Doc<Message>) {
    const docs = await this.read(after);
    if (!docs?.length) return;
    const closed = this.holdsAny(docs);
    this.add(docs, false);
    if (!closed) await this.fillGap(docs[docs.length - 1]);
  }

  /** One page; nothing when it failed or the talk has ended meanwhile. */
  private async read(after?: Doc<Message>) {
    const { run } = this;
    const page = { ...this.newest(), after, limit: this.query.limit };
    try {
      const documents = await this.hosted.documents();
      const docs = await documents.list<Message>(page);
      return run === this.run ? docs : undefined;
    } catch (error) {
      console.warn('messages not read', error);
      return undefined;
    }
  }

  private newest(): Query {
    const { mainid, docid, subid, field } = this.query;
    return { collection: `${mainid}/${docid}/${subid}`, newestBy: field };
  }

  private holdsAny(docs: Doc<Message>[]) {
    return docs.some(({ id }) => this.rows.value.some((row) => row.id === id));
  }

  /** A message that is known takes its place again; new ones come after the others, or before them. */
  private add(docs: Doc<Message>[], older: boolean) {
    const { prepend } = this.query;
    const rows = docs.map((doc) => this.toRow(doc));
    if (prepend) rows.reverse();
    const known = this.rows.value;
    const changed = known.map((row) => rows.find(({ id }) => id === row.id) ?? row);
    const added = rows.filter(({ id }) => !known.some((row) => row.id === id));
    this.rows.next(prepend ? [...added, ...changed] : [...changed, ...added]);
    this.scroll_callback?.(older);
  }

  private toRow(doc: Doc<Message>): MessageRow {
    const { id, data } = doc;
    const date = this.datahelper.getDateStringWithoutTZTimeline2(data.timestamp);
    return { ...data, id, date, datecheck: this.datahelper.getChatDateCheck(data.timestamp), doc };
  }
}
