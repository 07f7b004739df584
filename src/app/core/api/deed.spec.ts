import { TestBed } from '@angular/core/testing';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { Settings } from '@app/device/settings';
import { settingsOn } from '@app/device/settings.testing';
import { CallFailure } from './calls';
import { Deed } from './deed';
import { printOf } from './trace';

type Gift = { to: string; spamt: number };
type Kinds = { tells?: boolean; changes?: boolean; lasts?: boolean; alike?: boolean; draft?: () => number };
type Given = Gift & { idx: number; by: number };

/** What the back end holds, whatever the phone has heard of it. */
let given: Given[];
let network: 'works' | 'loses the command' | 'loses the reply' | 'spoils the reply' | 'brings nothing' | 'does nothing' | 'refuses' | 'tells nothing';
let disk: Map<string, string>;
let told: unknown[];

const phone = (acctid: number) => {
  TestBed.resetTestingModule();
  const session = { acctid, getMyAcctId: () => session.acctid };
  const util = { presentToast: (text: string) => told.push(text) };
  const providers = [[Settings, settingsOn(disk)], [DatahelperProvider, session], [UtilHelperLite, util]];
  TestBed.configureTestingModule({ providers: providers.map(([provide, useValue]) => ({ provide, useValue })) });
  return session;
};

const command = async (change: () => Given): Promise<Partial<Given> & { result?: number }> => {
  if (network === 'loses the command') throw new CallFailure('transport');
  if (network === 'refuses') return { result: 500 };
  if (network === 'does nothing') return {};
  const made = change();
  if (network === 'loses the reply') throw new CallFailure('transport');
  if (network === 'spoils the reply') throw new CallFailure('status', undefined);
  return network === 'brings nothing' ? {} : made;
};

const make = (session: { acctid: number }, { tells, changes, lasts, alike, draft }: Kinds = {}) => {
  const look = async () => {
    if (network === 'tells nothing') throw new CallFailure('status', 500);
    return given.filter(({ by }) => by === session.acctid);
  };
  return TestBed.runInInjectionContext(
    () =>
      new Deed<Gift, Partial<Given>, number[]>('gift', {
        before: async () => (await look()).map(({ idx }) => idx),
        send: (gift) => command(() => given[given.push({ ...gift, idx: given.length + 1, by: session.acctid }) - 1]),
        find: async ({ to, spamt }, before) => (await look()).find((one) => !before.includes(one.idx) && (alike || (printOf(one.to) === to && one.spamt === spamt))),
        brings: 'idx',
        draft,
        ...(tells && { follow: ({ what }) => void told.push(what.spamt) }),
        ...(changes && {
          follow: ({ made: { idx }, isHere }, gift) => !isHere || command(() => Object.assign(given.find((one) => one.idx === idx)!, gift)),
        }),
        ...(lasts && { settled: ({ spamt }, made) => told.push(`${spamt} ${made ? 'arrived' : 'lost'}`) }),
      }),
  );
};

beforeEach(() => {
  given = [{ to: 'Bo', spamt: 50, idx: 1, by: 1 }];
  network = 'works';
  disk = new Map();
  told = [];
});

const what = () => given.slice(1).map(({ to, spamt }) => `${to} ${spamt}`);
const gift = (words: string) => ({ to: words.split(' ')[0], spamt: Number(words.split(' ')[1]) });

const give = async (giving: ReturnType<typeof make>, words: string, how: typeof network) => {
  network = how;
  await giving.do(gift(words)).catch((failure) => expect(failure).toMatchObject({ unanswered: true }));
};

/** It is found by what stays as it is. */
const change = { changes: true, alike: true };

/** Each try with what the network does to it, and what there is in the end. Before the first one, Bo got 50 already. */
it.each<[string, Kinds, [string, typeof network][], string[], unknown[]]>([
  ['lost on its way there', {}, [['Bo 50', 'loses the command'], ['Bo 50', 'works']], ['Bo 50'], []],
  ['lost on its way back', {}, [['Bo 50', 'loses the reply'], ['Bo 50', 'works']], ['Bo 50'], []],
  ['spoilt on its way back', {}, [['Bo 50', 'spoils the reply'], ['Bo 50', 'works']], ['Bo 50'], []],
  ['nobody can say whether it arrived', {}, [['Bo 50', 'loses the reply'], ['Bo 50', 'tells nothing'], ['Bo 50', 'works']], ['Bo 50'], []],
  ['answered with nothing', {}, [['Bo 50', 'brings nothing']], ['Bo 50'], []],
  ['answered with nothing, and not done', {}, [['Bo 50', 'does nothing'], ['Bo 50', 'works']], ['Bo 50'], ['NETWORK_FAIL']],
  ['refused', {}, [['Bo 50', 'refuses'], ['Bo 60', 'works']], ['Bo 60'], []],
  ['said twice on purpose', {}, [['Bo 50', 'works'], ['Bo 50', 'works']], ['Bo 50', 'Bo 50'], []],
  ['another one after a lost one', {}, [['Bo 50', 'loses the command'], ['Cy 50', 'works'], ['Bo 50', 'works']], ['Cy 50', 'Bo 50'], []],
  ['another one after it had arrived', {}, [['Bo 50', 'loses the reply'], ['Bo 60', 'works']], ['Bo 50', 'Bo 60'], []],
  ['another one, where the person must know', { tells: true }, [['Bo 50', 'loses the reply'], ['Bo 500', 'works']], ['Bo 50'], [50]],
  ['the same, and sent again', { tells: true }, [['Bo 50', 'loses the reply'], ['Bo 5', 'works'], ['Bo 5', 'works']], ['Bo 50', 'Bo 5'], [50]],
  ['changed, where that goes', change, [['Bo 50', 'loses the reply'], ['Bo 60', 'works']], ['Bo 60'], []],
  ['changed, and the change lost', change, [['Bo 50', 'loses the reply'], ['Bo 60', 'loses the command'], ['Bo 60', 'works']], ['Bo 60'], []],
  ['changed, and the change refused', change, [['Bo 50', 'loses the reply'], ['Bo 60', 'refuses'], ['Bo 60', 'works']], ['Bo 60'], []],
  ['changed back', change, [['Bo 50', 'loses the reply'], ['Bo 60', 'loses the reply'], ['Bo 50', 'works']], ['Bo 50'], []],
  ['one that nothing tells from another', { alike: true }, [['Bo 50', 'loses the command'], ['Cy 70', 'works'], ['Bo 50', 'works']], ['Cy 70', 'Bo 50'], []],
])('counts once: %s', async (_, rules, tries, there, heard) => {
  const giving = make(phone(1), rules);
  for (const [words, how] of tries) await give(giving, words, how);
  expect([what(), told]).toEqual([there, heard]);
});

