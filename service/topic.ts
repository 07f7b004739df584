import type { FormCommand, Lists } from '@app/core/api/command';
import type { Commands } from '@app/core/api/commands';
import { type Db, sql } from './base/database';
import type { Caller } from './hosted/caller';
import type { Documents } from './hosted/documents';
import type { Media } from './media/media';
import type { PushMessage } from './hosted/push';

/** What every topic of the service works with. */
export type Service = {
  db: Db;
  media: Media;
  /** Talks and their messages. */
  documents: Documents;
  /** The time now; tests set it. */
  now: () => Date;
  /** Lines that a person reads in the terminal, such as mails and SMS codes. */
  say: (line: string) => void;
  /** How long a review takes, in milliseconds. */
  reviewAfter: number;
  /** Sends a push message to the device with this push token. */
  push: (token: string | undefined, message: PushMessage) => void;
};

/** The fields that a command brings. They come from outside: check or bind them, never trust them. */
type Received<C> = C extends FormCommand<infer F, unknown> ? Record<keyof F, any> : Record<string, any>; // eslint-disable-line @typescript-eslint/no-explicit-any

/** Lists hold records here; they travel as rows, in the columns that their command names. A refusal comes without one. */
type Answer<T> = T extends readonly unknown[] ? readonly object[] : T extends Lists<unknown> ? { lists: readonly unknown[] } | Refusal : object;
type Refusal = { result: number; lists?: undefined };

/** It answers at once: what a command writes is one transaction, and others would get into one that waits. */
type Handler<C extends { reply: unknown }> = (data: Received<C>, caller: Caller) => Answer<C['reply']>;
export type Handlers = { [K in keyof Commands]?: Handler<Commands[K]> };

/** One subject of the service: its tables, its part of the demo community and the commands it answers. */
export type Topic = {
  tables: string;
  seed?: (service: Service) => void;
  commands: (service: Service) => Handlers;
};

/** The usual list reply. */
export const list = (records: readonly object[]) => ({ result: 200, lists: records });

export const done = { result: 200 };
export const refuse = (result: number) => ({ result });

/** What was asked for doesn't exist, or no longer. */
export const gone = refuse(404);

/** Lists that grow come in pages; a command names the row with which its page begins. */
export const pageFrom = (row: number, size = 15) => sql`limit ${size} offset ${Number(row) || 0}`;

/** The status for someone whom the service doesn't know, or who isn't who they say they are. */
export const unknownAccount = 202;

/** Ends a command with a status of the channel instead of a reply, such as 202 for an unknown account. */
export class StatusError extends Error {
  constructor(readonly status: number) {
    super(`status ${status}`);
  }
}
