import { commands } from '@app/core/api/commands';
import type { Responder } from './server';
import { type Handlers, type Service, StatusError, type Topic } from '../topic';

/** A command that the back end knows but that nobody has built here yet. */
const notBuilt = 501;

const names = new Map(Object.entries(commands).map(([name, { cmd }]) => [cmd, name as keyof Handlers]));

/** The command channel: `{ cmd, data }` in, `{ status, data }` out. */
export const channel = (topics: Topic[], service: Service): Responder => {
  const handlers: Handlers = Object.assign({}, ...topics.map((topic) => topic.commands(service)));

  return async ({ method, path, json }) => {
    if (method !== 'POST' || path !== '/service/api') return undefined;
    const { cmd, data = {} } = json();
    const name = names.get(cmd);
    const handler = name && (handlers[name] as ((data: object) => object | Promise<object>) | undefined);
    if (!handler) {
      console.warn(`${name ?? 'an unknown command'} (${cmd}) has no answer yet`);
      return { json: { status: notBuilt } };
    }
    try {
      return { json: { status: 200, data: await handler(data) } };
    } catch (error) {
      if (error instanceof StatusError) return { json: { status: error.status } };
      console.error(`${name} failed:`, error);
      return { json: { status: 500 } };
    }
  };
};
