import { TestBed } from '@angular/core/testing';
import { CallFailure } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { provideTranslateService } from '@ngx-translate/core';
import { comments, type Texts } from './comments';
import { Thread, type ThreadSource } from './thread';

const [me, bo, ann] = [1, 2, 3];
const row = (idx: number, acctid: number, toidx = 0) =>
  ({ idx, acctid, nicknm: ['', 'me', 'bo', 'ann'][acctid], comment: `${idx}`, toidx, toacctid: 0, avatar: '', ddate: '2027-03-10 09:00:00' });

/** Questions stand the newest first, and not all of them at once. */
const texts: Texts = { ...comments, first: 'newest', atFirst: 20 };

describe('a thread', () => {
  const source = {
    // A reply to 10 was written after 12 had come.
    about: {},
    name: 'story 1',
    load: vi.fn(async () => [row(10, bo), row(13, ann, 10), row(12, ann)]),
    create: vi.fn<ThreadSource['create']>(),
    remove: vi.fn<ThreadSource['remove']>(),
    owner: () => bo,
    added: vi.fn(),
    deleted: vi.fn(),
    counted: vi.fn(),
  };
  const presentToast = vi.fn();
  let thread: Thread;
  const shown = () => thread.rows().map(({ idx, tonm = '' }) => idx + tonm);

  beforeEach(async () => {
    vi.clearAllMocks();
    const utilHelper = { presentToast, btnFeedback: vi.fn() };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: UtilHelper, useValue: utilHelper },
        { provide: HttpSendProvider, useValue: { askAgain: () => undefined } },
      ],
    });
    const session = TestBed.inject(DatahelperProvider);
    session.acct_type.set('usr');
    session.setMyAcctId(me);
    session.setMyName('me');
    thread = TestBed.runInInjectionContext(() => new Thread(source));
    await thread.load();
  });

  it('joins a reply to a reply to its thread, and addresses who is answered', async () => {
    source.create.mockResolvedValueOnce({ result: 200, idx: 20 }).mockResolvedValueOnce({ result: 200, idx: 21 });
    thread.answer(thread.rows().find(({ idx }) => idx === 13)!);
    thread.text.set('Yes');
    await thread.send();
    expect(source.create).toHaveBeenCalledWith({ acctid: me, nicknm: 'me', comment: 'Yes', toidx: 10, toacctid: ann });
    expect(shown()).toEqual(['10', '13bo', '20ann', '12']);

    thread.text.set('Hello all');
    await thread.send();
    expect(source.create).toHaveBeenLastCalledWith(expect.objectContaining({ toidx: 0, toacctid: bo }));
    expect(shown()).toEqual(['10', '13bo', '20ann', '12', '21']);
  });

  it('sends once, and keeps what was typed until it has arrived', async () => {
    thread.text.set('Yes');
    source.create.mockRejectedValueOnce(new CallFailure('transport'));
    await thread.send();
    expect([thread.text(), thread.sending()]).toEqual(['Yes', false]);

    thread.answer(thread.rows()[0]);
    source.create.mockResolvedValueOnce({ result: 336 });
    await Promise.all([thread.send(), thread.send()]);
    expect(source.create).toHaveBeenCalledTimes(2);
    expect(presentToast).toHaveBeenCalledWith('COMMENT_DELETED_INFO', 'middle');
    expect([thread.text(), thread.answering(), shown().length]).toEqual(['Yes', undefined, 3]);
  });

  it('says so when a comment is refused, and keeps the text', async () => {
    source.create.mockResolvedValueOnce({ result: 404 });
    thread.text.set('Yes');
    await thread.send();
    expect([presentToast.mock.lastCall, thread.text(), shown().length]).toEqual([['NETWORK_DATA_ERR', 'middle'], 'Yes', 3]);
  });

  it('keeps to its subject: what comes late for another one is counted there and shown nowhere', async () => {
    let answer!: (reply: { result: number; idx: number }) => void;
    source.create.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    thread.answer(thread.rows()[0]);
    thread.text.set('Yes');
    const sent = thread.send();
    const other = { ...source, about: {}, name: 'story 2', load: async () => [row(30, ann)], added: vi.fn() };
    await thread.show(other);
    expect([shown(), thread.text(), thread.answering()]).toEqual([['30'], '', undefined]);
    answer({ result: 200, idx: 31 });
    await sent;
    expect([shown(), source.added.mock.calls.length, other.added.mock.calls.length]).toEqual([['30'], 1, 0]);
  });

  it('shows private questions and their answers to whom they are for; only who is asked answers', async () => {
    const rows = [
      { ...row(10, ann), hideflg: 1 }, { ...row(11, bo, 10), toacctid: ann }, { ...row(12, ann), hideflg: 2 }, { ...row(13, me), hideflg: 2 },
    ];
    const questions = (owner: number) => ({ ...source, about: {}, kind: 'questions' as const, texts, load: async () => rows, owner: () => owner });
    const rights = () => thread.rows().map((one) => [one.idx, thread.mayRead(one), thread.mayAnswer(one)]);
    await thread.show(questions(bo));
    expect(rights()).toEqual([[13, true, false], [12, false, false], [10, true, false], [11, false, false]]);
    await thread.show(questions(me));
    expect(rights()).toEqual([[13, true, false], [12, true, true], [10, true, true], [11, true, false]]);
  });

  it('has a field for questions only while someone asks or answers, and shows all of them once one has come', async () => {
    const rows = Array.from({ length: 21 }, (_, k) => ({ ...row(k + 1, ann), hideflg: 1 }));
    await thread.show({ ...source, about: {}, kind: 'questions', texts, load: async () => rows, owner: () => bo });
    expect([thread.mayWrite(), thread.shown().length]).toEqual([false, 20]);
    thread.asking.set(true);
    thread.text.set('When?');
    source.create.mockResolvedValueOnce({ result: 500 }).mockResolvedValueOnce({ result: 200, idx: 30 });
    await thread.send();
    expect([thread.mayWrite(), thread.text()]).toEqual([true, 'When?']);
    await thread.send();
    expect([thread.mayWrite(), thread.text(), thread.shown().length]).toEqual([false, '', 22]);
  });

  it('leaves open the answer that is begun while another one is on its way', async () => {
    await thread.show({ ...source, about: {}, kind: 'questions', texts, load: async () => [row(1, ann), row(2, ann)], owner: () => me });
    const [second, first] = thread.rows();
    let arrive!: (reply: { result: number; idx: number }) => void;
    source.create.mockReturnValueOnce(new Promise((resolve) => (arrive = resolve)));
    thread.answer(first);
    thread.text.set('Yes');
    const sent = thread.send();
    thread.answer(second);
    arrive({ result: 200, idx: 30 });
    await sent;
    expect([shown(), thread.answering(), thread.text()]).toEqual([['2', '1', '30ann'], second, '']);
  });

  it('takes over a comment that had arrived though its reply got lost', async () => {
    thread.text.set('Yes');
    source.create.mockRejectedValueOnce(new CallFailure('transport'));
    await thread.send();
    source.load.mockResolvedValueOnce([row(10, bo), { ...row(20, me), comment: 'Yes' }]);
    await thread.send();
    expect([source.create.mock.calls.length, shown().includes('20'), thread.text()]).toEqual([1, true, '']);
  });

  it('takes nothing back that had arrived: other words are another comment', async () => {
    thread.text.set('Yes');
    source.create.mockRejectedValueOnce(new CallFailure('transport')).mockResolvedValueOnce({ result: 200, idx: 21 });
    await thread.send();
    source.load.mockResolvedValueOnce([row(10, bo), { ...row(20, me), comment: 'Yes' }]);
    thread.text.set('No');
    await thread.send();
    expect([source.create, source.remove, source.added].map(({ mock }) => mock.calls.length)).toEqual([2, 0, 2]);
    expect(thread.text()).toBe('');
  });

  it('keeps what was said while its list was on its way', async () => {
    let arrive!: () => void;
    source.load.mockImplementationOnce(() => new Promise((resolve) => (arrive = () => resolve([row(10, bo)]))));
    const loaded = thread.load();
    await vi.waitFor(() => expect(arrive).toBeDefined());
    source.create.mockResolvedValueOnce({ result: 200, idx: 20 });
    thread.text.set('Yes');
    await thread.send();
    arrive();
    await loaded;
    expect([shown(), source.counted.mock.lastCall]).toEqual([['10', '20'], [2]]);
  });

  it('keeps its comments when it can’t be loaded again', async () => {
    source.load.mockRejectedValueOnce(new Error('no network'));
    await thread.load();
    expect([thread.state(), shown().length]).toEqual(['failed', 3]);
  });
});
