import type { Doc, Fields, Query } from '@app/hosted/hosted';
import type { Write } from '@app/hosted/local/outbox';
import { merge } from '@app/hosted/query';
import type { Message, Talk } from '@app/core/talk/talk';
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

/** Brings the talk up to date with its newest message and tells the other one's phone. */
const deliver = ({ db, documents, push }: Service, pairid: string, { msg, timestamp, ...writer }: Message) => {
  const [a, b] = pairid.split('-');
  const both = db.all<{ acctid: number; nicknm: string; pushkey: string }>`
    select acctid, nicknm, pushkey from member where masterid in (${a}, ${b})`;
  const peer = both.find(({ acctid }) => acctid !== writer.acctid);
  const { nicknm } = both.find(({ acctid }) => acctid === writer.acctid) ?? writer;
  const { last_date = 0 } = documents.get<Talk>(`chats/${pairid}`) ?? {};
  // A message that waited for the network may be older than the newest one.
  if (timestamp >= last_date) documents.merge(`chats/${pairid}`, { last_nicknm: nicknm, last_msg: msg, last_date: timestamp });
  const muted = documents.get<Talk>(`chats/${pairid}`)?.push_block ?? [];
  if (!peer || muted.includes(peer.acctid)) return;
  push(peer.pushkey, { type: 'chat', id: pairid, param: '0', title: nicknm, body: msg });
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

  const merged = (request: Request, path: string, fields: Fields) => {
    const after = merge(documents.get(path) ?? {}, fields);
    const { pairid, isNew } = change(request, path, after);
    documents.merge(path, fields);
    if (pairid && isNew) deliver(service, pairid, after as Message);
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
      if (newest) documents.merge(talk, { last_msg: '(DEL_MSG)' });
      return done;
    },
  }),
};
