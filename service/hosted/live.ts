import type { Query } from '@app/hosted/hosted';
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import type { Service } from '../topic';
import { Refusal } from './auth';
import { bearer } from './sign-in';
import { listFor } from './talks';

/** What a device asks for on its one live connection; `id` names the request, `session` who makes it. */
type Asked =
  | { id: number; session: string; watch: Query }
  | { id: number; session: string; online: { token: string; cli_ver: string } }
  | { id: number; stop: true };

/** So many queries can a device follow at once; the app has three. */
const most = 20;

/** Live queries and presence: the device that is connected is online, and offline once the connection ends. */
export const live = (service: Service) => {
  const server = new WebSocketServer({ noServer: true });

  const serve = (device: WebSocket) => {
    const running = new Map<number, () => void>();
    const end = (id: number) => {
      running.get(id)?.();
      running.delete(id);
    };

    const answer = (asked: Asked) => {
      end(asked.id);
      if (running.size >= most) return device.send(JSON.stringify({ id: asked.id, code: 'resource-exhausted' }));
      if ('watch' in asked) running.set(asked.id, watch(service, asked, (found) => device.send(found)));
      if ('online' in asked) {
        running.set(asked.id, keepOnline(service, asked));
        device.send(JSON.stringify({ id: asked.id, now: service.now().getTime() }));
      }
    };

    device.on('message', (text) => {
      try {
        answer(JSON.parse(String(text)));
      } catch (error) {
        console.error('A live request failed:', error);
        device.close();
      }
    });
    // Without a listener, a broken frame would end the whole service.
    device.on('error', () => device.terminate());
    device.on('close', () => [...running.keys()].forEach(end));
  };

  return (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    if (request.url !== '/service/hosted/live') return socket.destroy();
    return server.handleUpgrade(request, socket, head, serve);
  };
};

const watch = (service: Service, asked: Extract<Asked, { watch: Query }>, send: (answer: string) => void) => {
  const { id, session, watch: query } = asked;
  let sent = '';
  const answer = () => {
    const text = JSON.stringify({ id, ...find(service, session, query) });
    if (text !== sent) send((sent = text));
  };
  answer();
  return service.documents.follow((collection) => {
    if (collection === query.collection) answer();
  });
};

/** What a query finds, or why it may not be asked. */
const find = (service: Service, session: string, query: Query) => {
  try {
    return { docs: listFor(service, session, query) };
  } catch (error) {
    if (error instanceof Refusal) return { code: error.code };
    throw error;
  }
};

const keepOnline = (service: Service, { session, online }: Extract<Asked, { online: object }>) => {
  const { db, now } = service;
  const person = bearer(service, 'session', session);
  if (!person) return () => undefined;
  const { uid } = person;
  const since = now().getTime();
  db.run`
    insert or replace into presence (uid, state, last_changed, token, cli_ver)
    values (${uid}, 'online', ${since}, ${online.token}, ${online.cli_ver})`;
  // A reloaded page may be back before its old connection ends.
  return () =>
    db.run`
      update presence set state = 'offline', last_changed = ${now().getTime()}, token = '', cli_ver = ''
      where uid = ${uid} and last_changed = ${since}`;
};
