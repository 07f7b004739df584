import { TestBed } from '@angular/core/testing';
import { Hosted, type Query } from '@app/hosted/hosted';
import { MemoryDocuments } from '@app/hosted/hosted.testing';
import { removed } from '@app/hosted/query';
import { HttpSendProvider } from '../api/http-send';
import { DatahelperProvider } from '../session/datahelper';
import { Conversation, photoMark } from './conversation';
import type { Talk } from './talk';

let documents: MemoryDocuments;
let data: DatahelperProvider;

const mina = { acctid: 8, uid: 'you', nicknm: 'mina', image: ['mina.jpg'] };
const open = (partner: ConstructorParameters<typeof Conversation>[0] = mina) => {
  const talk = TestBed.runInInjectionContext(() => new Conversation(partner));
  talk.open();
  return talk;
};
const stored = () => documents.get<Talk>('chats/me-you');
const texts = ({ messages }: Conversation) => messages().map(({ msg }) => msg);
const settled = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => {
  documents = new MemoryDocuments();
  const hosted = { documents: async () => documents, watch: (query: Query) => documents.watch(query) };
  const channel = { send_chat_hide: async () => ({ result: 200 }) };
  TestBed.configureTestingModule({
    providers: [{ provide: Hosted, useValue: hosted }, { provide: HttpSendProvider, useValue: channel }],
  });
  data = TestBed.inject(DatahelperProvider);
  data.uid = 'me';
  data.setMyAcctId(7);
  data.setMyName('ann');
});

it('begins with its first message, and follows what both write', async () => {
  const talk = open();
  await settled();
  for (const text of ['Hello', '(Photo)']) await talk.write(text);
  await talk.writePhoto('a.jpg');
  expect(await stored()).toMatchObject({
    users: [7, 8], uids: ['me', 'you'], nicknm_pair: { 7: 'ann', 8: 'mina' }, image_pair: { 8: 'mina.jpg' }, last_msg: 'Hello',
  });
  const time = Date.now() + 1000;
  await documents.merge(`chats/me-you/msgs/${time}`, { acctid: 8, msg: 'Hi', photo: 'https://elsewhere/a.gif', timestamp: time });
  expect(texts(talk)).toEqual(['Hello', 'Photo', '(Photo)', 'Hi']);
  expect(talk.messages().map(({ photo }) => photo)).toEqual(['', '', data.getChatUrlFromAws('a.jpg'), '']);
  expect(talk.messages().map(talk.isMine)).toEqual([true, true, true, false]);
  // The media store may have had another address then.
  await documents.merge(`chats/me-you/msgs/${time + 1}`, { msg: photoMark, photo: 'https://older/chats/s/b.jpg', timestamp: time + 1 });
  expect(talk.messages().at(-1)!.photo).toBe(data.getChatUrlFromAws('b.jpg'));
  talk.markRead();
  await settled();
  expect((await stored())!['me']).toBeGreaterThan(time);
});

it('goes on when it is opened over another one, which ends only then', async () => {
  const below = open();
  await settled();
  await below.write('Hello');
  const above = open();
  below.close();
  await settled();
  await above.write('Anybody?');
  expect([texts(below), texts(above), data.cur_chat_pairid]).toEqual([['Hello'], ['Hello', 'Anybody?'], 'me-you']);
});

it('brings both back who had left, and is begun anew where the other one has taken it away', async () => {
  const talk = open();
  await talk.write('Hello');
  for (const [acctid, uid] of [[7, 'me'], [8, 'you']] as const) {
    await documents.merge('chats/me-you', { users: removed(acctid), uids: removed(uid) });
  }
  await talk.write('Still there?');
  expect(await stored()).toMatchObject({ users: [7, 8], uids: ['me', 'you'], last_msg: 'Hello' });

  const merge = vi.spyOn(documents, 'merge').mockRejectedValueOnce(new Error('permission-denied'));
  await documents.delete('chats/me-you');
  await talk.write('Anybody?');
  await settled();
  expect(merge).toHaveBeenCalledTimes(3);
  expect(await stored()).toMatchObject({ users: [7, 8], last_msg: 'Anybody?' });
});

it('knows by its names whom it is with, also when they have left; the last one to leave takes it away', async () => {
  await open().write('Hello');
  await documents.merge('chats/me-you', { users: removed(8), uids: removed('you') });
  const talk = open({ ...(await stored()), id: 'me-you' });
  expect(talk.peer).toEqual({ acctid: 8, uid: 'you', nicknm: 'mina', image: 'mina.jpg' });
  await talk.leave();
  await settled();
  expect([await stored(), await documents.list({ collection: 'chats/me-you/msgs' })]).toEqual([undefined, []]);
});
