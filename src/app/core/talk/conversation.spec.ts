import { TestBed } from '@angular/core/testing';
import { Shelf } from '@app/device/shelf';
import { Hosted, type Query } from '@app/hosted/hosted';
import { MemoryDocuments } from '@app/hosted/hosted.testing';
import { removed } from '@app/hosted/query';
import { NEVER } from 'rxjs';
import { HttpSendProvider } from '../api/http-send';
import { DatahelperProvider } from '../session/datahelper';
import { UtilHelper } from '../ui/util-helper';
import { Conversation } from './conversation';
import { FireBaseService } from './firebase-service';
import { type Letter, Letters } from './letters';
import { PHOTO_STORE } from './photo-store';
import { photoMark, type Talk } from './talk';

let documents: MemoryDocuments;
let data: DatahelperProvider;
/** What the media host makes of a photo. */
let putPhoto: (picture: string) => Promise<string | undefined>;
/** What the person is told of, until they have read it. */
let alerts: (() => void)[];

const mina = { acctid: 8, uid: 'you', nicknm: 'mina', image: ['mina.jpg'] };
const open = (partner: ConstructorParameters<typeof Conversation>[0] = mina) => {
  const talk = TestBed.runInInjectionContext(() => new Conversation(partner));
  talk.open();
  return talk;
};
const stored = () => documents.get<Talk>('chats/me-you');
const texts = ({ messages }: Conversation) => messages().map(({ msg }) => msg);
const soon = setTimeout;
const settled = () => new Promise((resolve) => setTimeout(resolve));
const photo = { picture: 'data:a', width: 9, height: 6 };
/** The network of this phone, as far as messages need it. */
const network = (works: boolean) => {
  vi.restoreAllMocks();
  for (const way of ['fetch', 'say'] as const) if (!works) vi.spyOn(documents, way).mockRejectedValue(new Error('offline'));
};

/** The app begins; what the phone and the back end keep is there. */
const start = () => {
  const hosted = { documents: async () => documents, watch: (query: Query) => documents.watch(query), person$: NEVER };
  const channel = { send_chat_hide: async () => ({ result: 200 }) };
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: Hosted, useValue: hosted },
      { provide: HttpSendProvider, useValue: channel },
      { provide: PHOTO_STORE, useValue: (picture: string) => putPhoto(picture) },
      { provide: UtilHelper, useValue: { alertShow: (_flag: number, _data: unknown, read: () => void) => alerts.push(read) } },
    ],
  });
  data = TestBed.inject(DatahelperProvider);
  data.uid = 'me';
  data.setMyAcctId(7);
  data.setMyName('ann');
};

/** What still waits on this phone. */
const shelf = new Shelf<Letter>('zelvoria-letters');

beforeEach(async () => {
  documents = new MemoryDocuments();
  putPhoto = async (picture) => `${picture.at(-1)}.jpg`;
  alerts = [];
  await shelf.drop('');
  start();
});
afterEach(() => {
  vi.useRealTimers();
  network(true);
});

it('begins with its first message, and follows what both write', async () => {
  const talk = open();
  await settled();
  for (const text of ['Hello', '(Photo)']) await talk.write(text);
  expect(await stored()).toMatchObject({
    users: [7, 8], uids: ['me', 'you'], nicknm_pair: { 7: 'ann', 8: 'mina' }, image_pair: { 8: 'mina.jpg' }, last_msg: 'Photo',
  });
  const time = Date.now() + 1000;
  await documents.merge(`chats/me-you/msgs/${time}`, { acctid: 8, msg: 'Hi', photo: 'https://elsewhere/a.gif', timestamp: time });
  expect(texts(talk)).toEqual(['Hello', 'Photo', 'Hi']);
  expect(talk.messages().map(({ photo }) => photo)).toEqual(['', '', '']);
  expect(talk.messages().map(talk.isMine)).toEqual([true, true, false]);
  // The media host may have had another address then.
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
  expect([texts(below), texts(above), data.cur_chat_pairid]).toEqual([['Hello', 'Anybody?'], ['Hello', 'Anybody?'], 'me-you']);
});

it('holds what was written for whoever comes back before the back end shows it', async () => {
  const talk = open();
  await settled();
  const arrival = talk.write('Hello');
  talk.close();
  await arrival;
  network(false);
  vi.spyOn(documents, 'watch').mockReturnValue(NEVER);
  expect(texts(open())).toEqual(['Hello']);
});

