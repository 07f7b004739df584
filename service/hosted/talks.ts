import type { Doc, Fields, Query } from '@app/hosted/hosted';
import type { Write } from '@app/hosted/local/outbox';
import { merge } from '@app/hosted/query';
import { hiddenMark, type Message, type Talk } from '@app/core/talk/talk';
import type { Request } from '../base/server';
import { member } from '../people/people';
import { done, gone, refuse, type Service, type Topic } from '../topic';
import { actions, Refusal, sessionOf } from './auth';
import { accountOf } from './caller';
import { startTalks } from './demo/converse';
import { type Me, mayList, mayRead, mayWrite } from './rights';
import { bearer } from './sign-in';

const messagePath = /^chats\/([^/]+)\/msgs\//;

/** Who is signed in with a session; whoever isn't, or has left, may do nothing here. */
const signedIn = (service: Service, session: unknown): Me => {
  const person = bearer(service, 'session', session);
  if (!person) throw new Refusal('permission-denied');
  const acctid = accountOf(service, person.uid);
  if (acctid && !member(service.db, acctid)) throw new Refusal('permission-denied');
  return { uid: person.uid, acctid };
};

/** The documents that a query finds for the bearer of a session. */
export const listFor = (service: Service, session: unknown, query: Query): Doc[] => {
  if (!mayList(signedIn(service, session), query)) throw new Refusal('permission-denied');
  return service.documents.list(query);
};

/** Why something may not be done, or nothing once it is. */
const refusalOf = (work: () => void) => {
  try {
    work();
    return '';
  } catch (error) {
    if (error instanceof Refusal) return error.code;
    throw error;
  }
};

const twoOf = ({ db }: Service, pairid: string, { acctid, nicknm }: Message) => {
  const [a, b] = pairid.split('-');
  const both = db.all<{ acctid: number; nicknm: string; pushkey: string }>`
    select acctid, nicknm, pushkey from member where masterid in (${a}, ${b})`;
  return { writer: both.find((one) => one.acctid === acctid) ?? { nicknm }, peer: both.find((one) => one.acctid !== acctid) };
};

/** Brings the talk up to date with its newest message. */
const keepCurrent = (service: Service, pairid: string, message: Message) => {
  const { documents } = service;
  const { writer } = twoOf(service, pairid, message);
  const { last_date = 0 } = documents.get<Talk>(`chats/${pairid}`) ?? {};
  const { msg: last_msg, timestamp } = message;
  // Older apps place a message that waited for the network by the time when it was written.
  if (timestamp >= last_date) documents.merge(`chats/${pairid}`, { last_nicknm: writer.nicknm, last_msg, last_date: timestamp });
};

/** Tells the other one's phone of a message, unless the talk is muted. */
const tell = (service: Service, pairid: string, message: Message) => {
  const { writer, peer } = twoOf(service, pairid, message);
  const muted = service.documents.get<Talk>(`chats/${pairid}`)?.push_block ?? [];
  if (!peer || muted.includes(peer.acctid)) return;
  service.push(peer.pushkey, { type: 'chat', id: pairid, param: '0', title: writer.nicknm, body: message.msg });
};

/** The document store as the app reaches it: everyone sees and changes only what is theirs. */
export const documentStore = (service: Service) => {
  const { documents } = service;

  const change = (request: Request, path: string, after?: Fields) => {
    const before = documents.get(path);
    const [, pairid] = messagePath.exec(path) ?? [];
    const talk = documents.get<Talk>(`chats/${pairid}`);
    const me = signedIn(service, sessionOf(request));
    if (!mayWrite(me, path, { before, after }, (uid) => accountOf(service, uid), talk)) throw new Refusal('permission-denied');
    return { pairid, isNew: !before };
  };

  /** A message and what it changes in its talk are stored together; the other one's phone hears of it after that. */
  const merged = (request: Request, path: string, fields: Fields) => {
    const after = merge(documents.get(path) ?? {}, fields);
    const { pairid, isNew } = change(request, path, after);
    const isMessage = pairid && isNew;
    service.db.transaction(() => {
      documents.merge(path, fields);
      if (isMessage) keepCurrent(service, pairid, after as Message);
    });
    if (isMessage) tell(service, pairid, after as Message);
  };

  const deleted = (request: Request, path: string) => {
    change(request, path);
    documents.delete(path);
  };

  return actions(service, '/service/hosted/documents/', {
    get: ({ path }, request) => {
      if (!mayRead(signedIn(service, sessionOf(request)), path)) throw new Refusal('permission-denied');
      return { data: documents.get(path) };
    },

    list: (query, request) => ({ docs: listFor(service, sessionOf(request), query) }),

    merge: ({ path, fields }, request) => merged(request, path, fields),
    delete: ({ path }, request) => deleted(request, path),
    create: ({ path, fields }, request) => {
      if (!mayRead(signedIn(service, sessionOf(request)), path)) throw new Refusal('permission-denied');
      const made = !documents.get(path);
      if (made) merged(request, path, fields);
      return { made };
    },

    /** Several in their order; each may be refused by itself. */
    write: ({ writes }: { writes: Write[] }, request) => ({
      codes: writes.map(({ path, fields }) => refusalOf(() => (fields ? merged(request, path, fields) : deleted(request, path)))),
    }),
  });
};

/** What happens to talks outside the app. */
export const talks: Topic = {
  tables: `
    create table document (path text primary key, collection text not null, data text not null);
    create index document_collection on document (collection);
    create table presence (
      uid text primary key,
      state text not null,
      last_changed integer not null,
      token text not null default '',
      cli_ver text not null default ''
    );
  `,
  seed: startTalks,
  commands: ({ documents }) => ({
    send_chat_hide: ({ acctid, mainid, subid }) => {
      const talk = `chats/${mainid}`;
      const message = documents.get<Message>(`${talk}/msgs/${subid}`);
      if (!message) return gone;
      if (message.acctid !== Number(acctid)) return refuse(403);
      documents.merge(`${talk}/msgs/${subid}`, { hide_opt: 1 });
      const newest = documents.get<Talk>(talk)?.last_date === message.timestamp;
      if (newest) documents.merge(talk, { last_msg: hiddenMark });
      return done;
    },
  }),
};
