import { type Commands, commands } from '@app/core/api/commands';
import type { Command, FormCommand } from '@app/core/api/command';
import type { Request, Response } from './base/server';
import { ticket } from './hosted/sign-in';
import { createService } from './service';

/** The service bears forms without some of their fields, so tests name only what matters to them. */
export type Sent<C> = C extends FormCommand<infer F, unknown> ? [form: Partial<F>] : C extends Command<infer P, unknown> ? [...P] : never;
export type Answered<C> = C extends Command<readonly unknown[], infer T> ? T : never;

/** A service in memory and the way in which the client speaks to it, for tests. */
export const client = (options: Parameters<typeof createService>[0] = {}) => {
  const { service, responders } = createService({ say: () => undefined, ...options });

  const ask = async (path: string, body?: object, session = '', method = body ? 'POST' : 'GET') => {
    const url = new URL(path, 'http://localhost');
    const request: Request = {
      method, path: url.pathname, query: url.searchParams, headers: { authorization: `Bearer ${session}` }, body: Buffer.from(JSON.stringify(body ?? {})),
      json: () => body ?? {}, origin: url.origin,
    };
    for (const responder of responders) {
      const response = await responder(request);
      if (response) return response as Extract<Response, { json: unknown }>;
    }
    return undefined;
  };

  const sessions = new Map<string, string>();
  const sessionOf = (uid = '') => {
    if (!sessions.has(uid)) sessions.set(uid, ticket(service, 'session', uid));
    return sessions.get(uid);
  };
  const uidOf = (acctid: unknown) =>
    service.db.get<{ masterid: string }>`select masterid from account where acctid = ${Number(acctid)}`?.masterid;

  /** Sends a command from the phone of an account; answers the reply's `data`, or throws the status of a refusal. */
  const sendAs = async <N extends keyof Commands>(acctid: number, name: N, ...values: Sent<Commands[N]>) => {
    const command = commands[name] as unknown as Command<readonly unknown[], unknown>;
    const data = command.data(values);
    const session = sessionOf(uidOf(acctid) ?? ((data['masterid'] ?? data['uid']) as string | undefined));
    const response = await ask('/service/api', { cmd: command.cmd, data }, session);
    const { status, data: answer } = response?.json as { status: number; data: unknown };
    if (status !== 200) throw new Error(`status ${status}`);
    return command.read(answer) as Answered<Commands[N]>;
  };

  /** The same from the phone of whoever the command names. */
  const send = <N extends keyof Commands>(name: N, ...values: Sent<Commands[N]>) => {
    const command = commands[name] as unknown as Command<readonly unknown[], unknown>;
    return sendAs(Number(command.data(values)['acctid']), name, ...values);
  };

  return { ask, send, sendAs, service };
};