it('brings both back who had left, and is begun anew where the other one has taken it away', async () => {
  const talk = open();
  await talk.write('Hello');
  for (const [acctid, uid] of [[7, 'me'], [8, 'you']] as const) {
    await documents.merge('chats/me-you', { users: removed(acctid), uids: removed(uid) });
  }
  await talk.write('Still there?');
  expect(await stored()).toMatchObject({ users: [7, 8], uids: ['me', 'you'], last_msg: 'Still there?' });

  await TestBed.inject(FireBaseService).deleteChatOneDoc('me-you');
  await talk.write('Anybody?');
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

describe('what had to wait for the network', () => {
  const first = { users: [8, 7], uids: ['you', 'me'], nicknm_pair: { 7: 'ann', 8: 'mina' } };
  const arrive: MemoryDocuments['say'] = (...all) => MemoryDocuments.prototype.say.apply(documents, all);
  /** The other one writes. */
  const say = (msg: string, now: number) => {
    const messages = [{ id: String(now), data: { acctid: 8, msg, photo: '' } }];
    return arrive({ talk: 'chats/me-you', first, messages }, now);
  };
  beforeEach(() => vi.useFakeTimers({ now: 1_000_000 }));

  it('is new to its reader: it stands after all that came before it, also when the app was closed meanwhile', async () => {
    const talk = open();
    await talk.write('Hello');
    network(false);
    for (const text of ['I cannot come', 'today']) void talk.write(text);
    await vi.advanceTimersByTimeAsync(300_000);
    await say('See you at two', Date.now());
    expect(talk.messages().map(({ msg, waiting }) => msg + (waiting ? '…' : ''))).toEqual([
      'Hello', 'See you at two', 'I cannot come…', 'today…',
    ]);

    start();
    network(true);
    await TestBed.inject(Letters).goOn();
    await vi.advanceTimersByTimeAsync(10);
    const next = open();
    await vi.advanceTimersByTimeAsync(10);
    expect(next.messages().map(({ msg, waiting }) => msg + (waiting ? '…' : ''))).toEqual([
      'Hello', 'See you at two', 'I cannot come', 'today',
    ]);
    expect(await shelf.all()).toEqual([]);
    // What the other one had written meanwhile stays new until it is in sight.
    const before = await stored();
    next.markRead();
    await vi.advanceTimersByTimeAsync(10);
    const { said_date, last_date, me } = (await stored())!;
    expect([before!['me'], said_date![8], me]).toEqual([1_000_000, 1_300_000, last_date]);
  });

  it('stands after what came while it was on its way, and once, though it stalled and was sent again', async () => {
    await say('Hello', 999_000);
    const talk = open();
    await vi.advanceTimersByTimeAsync(10);
    vi.spyOn(documents, 'say').mockImplementationOnce(async (...all) => {
      await new Promise((resolve) => setTimeout(resolve, 15_000));
      return arrive(...all);
    });
    void talk.write('From the tunnel');
    await vi.advanceTimersByTimeAsync(3000);
    await say('Where are you?', Date.now());
    for (const time of [9000, 9000]) {
      await vi.advanceTimersByTimeAsync(time);
      expect(talk.messages().map(({ msg, waiting }) => [msg, !!waiting])).toEqual([
        ['Hello', false], ['Where are you?', false], ['From the tunnel', false],
      ]);
    }
  });

  it('is said once and in its order, a photo too, whatever this clock says and whichever answer gets lost', async () => {
    await say('From the future', 5_000_000);
    vi.spyOn(documents, 'say').mockImplementationOnce(async (...all) => {
      await arrive(...all);
      throw new Error('lost');
    });
    const talk = open();
    void talk.writePhoto(photo);
    void talk.write("That's me");
    await vi.advanceTimersByTimeAsync(3000);
    expect(texts(talk)).toEqual(['From the future', '(Photo)', "That's me"]);
    expect(talk.messages()[1]).toMatchObject({ photo: 'data:a', waiting: true });
    await vi.advanceTimersByTimeAsync(3000);
    expect(texts(talk)).toEqual(['From the future', '(Photo)', "That's me"]);
    expect(talk.messages()[1]).toMatchObject({ photo: data.getChatUrlFromAws('a.jpg'), preview: 'data:a', width: 9, height: 6 });
    expect(await documents.list({ collection: 'chats/me-you/msgs' })).toHaveLength(3);
  });

  it('leaves the talk when it is refused, and waits for its writer', async () => {
    vi.spyOn(documents, 'say').mockRejectedValueOnce({ code: 'permission-denied' });
    const talk = open();
    void talk.write('Hello');
    void talk.write('Anybody?');
    await vi.advanceTimersByTimeAsync(10);
    expect(texts(talk)).toEqual(['Anybody?']);
    start();
    const letters = TestBed.inject(Letters);
    await letters.goOn();
    expect(letters.take('me-you', () => true)).toMatchObject([{ msg: 'Hello', end: 'refused' }]);
  });

  describe('with photos', () => {
    const send = (talk: Conversation, ...names: string[]) => {
      for (const name of names) void talk.writePhoto({ ...photo, picture: `data:${name}` });
    };
    const shown = ({ messages }: Conversation) =>
      messages().map(({ msg, photo, waiting }) => (photo.split('/').pop() || msg) + (waiting ? '…' : ''));
    /** The phone's files don't follow the test's clock. */
    const pass = async (time: number) => {
      await new Promise((resolve) => soon(resolve, 50));
      await vi.advanceTimersByTimeAsync(time);
    };
    const never = () => new Promise<never>(() => undefined);

    it('brings all of them in their order, once, though the app ended before they had left the phone', async () => {
      putPhoto = never;
      network(false);
      const before = open();
      void before.write('Look');
      send(before, ...'abcdef');
      void before.write("That's me");
      await pass(100);

      start();
      network(true);
      putPhoto = async (picture) => `${picture.at(-1)}.jpg`;
      const talk = open();
      TestBed.inject(Letters).goOn();
      await pass(5000);
      expect(shown(talk)).toEqual(['Look', ...[...'abcdef'].map((name) => `${name}.jpg`), "That's me"]);
      expect(await shelf.all()).toEqual([]);
    });

    it('lets words pass a photo that takes longer than ten seconds', async () => {
      putPhoto = never;
      const talk = open();
      send(talk, 'a');
      void talk.write('Look');
      await pass(9000);
      expect(shown(talk)).toEqual(['data:a…', 'Look…']);
      await pass(1100);
      expect(shown(talk)).toEqual(['Look', 'data:a…']);
    });

    it('leaves a talk for good, whatever was on its way there', async () => {
      vi.spyOn(documents, 'say').mockImplementationOnce(async (...all) => {
        await new Promise((resolve) => setTimeout(resolve, 1000));
        return arrive(...all);
      });
      await say('Hello', Date.now());
      const talk = open();
      await pass(10);
      talk.markRead();
      void talk.write('Look');
      send(talk, 'a');
      await talk.leave();
      await pass(5000);
      expect([shown(talk), (await stored())!.users]).toEqual([['Hello', 'Look'], [8]]);
    });

    it('waits in a tunnel, also with one that was on its way', async () => {
      const line = vi.spyOn(navigator, 'onLine', 'get');
      const tries: string[] = [];
      putPhoto = async (picture) => {
        tries.push(picture);
        if (tries.length === 1) line.mockReturnValue(false);
        return tries.length > 1 ? 'a.jpg' : undefined;
      };
      const talk = open();
      send(talk, 'a');
      await pass(9000);
      expect([shown(talk), tries.length, alerts]).toEqual([['data:a…'], 1, []]);
      line.mockReturnValue(true);
      dispatchEvent(new Event('online'));
      await pass(4000);
      expect(shown(talk)).toEqual(['a.jpg']);
    });

    it('says once that they failed, until that was read', async () => {
      putPhoto = async () => undefined;
      send(open(), ...'abc');
      await pass(3000);
      expect(alerts).toHaveLength(1);
      start();
      TestBed.inject(Letters).goOn();
      await pass(100);
      expect(alerts).toHaveLength(2);
      alerts[1]();
      start();
      const letters = TestBed.inject(Letters);
      letters.goOn();
      await pass(100);
      expect(alerts).toHaveLength(2);
      expect(letters.take('me-you', () => true).map(({ picture }) => picture)).toEqual(['data:a', 'data:b', 'data:c']);
    });
  });
});
