import type { Doc, Fields, Query, Saying } from '@app/hosted/hosted';
import type { Write } from '@app/hosted/local/outbox';
import { merge } from '@app/hosted/query';
import { said } from '@app/hosted/saying';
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
  const { acctid, msg: last_msg, timestamp } = message;
  const news = { last_nicknm: writer.nicknm, last_msg, last_date: timestamp, said_date: { [acctid]: timestamp } };
  // Older apps place a message that waited for the network by the time when it was written.
  if (timestamp >= last_date) documents.merge(`chats/${pairid}`, news);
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

  /** Answers the new message, if it is one. */
  const change = (request: Request, path: string, afters = new Map<string, Fields>()) => {
    const [before, after] = [documents.get(path), afters.get(path)];
    const [, pairid] = messagePath.exec(path) ?? [];
    const talk = afters.get(`chats/${pairid}`) ?? documents.get<Talk>(`chats/${pairid}`);
    const me = signedIn(service, sessionOf(request));
    if (!mayWrite(me, path, { before, after }, (uid) => accountOf(service, uid), talk)) throw new Refusal('permission-denied');
    return pairid && after && !before ? [{ pairid, message: after as Message }] : [];
  };

  /** Messages and what they change in their talk are stored together; the other one's phone hears of them after that. */
  const merged = (request: Request, ...writes: Required<Write>[]) => {
    const afters = new Map(writes.map(({ path, fields }) => [path, merge(documents.get(path) ?? {}, fields)]));
    const messages = writes.flatMap(({ path }) => change(request, path, afters));
    service.db.transaction(() => {
      for (const { path, fields } of writes) documents.merge(path, fields);
      for (const { pairid, message } of messages) keepCurrent(service, pairid, message);
    });
    for (const { pairid, message } of messages) tell(service, pairid, message);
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

    merge: (write, request) => merged(request, write),
    delete: ({ path }, request) => deleted(request, path),
    say: (saying: Saying, request) => {
      if (!mayRead(signedIn(service, sessionOf(request)), saying.talk)) throw new Refusal('permission-denied');
      const { places, writes } = said(saying, service.now().getTime(), (path) => documents.get(path));
      merged(request, ...writes);
      return { places };
    },

    /** Several in their order; each may be refused by itself. */
    write: ({ writes }: { writes: Write[] }, request) => ({
      codes: writes.map(({ path, fields }) => refusalOf(() => (fields ? merged(request, { path, fields }) : deleted(request, path)))),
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
