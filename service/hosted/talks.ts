import type { Doc, Query } from '@app/hosted/hosted';
import type { Message, Talk } from '@app/core/talk/talk';
import { done, gone, refused, type Service, type Topic } from '../topic';
import { actions, Refusal, sessionOf } from './auth';
import { bearer, type SignIn } from './sign-in';

/** A talk belongs to the two people whom its id names, also while one of them has left it; a person's record to them. */
const mayUse = (person: SignIn, path: string) => {
  const [collection, id = ''] = path.split('/');
  if (collection === 'users') return id === person.uid || id === person.kitid;
  return collection === 'chats' && id.split('-').includes(person.uid);
};

/** The documents that a query finds for a person. */
export const listFor = ({ documents }: Service, person: SignIn, query: Query): Doc[] =>
  documents.list(query).filter(({ id }) => mayUse(person, `${query.collection}/${id}`));

const messagePath = /^chats\/([^/]+)\/msgs\//;

/** Whoever writes a message writes it under their own name, and nobody writes over another's. */
const signed = ({ db, documents }: Service, { uid }: SignIn, path: string, message: Message): Message => {
  const writer = db.get<{ acctid: number; nicknm: string }>`select acctid, nicknm from member where masterid = ${uid}`;
  const before = documents.get<Message>(path);
  if (!writer || Number(message.acctid) !== writer.acctid || (before && before.acctid !== writer.acctid)) {
    throw new Refusal('permission-denied');
  }
  return { ...message, nicknm: writer.nicknm };
};

/** Brings the talk up to date with its newest message and tells the other one's phone. */
const deliver = ({ db, documents, push }: Service, pairid: string, writer: SignIn, message: Message) => {
  const { nicknm, msg, timestamp } = message;
  documents.merge(`chats/${pairid}`, { last_nicknm: nicknm, last_msg: msg, last_date: timestamp });
  const peer = db.get<{ acctid: number; pushkey: string }>`
    select acctid, pushkey from member
    where masterid <> ${writer.uid} and masterid in (${pairid.split('-')[0]}, ${pairid.split('-')[1]})`;
  const muted = documents.get<Talk>(`chats/${pairid}`)?.push_block ?? [];
  if (!peer || muted.includes(peer.acctid)) return;
  push(peer.pushkey, { type: 'chat', id: pairid, param: '0', title: nicknm, body: msg });
};

/** The document store as the app reaches it: everyone sees and changes only what is theirs. */
export const documentStore = (service: Service) => {
  const { documents } = service;
  const allowed = (request: Parameters<typeof sessionOf>[0], path: string) => {
    const person = bearer(service, 'session', sessionOf(request));
    if (!person || !mayUse(person, path)) throw new Refusal('permission-denied');
    return person;
  };

  return actions('/service/hosted/documents/', {
    get: ({ path }, request) => {
      allowed(request, path);
      return { data: documents.get(path) };
    },

    list: (query, request) => {
      const person = bearer(service, 'session', sessionOf(request));
      if (!person) throw new Refusal('permission-denied');
      return { docs: listFor(service, person, query) };
    },

    merge: ({ path, fields }, request) => {
      const person = allowed(request, path);
      const [, pairid] = messagePath.exec(path) ?? [];
      if (!pairid) return documents.merge(path, fields);
      const message = signed(service, person, path, fields);
      documents.merge(path, message);
      return deliver(service, pairid, person, message);
    },

    delete: ({ path }, request) => {
      allowed(request, path);
      documents.delete(path);
    },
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
  commands: ({ documents }) => ({
    send_chat_hide: ({ acctid, mainid, subid }) => {
      const talk = `chats/${mainid}`;
      const message = documents.get<Message>(`${talk}/msgs/${subid}`);
      if (!message) return gone;
      if (message.acctid !== Number(acctid)) return refused(403);
      documents.merge(`${talk}/msgs/${subid}`, { hide_opt: 1 });
      const newest = documents.get<Talk>(talk)?.last_date === message.timestamp;
      if (newest) documents.merge(talk, { last_msg: '(DEL_MSG)' });
      return done;
    },
  }),
};
