import type { ServerResponse } from 'node:http';
import type { Responder } from '../base/server';

/** What the app is told; `type` says which page the message opens, `id` of what. */
export type PushMessage = {
  type:
    | 'chat' | 'postbox' | 'audition' | 'profilebiz' | 'profileusr' | 'post' | 'clgpost' | 'challenge' | 'shop'
    | 'cashshop' | 'magazine' | 'election';
  id: string | number;
  /** "0" for a talk between two people. */
  param?: string;
  title: string;
  body: string;
};

/** Push messages: a device listens at `/service/push?token=…` with the token that it made up for itself. */
export const pushes = () => {
  const devices = new Map<string, Set<ServerResponse>>();

  const listen: Responder = ({ method, path, query }) => {
    const token = query.get('token');
    if (method !== 'GET' || path !== '/service/push' || !token) return undefined;
    return {
      stream: (response) => {
        const open = devices.get(token) ?? new Set();
        devices.set(token, open.add(response));
        response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
        response.write('retry: 1000\n\n');
        response.on('close', () => {
          open.delete(response);
          if (!open.size && devices.get(token) === open) devices.delete(token);
        });
      },
    };
  };

  /** Reaches a device that listens now; for any other the message is lost. */
  const push = (token: string | undefined, { type, id, param, title, body }: PushMessage) => {
    const message = JSON.stringify({ type, id: String(id), param, title, body });
    for (const response of devices.get(token ?? '') ?? []) response.write(`data: ${message}\n\n`);
  };

  return { listen, push };
};
