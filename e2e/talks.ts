import type { Page, WebSocketRoute } from '@playwright/test';
import type { Talk } from '@app/core/talk/talk';
import { idOf, type Person } from '../service/people/demo/cast';
import { masterid } from '../service/people/demo/sign-ins';
import { writeIn } from './finger';
import { openMenu, signIn } from './people';

const memberOf = (name: Person) => ({ acctid: idOf(name), uid: masterid(name, idOf(name)) });

/** The id of the talk between two of the demo community. */
export const pairOf = (...two: [Person, Person]) => two.map((name) => memberOf(name).uid).sort().join('-');

/** The person taps the system's notification of a message. */
export const tapMessage = (page: Page, id: string) =>
  page.evaluate((id) => window.phone?.tap({ type: 'chat', id, param: '0', title: 'News', body: 'Hello' }), id);

/** The list of one's talks, from home. */
export const openTalks = async (page: Page) => {
  await openMenu(page, 'ZelvoriaTalk');
  await page.waitForURL('**/activ');
};

export const write = async (page: Page, text: string) => {
  const writer = page.locator('app-writer');
  await writeIn(writer.getByPlaceholder('Write a message'), text);
  await writer.locator('form .send').click();
};

/** A phone whose network can be cut, from its next page on. */
export const travelling = async (page: Page) => {
  const open = new Set<WebSocketRoute>();
  let works = true;
  await page.routeWebSocket('**/hosted/live', (socket) => {
    if (!works) return void socket.close();
    socket.connectToServer();
    open.add(socket);
  });
  return async (has: 'no network' | 'a network') => {
    works = has === 'a network';
    await page.context().setOffline(!works);
    if (!works) await Promise.all([...open].map((socket) => socket.close()));
    open.clear();
  };
};

/** What somebody has written to somebody else from another phone: so many messages, one each minute until now. */
export const sayMany = async (page: Pick<Page, 'request'>, from: Person, to: Person, count: number) => {
  const headers = { Authorization: `Bearer ${(await signIn(page, from)).session}` };
  const merge = (path: string, fields: object) =>
    page.request.post('/service/hosted/documents/merge', { headers, data: { path, fields } });
  const [me, peer] = [from, to].map(memberOf);
  const path = `chats/${pairOf(from, to)}`;
  const last = Date.now();
  const talk: Talk = {
    users: [me.acctid, peer.acctid], uids: [me.uid, peer.uid], nicknm_pair: { [me.acctid]: from, [peer.acctid]: to }, image_pair: {},
    last_nicknm: from, last_msg: 'Message 0', last_date: 0,
  };
  await merge(path, talk);
  const message = (k: number) => {
    const timestamp = last - (count - k) * 60_000;
    return merge(`${path}/msgs/${timestamp}`, { acctid: me.acctid, nicknm: from, msg: `Message ${k}`, image: '', photo: '', timestamp });
  };
  const together = 50;
  for (let k = 1; k <= count; k += together) {
    await Promise.all(Array.from({ length: Math.min(together, count - k + 1) }, (_, more) => message(k + more)));
  }
};
