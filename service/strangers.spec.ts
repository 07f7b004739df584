import { type Commands, commands } from '@app/core/api/commands';
import { BizPastAuditionRow } from '@app/core/api/rows';
import { once } from 'node:events';
import fs from 'node:fs';
import http, { type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import os from 'node:os';
import path from 'node:path';
import { text } from 'node:stream/consumers';
import { serve } from './base/server';
import { ticket } from './hosted/sign-in';
import { idOf } from './people/demo/cast';
import { createService } from './service';

/** What the running service answers to requests that the app never sends. */
const data = fs.mkdtempSync(path.join(os.tmpdir(), 'strangers-'));
const said: string[] = [];
const { service, responders, upgrade } = createService({ data, say: (line) => said.push(line) });
const { db } = service;
let server: Server;
let port: number;

beforeAll(async () => {
  server = await serve(responders, 0, upgrade);
  ({ port } = server.address() as AddressInfo);
});
afterAll(() => {
  server.close();
  db.close();
  fs.rmSync(data, { recursive: true });
});
beforeEach(() => (['error', 'warn'] as const).forEach((kind) => vi.spyOn(console, kind).mockReturnValue()));

const [haneul, seoah, yeoul] = ['haneul', 'seoah', 'yeoul'].map(idOf);
const uidOf = (acctid: number) => db.get<{ masterid: string }>`select masterid from account where acctid = ${acctid}`?.masterid ?? '';

type Asked = { method?: string; body?: object; headers?: http.OutgoingHttpHeaders };
const ask = async (address: string, { body, method = body ? 'POST' : 'GET', headers = {} }: Asked = {}) => {
  const host = `localhost:${port}`;
  const request = http.request({ host: '127.0.0.1', port, path: `/service/${address}`, method, headers: { host, ...headers } });
  request.end(body instanceof Buffer ? body : JSON.stringify(body));
  const [response] = (await once(request, 'response')) as [http.IncomingMessage];
  return { code: response.statusCode, headers: response.headers, body: await text(response) };
};

/** A command from the phone of an account, or of a guest. */
const send = async (acctid: number, name: keyof Commands, sent: object) => {
  const headers = { authorization: `Bearer ${ticket(service, 'session', uidOf(acctid))}` };
  const { body } = await ask('api', { body: { cmd: commands[name].cmd, data: { acctid, ...sent } }, headers });
  return JSON.parse(body);
};

const record = { idx: {} };
const vote = { ...record, uuid: 'mine', phone: '+821055512345', token: '', vote_cast: '1' };
const phone = { country: 'KR', phone: '+821055512345' };
const story = { genre: '1', hidden: 1 };
const agency = { acctid: 0, accttype: 'biz', nicknm: '여울  엔터테인먼트 ' };
const unseen = { ...agency, nicknm: '여울 엔터테인먼트\u200b'.normalize('NFD') };

it.each<[what: string, from: number, name: keyof Commands, sent: object, answer: object]>([
  ['a record where a number belongs', 0, 'send_election_info', record, { status: 500 }],
  ['the same with a vote', haneul, 'send_vote_request', vote, { status: 500 }],
  ['the same with a vote that is cast', haneul, 'send_vote_confirm', vote, { status: 500 }],
  ['more than anybody writes, in a list', haneul, 'send_post_create', { ...story, content: ['a'.repeat(900_000)] }, { status: 413 }],
  ["a code for somebody else's phone check", seoah, 'send_req_phone_twilio', { ...phone, uid: uidOf(haneul) }, { status: 202 }],
  ['a code for nobody', 0, 'send_req_phone_twilio', { ...phone, uid: '' }, { status: 202 }],
  ['a phone number that nobody has proven', haneul, 'send_profile_modify_usr', { phone: '821055512345' }, { status: 363 }],
  ['the name of another agency, with spaces', 0, 'send_check_nicknm', agency, { data: { result: 204 } }],
  ['the same in other signs that look alike', 0, 'send_check_nicknm', unseen, { data: { result: 204 } }],
])('gets no further with %s', async (_, from, name, sent, answer) => {
  expect(await send(from, name, sent)).toMatchObject(answer);
});

it('keeps a phone number in a profile once it is proven', async () => {
  const uid = uidOf(haneul);
  await send(haneul, 'send_req_phone_twilio', { ...phone, uid });
  await send(haneul, 'send_verify_phone_twilio', { ...phone, uid, pincode: /\d{6}$/.exec(said.at(-1)!)![0] });
  expect(await send(haneul, 'send_profile_modify_usr', { phone: '821055512345' })).toMatchObject({ data: { result: 200 } });
});

it('shows an audition that was closed before it was approved to its agency only', async () => {
  const idx = db.insert('audition', { acctid: yeoul, title: 'Secret', genre: 0, enddate: '2030-01-01', createddate: '2027-01-01' });
  await send(yeoul, 'send_audition_close', { idx });
  const seenBy = async (viewer: number) =>
    BizPastAuditionRow.fromJson((await send(viewer, 'send_audition_biz_past_list', { acctid: yeoul })).data).lists.some((one) => one.idx === idx);
  expect([await seenBy(yeoul), await seenBy(haneul)]).toEqual([true, false]);
});

it('answers only the app itself, under the names of this machine, and nobody frames it', async () => {
  const terms = (headers: http.OutgoingHttpHeaders = {}) => ask('site/terms', { headers });
  const codes = [
    await terms({ origin: 'http://localhost:1' }), await terms({ host: 'elsewhere.example' }), await terms({ host: '6.6.6.6' }),
    await terms({ host: `127.0.0.1:${port}` }),
  ].map(({ code }) => code);
  expect(codes).toEqual([403, 403, 403, 200]);
  expect((await terms()).headers['content-security-policy']).toBe("frame-ancestors 'self'");
});

it('lists nobody who signs in by e-mail', async () => {
  const people = (kit: string) => ask('kits/people', { body: { kit } });
  expect([(await people('email')).code, (await people('google')).code]).toEqual([400, 200]);
});

it('takes no playlist for a film', async () => {
  const upload = async (name: string, body: Buffer) => {
    const signed = JSON.parse((await ask(`api/aws/sign?file-name=post/${name}.mp4&file-type=video/mp4`)).body);
    return (await ask(signed.signedRequest.split('/service/')[1], { method: 'PUT', body })).code;
  };
  expect(await upload('own', fs.readFileSync(path.resolve('service/media/clips/haneul.mp4')))).toBe(200);
  const lists = ['ffconcat version 1.0\nfile own.mp4', '#EXTM3U\n#EXT-X-TARGETDURATION:6\n#EXTINF:6,\nown.mp4\n#EXT-X-ENDLIST'];
  for (const [k, list] of lists.entries()) expect(await upload(`list${k}`, Buffer.from(list))).toBe(403);
});
