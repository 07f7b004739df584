import { askService } from '@app/hosted/local-service';
import type { Doc, Fields, HostedAuth, HostedDocuments, Query, Saying } from '@app/hosted/hosted';
import { documentsContract, networkContract } from '@app/hosted/hosted.testing';
import { rightsContract } from '@app/hosted/rights.testing';
import { openAuth, openDocuments, openPresence } from '@app/hosted/local/local';
import { once } from 'node:events';
import type { Server } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import { firstValueFrom } from 'rxjs';
import { WebSocket } from 'ws';
import { serve } from '../base/server';
import { createService } from '../service';
import { demoPassword, ticket } from './sign-in';

/** The adapter of a browser, against the running service. */
const said: string[] = [];
const { service, responders, upgrade } = createService({ say: (line) => said.push(line) });
const { db } = service;
let server: Server;
let auth: HostedAuth;
let documents: HostedDocuments;

beforeAll(async () => {
  server = await serve(responders, 0, upgrade);
  vi.stubGlobal('location', { origin: `http://127.0.0.1:${(server.address() as AddressInfo).port}` });
  vi.stubGlobal('WebSocket', WebSocket);
  vi.stubGlobal('addEventListener', vi.fn());
  const storage: ThisType<Record<string, string>> = {
    getItem(key: string) { return this[key] ?? null; },
    setItem(key: string, value: string) { this[key] = value; },
    removeItem(key: string) { delete this[key]; },
  };
  vi.stubGlobal('localStorage', Object.create(storage));
  auth = await openAuth();
  documents = await openDocuments();
});
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

let people = 0;
const newAddress = () => `person${++people}@example.com`;
const code = (failing: Promise<unknown>) => failing.then(() => 'fine', (error) => error.code);
const linkOfLastMail = () => /http\S+/.exec(said.at(-1)!)![0];

/** Those of the demo community who sign in by e-mail, one after another. */
const members = db.all<{ uid: string; acctid: number; nicknm: string; email: string }>`
  select uid, acctid, nicknm, sign_in.email from sign_in join member on masterid = uid
  where provider = 'email' order by acctid`;
const nextMember = () => members.pop()!;

