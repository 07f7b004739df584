import { commands } from '@app/core/api/commands';
import { callerOf, isOwn } from '../hosted/caller';
import { sender } from '../people/people';
import { type Handlers, type Service, StatusError, type Topic, unknownAccount } from '../topic';
import { remedy } from './remedy';
import type { Responder } from './server';

/** A command that the back end knows but that nobody has built here yet. */
const notBuilt = 501;
const tooLong = 413;

/** More than anybody writes by hand. */
const longestText = 20_000;

const names = new Map(Object.entries(commands).map(([name, { cmd }]) => [cmd, name as keyof Handlers]));

type Answering = (data: object, caller: object) => object;

/** The command channel: `{ cmd, data }` in, `{ status, data }` out. All that a command writes is one transaction. */
export const channel = (topics: Topic[], service: Service): Responder => {
  const handlers: Handlers = Object.assign({}, ...topics.map((topic) => topic.commands(service)));

  return (request) => {
    if (request.method !== 'POST' || request.path !== '/service/api') return undefined;
    const { cmd, data: sent } = request.json();
    const data: Record<string, unknown> = sent ?? {};
    const name = names.get(cmd);
    const handler = name && (handlers[name] as Answering | undefined);
    if (!handler) {
      console.warn(`${name ?? 'an unknown command'} (${cmd}) has no answer yet`);
      return { json: { status: notBuilt } };
    }
    const caller = callerOf(service, request);
    if (!isOwn(name, data, caller)) return { json: { status: unknownAccount } };
    try {
      // A list of texts is stored as one.
      if (Object.values(data).some((value) => String(value).length > longestText)) throw new StatusError(tooLong);
      // Whoever has left does and reads nothing more, on any of their phones.
      if (caller.acctid && Number(data['acctid']) === caller.acctid) sender(service.db, caller.acctid);
      const answer = service.db.transaction(() => handler(data, caller));
      return { json: { status: 200, data: commands[name].write(answer) } };
    } catch (error) {
      if (error instanceof StatusError) return { json: { status: error.status } };
      console.error(`${name} failed:`, remedy(error) ?? error);
      return { json: { status: 500 } };
    }
  };
};
