import { TestBed } from '@angular/core/testing';
import { Hosted, type Person, type Query } from '@app/hosted/hosted';
import { MemoryDocuments } from '@app/hosted/hosted.testing';
import { filter, finalize, NEVER, type Observable, Subject } from 'rxjs';
import { ParamProvider } from '../param/param';
import { DatahelperProvider } from '../session/datahelper';
import { FireBaseService } from './firebase-service';
import { type MessageRow, PaginationService } from './pagination-service';

let documents: MemoryDocuments;
/** Without it, live queries are silent. */
let connected: boolean;
let online: string[];
let person$: Subject<Person | null>;
let data: DatahelperProvider;

const settled = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => {
  documents = new MemoryDocuments();
  connected = true;
  online = [];
  person$ = new Subject();
  const hosted = {
    person$,
    documents: async () => documents,
    watch: (query: Query) => documents.watch(query).pipe(filter(() => connected)),
    presence: async () => ({
      online(uid: string): Observable<never> {
        online.push(uid);
        return NEVER.pipe(finalize(() => online.splice(online.indexOf(uid), 1)));
      },
    }),
  };
  TestBed.configureTestingModule({ providers: [{ provide: Hosted, useValue: hosted }] });
  data = TestBed.inject(DatahelperProvider);
  data.uid = 'me';
});

describe('the talk list', () => {
  const badge = () => TestBed.inject(ParamProvider).new_badge.chat_all();
  const news = () => data.getChatTab().map(({ id, newmark }) => `${id}${newmark ? '*' : ''}`);
  const talk = (peer: string, last_date: number, read?: number, last_nicknm = peer) =>
    documents.merge(`chats/me-${peer}`, { uids: ['me', peer], last_nicknm, last_date, ...(read !== undefined && { me: read }) });
  let fbs: FireBaseService;
  beforeEach(() => (fbs = TestBed.inject(FireBaseService)));

  it('marks what was not read, unless a talk is open', async () => {
    fbs.init_fb_chat();
    await settled();
    expect([news(), badge()]).toEqual([[], 0]);

    await talk('ann', 5, 5);
    await talk('ben', 5, 4);
    await talk('cho', 5);
    fbs.init_fb_chat();
    await settled();
    expect([news(), badge()]).toEqual([['me-ann', 'me-ben*', 'me-cho*'], 1]);

    data.cur_chat_pairid = 'me-ben';
    fbs.init_fb_chat();
    await settled();
    expect([news(), badge()]).toEqual([['me-ann', 'me-ben', 'me-cho'], 0]);

    await fbs.addChatReadTime('me-ben', 'me', 60_000);
    fbs.init_fb_chat();
    await settled();
    expect(await fbs.getChatOneUsr('me-ben')).toMatchObject({ me: 60_000 });
  });

  it("marks nothing after a person's own last words but what came just before them", async () => {
    data.setMyAcctId(7);
    data.setMyName('mina');
    // An agency may have a performer's name, and people change theirs.
    for (const [peer, mine, theirs, last_nicknm] of [['ann', 5, 3, 'mina'], ['ben', 5, 4, 'mina'], ['cho', 5, 3, 'min'], ['mina', 4, 5, 'mina']] as const) {
      await talk(peer, 5, 3, last_nicknm);
      await documents.merge(`chats/me-${peer}`, { nicknm_pair: { 7: 'mina', 8: peer }, said_date: { 7: mine, 8: theirs } });
    }
    fbs.init_fb_chat();
    await settled();
    expect(news()).toEqual(['me-ann', 'me-ben*', 'me-cho', 'me-mina*']);
  });

  it('passes a burst of changes on as its first and its last', async () => {
    vi.useFakeTimers();
    const shown: number[] = [];
    fbs.chat_callback = () => shown.push(data.getChatTab().length);
    fbs.reinit_fb_chat();
    for (const peer of ['ann', 'ben', 'cho']) await talk(peer, 1);
    expect(shown).toEqual([0]);
    await vi.advanceTimersByTimeAsync(200);
    expect(shown).toEqual([0, 3]);
    fbs.unsubscribe_all_chat();
    vi.useRealTimers();
  });

  it('never shows the talks of whoever has left the phone', async () => {
    await talk('ann', 5);
    fbs.init_fb_chat();
    data.uid = 'you';
    await settled();
    expect([news(), badge()]).toEqual([[], 0]);
  });

  it('keeps a talk for the other one when an account is deleted, and takes it away with the last one', async () => {
    await fbs.createChatDoc('me-you', { users: [1, 2], uids: ['me', 'you'] });
    await documents.merge('chats/me-you/msgs/1', { timestamp: 1 });
    await fbs.deleteFromAllChat(1);
    expect(await fbs.getChatOneUsr('me-you')).toEqual({ users: [2], uids: ['me', 'you'] });
    data.uid = 'you';
    await fbs.deleteFromAllChat(2);
    expect([await fbs.getChatOneUsr('me-you'), await documents.get('chats/me-you/msgs/1')]).toEqual([undefined, undefined]);
  });

  it('keeps messages apart that two phones write in the same millisecond', () => {
    vi.useFakeTimers();
    const ids = ['me', 'me', 'you', 'you'].map((uid) => {
      data.uid = uid;
      return fbs.newMessageId('me-you');
    });
    expect(new Set(ids).size).toBe(4);
  });

  it('shows only the last person of this phone as online, until they sign out', async () => {
    fbs.monitoringFbUserState('me', 'token', '1.0.0');
    await settled();
    fbs.monitoringFbUserState('you', 'token', '1.0.0');
    await settled();
    expect(online).toEqual(['you']);
    const left = vi.spyOn(online, 'splice');
    fbs.monitoringFbUserState('you', 'token', '1.0.0');
    await settled();
    expect([online, left.mock.calls.length]).toEqual([['you'], 0]);
    person$.next(null);
    expect(online).toEqual([]);
    fbs.monitoringFbUserState('you', 'token', '1.0.0');
    await settled();
    expect(online).toEqual(['you']);
  });
});

