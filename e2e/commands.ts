import type { Page, Route } from '@playwright/test';
import type { Command } from '@app/core/api/command';
import { type Commands, commands } from '@app/core/api/commands';
import type { Answered, Sent } from '../service/client';
import { idOf, nameOf, type Person } from '../service/people/demo/cast';
import { signIn } from './people';

export type CommandName = keyof Commands;

type Hear = (route: Route, data: Record<string, unknown>) => unknown;

const address = '/service/api';
const channel = `**${address}`;

const names = new Map(Object.entries(commands).map(([name, { cmd }]) => [cmd, name as CommandName]));

/** Hears every command of one kind before it reaches the service. Calling the answer ends that, after the last one heard. */
export const onCommand = async (page: Page, name: CommandName, hear: Hear) => {
  let last: unknown;
  const listen = async (route: Route) => {
    const { cmd, data } = route.request().postDataJSON();
    await (cmd === commands[name].cmd ? (last = hear(route, data)) : route.fallback());
  };
  await page.route(channel, listen);
  return async () => {
    await last;
    await page.unroute(channel, listen);
  };
};

/** The network loses a command on its way, until the answer is called. */
export const drop = (page: Page, name: CommandName) => onCommand(page, name, (route) => route.abort());

/** The service does what it is told, but its reply gets lost, until the answer is called. */
export const loseReply = (page: Page, name: CommandName) =>
  onCommand(page, name, async (route) => {
    await route.fetch();
    await route.abort();
  });

/** A command is answered with this `data` instead of by the service, such as `{ result: 500 }`. */
export const reply = (page: Page, name: CommandName, data: object) =>
  onCommand(page, name, (route) => route.fulfill({ json: { status: 200, data } }));

/** A command is refused with this status. */
export const refuse = (page: Page, name: CommandName, status: number) =>
  onCommand(page, name, (route) => route.fulfill({ json: { status } }));

const moment = () => {
  let come = () => undefined as void;
  const came = new Promise<void>((resolve) => (come = resolve));
  return { came, come };
};

/** Holds a command back, or only those with certain `data`: from the time when it is `asked` until `release` is called. */
export const hold = async (page: Page, name: CommandName, data: Record<string, unknown> = {}) => {
  const [asked, released] = [moment(), moment()];
  await onCommand(page, name, async (route, sent) => {
    if (Object.entries(data).every(([key, value]) => sent[key] === value)) {
      asked.come();
      await released.came;
    }
    await route.fallback();
  });
  return { asked: asked.came, release: released.come };
};

/** Waits until the service has answered a command. */
export const answered = (page: Page, name: CommandName) =>
  page.waitForResponse((response) => response.request().postDataJSON()?.cmd === commands[name].cmd);

/** The commands that the app sends from now on, as they come. */
export const heard = (page: Page) => {
  const sent: CommandName[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith(address)) sent.push(names.get(request.postDataJSON().cmd)!);
  });
  return sent;
};

/** Someone else's phone sends a command meanwhile; answers the reply's `data`. */
export const meanwhile = async <N extends CommandName>(page: Pick<Page, 'request'>, name: N, ...values: Sent<Commands[N]>) => {
  const command = commands[name] as unknown as Command<readonly unknown[], unknown>;
  const data = command.data(values);
  const sender = Number(data['acctid']);
  const headers = sender ? { Authorization: `Bearer ${(await signIn(page, nameOf(sender))).session}` } : undefined;
  const response = await page.request.post(address, { data: { cmd: command.cmd, data }, headers });
  return command.read((await response.json()).data) as Answered<Commands[N]>;
};

/** What someone of the demo community has entered in challenges, the newest first. */
export const entriesOf = async (page: Pick<Page, 'request'>, name: Person) => {
  const { lists } = await meanwhile(page, 'send_my_clgpost_list', idOf(name), 0);
  return lists;
};

/** The id of a film that someone has entered. */
export const filmOf = async (page: Pick<Page, 'request'>, name: Person) =>
  (await entriesOf(page, name)).find(({ photo }) => photo.endsWith('.mp4'))!.idx;
