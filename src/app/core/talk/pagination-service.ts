import { Injectable } from '@angular/core';
import type { Doc } from '@app/hosted/hosted';
import { type Observable, of } from 'rxjs';
import type { Message } from './talk';

/** A message in a talk's list. */
export type MessageRow = Message & { id: string; date: string; datecheck: string; doc: Doc<Message> };

/** Reads the messages of one talk in pages, newest first, and follows new ones. */
@Injectable({ providedIn: 'root' })
export class PaginationService {
  /** The messages read so far, in no order. */
  data$: Observable<MessageRow[]> = of([]);
  /** Called after every answer: true when it brought older messages. */
  scroll_callback?: (older: boolean) => unknown;

  declare init: (
    mainid: string,
    subid: string,
    field: string,
    docid: string,
    last_timestamp: number,
    options?: { limit?: number; prepend?: boolean; reverse?: boolean },
  ) => void;
  declare more: () => void;
  declare reset: () => void;
  declare unsubscribe: () => void;
}