/** The network of this device, as its requests feel it. */
const network = (works: boolean) =>
  works ? fetchWorks?.mockRestore() : (fetchWorks = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline')));
let fetchWorks: { mockRestore: () => void } | undefined;

describe('documents of the local service', () => {
  const open = async () => {
    const member = nextMember();
    await documents.forget();
    await auth.signIn(member.email, demoPassword);
    return { ...member, documents };
  };
  documentsContract(open);
  networkContract(async () => ({
    ...(await open()),
    network,
    restart: async () => {
      const kept = { ...localStorage };
      await documents.forget();
      Object.assign(localStorage, kept);
      network(true);
      return openDocuments();
    },
  }));
});

it('sends what each tab has written, also after an answer that says nothing', async () => {
  const { uid } = await auth.signUp(newAddress(), 'secret');
  await documents.forget();
  network(false);
  const tabs = [await openDocuments(), await openDocuments()];
  tabs.forEach((tab, k) => void tab.merge(`users/${uid}`, { uid, [['name', 'email'][k]]: 'ann' }));
  network(true);
  const nothing = vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(new Response('{}'));
  const next = await openDocuments();
  await expect.poll(() => service.documents.get(`users/${uid}`), { timeout: 5000 }).toEqual({ uid, name: 'ann', email: 'ann' });
  await next.forget();
  nothing.mockRestore();
});

describe('the rights of the local service', () => {
  /** Somebody's phone, beside the one that this browser is. */
  const phoneOf = ({ uid = '', acctid = 0 } = {}) => {
    const session = uid && ticket(service, 'session', uid);
    const ask = <T>(action: string, data: object) => askService<T>(`hosted/documents/${action}`, data, session);
    const sender = {
      get: async <T>(path: string) => (await ask<{ data?: T }>('get', { path })).data,
      fetch: async <T>(query: Query) => (await ask<{ docs: Doc<T>[] }>('list', query)).docs,
      merge: (path: string, fields: Fields) => ask<void>('merge', { path, fields }),
      say: async (saying: Saying) => (await ask<{ places: number[] }>('say', saying)).places,
      delete: (path: string) => ask<void>('delete', { path }),
    };
    return { uid, acctid, documents: sender };
  };

  rightsContract(async () => ({
    ann: phoneOf(nextMember()), ben: phoneOf(nextMember()), eve: phoneOf(nextMember()),
    newcomer: phoneOf({ uid: (await auth.signUp(newAddress(), 'secret')).uid }), guest: phoneOf(),
  }));
});

it('says why someone cannot sign in', async () => {
  const email = newAddress();
  await auth.signUp(email, 'secret');
  expect(await code(auth.signUp(email.toUpperCase(), 'secret'))).toBe('auth/email-already-in-use');
  expect(await code(auth.signIn(email, 'Secret'))).toBe('auth/wrong-password');
  expect(await code(auth.signIn(newAddress(), 'secret'))).toBe('auth/user-not-found');
  expect(await code(auth.signInWithToken('made up'))).toBe('auth/invalid-custom-token');
});

it('stops whoever guesses a password, for a minute', async () => {
  const email = newAddress();
  await auth.signUp(email, 'secret');
  const tries = [];
  for (const guess of ['a', 'b', 'c', 'd', 'e', 'secret']) tries.push(await code(auth.signIn(email, guess)));
  expect(tries).toEqual([...Array(5).fill('auth/wrong-password'), 'auth/too-many-requests']);
});

it('keeps the sign-in on the device until the sign-out', async () => {
  const { uid } = await auth.signUp(newAddress(), 'secret');
  const nextStart = await openAuth();
  expect(await firstValueFrom(nextStart.person$)).toMatchObject({ uid });
  await nextStart.signOut();
  expect(await firstValueFrom(nextStart.person$)).toBeNull();
  expect(await firstValueFrom((await openAuth()).person$)).toBeNull();
});

it('verifies an address and changes a password through the links in its mails', async () => {
  const email = newAddress();
  const changePassword = () => fetch(linkOfLastMail(), { method: 'POST', body: new URLSearchParams({ password: 'changed!' }) });
  await auth.signUp(email, 'secret');
  await auth.sendVerification();
  expect(await auth.refresh()).toMatchObject({ emailVerified: false });
  await fetch(linkOfLastMail());
  expect(await auth.refresh()).toMatchObject({ emailVerified: true });

  await auth.sendPasswordReset(email);
  await changePassword();
  expect(await code(auth.signIn(email, 'secret'))).toBe('auth/wrong-password');
  await auth.signIn(email, 'changed!');
  expect(await (await changePassword()).text()).toContain('no longer valid');
});

it('signs people of the kits in, by credential or through our own back end', async () => {
  type Chosen = { id: string; token: string };
  const someone = { name: 'Noa', email: 'noa@example.com' };
  const google = await askService<Chosen>('kits/someone-new', { kit: 'google', ...someone });
  expect(await auth.signInWithCredential({ provider: 'google', token: google.token })).toMatchObject({ displayName: 'Noa' });
  expect(await code(auth.signInWithCredential({ provider: 'apple', token: google.token }))).toBe('auth/invalid-credential');

  const kakao = await askService<Chosen>('kits/someone-new', { kit: 'kakao', ...someone });
  const exchange = (cmd: number) => askService<{ data: { token?: string } }>('api', { cmd, data: { token: kakao.token } });
  expect((await exchange(3018)).data.token).toBeUndefined();
  const { uid } = await auth.signInWithToken((await exchange(3019)).data.token!);
  expect(uid).toBe(`KAKAO${kakao.id}`);
});

describe('a talk', () => {
  const [agency, host] = members;
  const pairid = [agency.uid, host.uid].sort().join('-');
  const message = { acctid: agency.acctid, nicknm: 'Somebody Else', msg: 'Hello', image: '', photo: '', timestamp: 1000 };

  it("keeps its newest message and tells the other one's phone, unless muted", async () => {
    const pushed = vi.spyOn(service, 'push').mockReturnValue();
    db.run`update account set pushkey = 'phone' where acctid = ${host.acctid}`;
    await auth.signIn(agency.email, demoPassword);
    await documents.merge(`chats/${pairid}`, {
      users: [agency.acctid, host.acctid], uids: [agency.uid, host.uid],
      nicknm_pair: { [agency.acctid]: agency.nicknm, [host.acctid]: host.nicknm },
      image_pair: {}, last_nicknm: agency.nicknm, last_msg: 'Hello', last_date: 1000,
    });
    await documents.merge(`chats/${pairid}/msgs/2000`, { ...message, msg: 'News', timestamp: 2000 });
    expect(await documents.get(`chats/${pairid}`)).toMatchObject({ last_msg: 'News', last_nicknm: agency.nicknm, last_date: 2000 });
    expect(pushed.mock.calls).toEqual([['phone', { type: 'chat', id: pairid, param: '0', title: agency.nicknm, body: 'News' }]]);
    service.documents.merge(`chats/${pairid}`, { push_block: [host.acctid] });
    await documents.merge(`chats/${pairid}/msgs/3000`, { ...message, timestamp: 3000 });
    expect(pushed).toHaveBeenCalledTimes(1);
    pushed.mockRestore();
  });

  it('tells nobody of a message that was not kept', async () => {
    db.run`update account set pushkey = 'phone' where acctid = ${agency.acctid}`;
    const phone = (await fetch(`${location.origin}/service/push?token=phone`)).body!.pipeThrough(new TextDecoderStream()).getReader();
    await phone.read();
    const follower = vi.fn();
    const stop = service.documents.follow(follower);
    const [path, fields] = [`chats/${pairid}/msgs/`, { ...message, acctid: host.acctid }];
    const send = (id: string, ...more: null[]) =>
      askService('hosted/documents/write', { writes: [{ path: path + id, fields: { ...fields, msg: id } }, ...more] }, ticket(service, 'session', host.uid));
    vi.spyOn(console, 'error').mockImplementationOnce(() => undefined);
    await expect(send('lost', null)).rejects.toThrow();
    expect(follower).not.toHaveBeenCalled();
    await send('kept');
    expect(follower).toHaveBeenCalled();
    expect((await phone.read()).value).toContain('"body":"kept"');
    stop();
    await phone.cancel();
  });
});

it('outlives a live connection that sends nonsense', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const brokenFrame = (device: WebSocket) => (device as unknown as { _socket: Socket })._socket.write(Buffer.alloc(8, 255));
  for (const talk of [(device: WebSocket) => device.send('5'), brokenFrame]) {
    const device = new WebSocket(`${location.origin.replace('http', 'ws')}/service/hosted/live`);
    await once(device, 'open');
    talk(device);
    await once(device, 'close');
  }
});

