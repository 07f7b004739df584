import { type Commands, commands } from '@app/core/api/commands';
import type { Command } from '@app/core/api/command';
import type { Request, Response } from './base/server';
import { createService } from './service';

export type Sent<C> = C extends Command<infer P, unknown> ? [...P] : never;
export type Answered<C> = C extends Command<readonly unknown[], infer T> ? T : never;

/** A service in memory and the way in which the client speaks to it, for tests. */
export const client = (options: Parameters<typeof createService>[0] = {}) => {
  const { service, responders } = createService({ say: () => undefined, ...options });

  const ask = async (path: string, body?: object, method = body ? 'POST' : 'GET') => {
    const url = new URL(path, 'http://localhost');
    const request: Request = {
      method, path: url.pathname, query: url.searchParams, headers: {}, body: Buffer.from(JSON.stringify(body ?? {})),
      json: () => body ?? {}, origin: url.origin,
    };
    for (const responder of responders) {
      const response = await responder(request);
      if (response) return response as Extract<Response, { json: unknown }>;
    }
    return undefined;
  };

  /** Sends a command as `HttpSendProvider` does; answers the reply's `data`, or the status of a refusal. */
  const send = async <N extends keyof Commands>(name: N, ...values: Sent<Commands[N]>) => {
    const command = commands[name] as unknown as Command<readonly unknown[], unknown>;
    const response = await ask('/service/api', { cmd: command.cmd, data: command.data(values) });
    const { status, data } = response?.json as { status: number; data: Answered<Commands[N]> };
    if (status !== 200) throw new Error(`status ${status}`);
    return data;
  };

  return { ask, send, service };
};