describe('the messages of a talk', () => {
  let page: PaginationService;
  let shown: MessageRow[];
  const write = (pairid: string, from: number, to = from, fields = {}) => {
    for (let time = from; time <= to; time++) {
      void documents.merge(`chats/${pairid}/msgs/${time}`, { msg: `${pairid} ${time}`, timestamp: time, ...fields });
    }
  };
  const open = async (pairid: string) => {
    page.init('chats', 'msgs', 'timestamp', pairid, 0, { prepend: false });
    page.data$.subscribe((rows) => (shown = rows));
    await settled();
  };
  const leave = () => {
    page.reset();
    page.unsubscribe();
  };
  const times = () => shown.map(({ timestamp }) => timestamp).sort((a, b) => a - b);
  const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, k) => from + k);
  beforeEach(() => (page = TestBed.inject(PaginationService)));

  it('come page by page, each once', async () => {
    write('a-b', 1, 45);
    await open('a-b');
    for (const oldest of [26, 6, 1, 1]) {
      expect(times()).toEqual(range(oldest, 45));
      await page.more();
    }
  });

  it('follow what is written and hidden', async () => {
    write('a-b', 1, 9);
    await open('a-b');
    write('a-b', 10);
    expect(shown.at(-1)?.timestamp).toBe(10);
    const place = shown.findIndex(({ timestamp }) => timestamp === 8);
    write('a-b', 8, 8, { hide_opt: 1 });
    expect(shown[place]).toMatchObject({ timestamp: 8, hide_opt: 1 });
    expect(times()).toEqual(range(1, 10));
  });

  it('have no gap after a lost connection', async () => {
    write('a-b', 1, 3);
    await open('a-b');
    connected = false;
    write('a-b', 4, 60);
    connected = true;
    write('a-b', 61);
    await settled();
    expect(times()).toEqual(range(1, 61));
  });

  it('of a talk just left never reach the next one, which is live from the start', async () => {
    write('a-b', 1, 30);
    const read = documents.fetch;
    const slowly = vi.spyOn(documents, 'fetch').mockImplementationOnce(async (query) => {
      await new Promise((resolve) => setTimeout(resolve, 20));
      return read(query);
    });
    connected = false;
    await open('a-b');
    leave();
    connected = true;
    await open('a-c');
    await slowly.mock.results[0].value;
    write('a-c', 99);
    expect(times()).toEqual([99]);
  });
});