it('lets nobody who follows hold up those who write', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const stop = service.documents.follow(() => {
    throw new Error('broken');
  });
  service.documents.merge('users/somebody', { name: 'Somebody' });
  stop();

  const device = new WebSocket(`${location.origin.replace('http', 'ws')}/service/hosted/live`);
  await once(device, 'open');
  const codes: string[] = [];
  device.on('message', (answer) => codes.push(JSON.parse(String(answer)).code));
  for (let id = 1; id <= 1000; id++) device.send(JSON.stringify({ id, watch: { collection: 'chats' } }));
  await vi.waitFor(() => expect(codes).toHaveLength(1000));
  expect(codes.filter((code) => code !== 'resource-exhausted')).toHaveLength(20);
  device.close();
});

it('knows who is online, and writes itself that they left', async () => {
  const { uid } = await auth.signUp(newAddress(), 'secret');
  const state = () => db.get<{ state: string }>`select state from presence where uid = ${uid}`?.state;
  const ahead: number[] = [];
  const online = (await openPresence()).online(uid, { token: 'phone', cli_ver: '1.0.0' }).subscribe((by) => ahead.push(by));
  await vi.waitFor(() => expect([state(), ahead.length]).toEqual(['online', 1]));
  expect(Math.abs(ahead[0])).toBeLessThan(1000);
  online.unsubscribe();
  await vi.waitFor(() => expect(state()).toBe('offline'));
});