it('is corrected once, also when its editor was closed before the answer', async () => {
  let draft = 1;
  const open = () => make(phone(1), { ...change, draft: () => draft });
  const editor = open();
  await give(editor, 'Bo 50', 'loses the reply');
  draft = 2;
  await give(editor, 'Bo 60', 'loses the reply');
  await give(open(), 'Bo 60', 'works');
  expect(what()).toEqual(['Bo 60']);
});

it('belongs to whoever did it, also after a restart', async () => {
  await give(make(phone(1), { lasts: true }), 'Bo 50', 'loses the reply');
  network = 'works';
  await make(phone(2), { lasts: true }).settle();
  expect(told).toEqual([]);
  // Someone else signs in while it is looked up whether the earlier one has arrived.
  const back = phone(1);
  const giving = make(back, { lasts: true });
  const late = giving.do(gift('Cy 70'));
  back.acctid = 2;
  await expect(late).rejects.toMatchObject({ kind: 'left' });
  back.acctid = 1;
  await giving.settle();
  await giving.settle();
  expect([what(), told, disk.size]).toEqual([['Bo 50'], ['50 arrived'], 0]);
});

it('is the same that is settled while it waits for its turn', async () => {
  await give(make(phone(1), { lasts: true }), 'Bo 50', 'loses the reply');
  network = 'works';
  const restarted = make(phone(1), { lasts: true });
  await Promise.all([restarted.settle(), restarted.do(gift('Bo 50'))]);
  expect([what(), told]).toEqual([['Bo 50'], ['50 arrived']]);
});

it('stays with the run that has made it as long as that one lives', async () => {
  const names = new Set<string>();
  const request = (name: string, ...[work, more]: (() => Promise<unknown>)[]) => {
    names.add(name);
    return (more ?? work)().finally(() => names.delete(name));
  };
  vi.stubGlobal('navigator', { locks: { request, query: async () => ({ held: [...names].map((name) => ({ name })) }) } });
  const giving = make(phone(1), { lasts: true });
  await give(giving, 'Bo 50', 'loses the reply');
  network = 'works';
  const tab = make(phone(1), { lasts: true });
  await tab.settle();
  for (const one of [tab, giving, tab]) await one.do(gift('Bo 50'));
  expect([what(), told]).toEqual([['Bo 50', 'Bo 50'], []]);
  vi.unstubAllGlobals();
});

it('counts too where somebody keeps sites from storing anything', async () => {
  const denied = () => Promise.reject(new DOMException('The request was denied.', 'SecurityError'));
  vi.stubGlobal('navigator', { locks: { request: denied, query: denied } });
  await give(make(phone(1)), 'Bo 50', 'works');
  expect(what()).toEqual(['Bo 50']);
  vi.unstubAllGlobals();
});

it('is the same as long as the person stands there, and for a while after that', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const later = () => vi.setSystemTime(Date.now() + 3_600_000);
  const giving = make(phone(1));
  await give(giving, 'Bo 50', 'loses the reply');
  later();
  await give(giving, 'Bo 50', 'works');
  expect(what()).toEqual(['Bo 50']);

  await give(giving, 'Cy 70', 'loses the reply');
  // What stays on the phone tells nothing of anybody.
  expect([...disk].join()).not.toMatch(/Cy\b/);
  await give(make(phone(1)), 'Cy 70', 'works');
  await give(giving, 'Di 90', 'loses the reply');
  later();
  await give(make(phone(1)), 'Di 90', 'works');
  expect(what()).toEqual(['Bo 50', 'Cy 70', 'Di 90', 'Di 90']);

  // What still stands in its editor has no end, until it is touched.
  for (const draft of [() => 1, () => 1, () => 2]) {
    await give(make(phone(1), { draft }), 'Ed 10', 'loses the reply');
    later();
  }
  expect(what().filter((words) => words === 'Ed 10')).toHaveLength(2);
  vi.useRealTimers();
});
