import { TestBed } from '@angular/core/testing';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { Settings } from '@app/device/settings';
import { settingsOn } from '@app/device/settings.testing';
import { CallFailure } from './calls';
import { Deed } from './deed';
import { Deeds } from './deeds';
import { printOf } from './trace';

type Gift = { to: string; spamt: number };
type Kinds = { change?: boolean; undo?: boolean; lasts?: boolean; draft?: string; alike?: boolean };
type Given = Gift & { idx: number; by: number };

/** What the back end holds, whatever the phone has heard of it. */
let given: Given[];
let network: 'works' | 'loses the command' | 'loses the reply' | 'brings nothing' | 'does nothing' | 'refuses' | 'is gone';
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
  return network === 'brings nothing' ? {} : made;
};

const make = (session: { acctid: number }, { change, undo, lasts, draft, alike }: Kinds = {}) => {
  const look = async () => {
    if (network === 'is gone') throw new CallFailure('transport');
    return given.filter(({ by }) => by === session.acctid);
  };
  return TestBed.runInInjectionContext(
    () =>
      new Deed<Gift, Partial<Given>, number[]>('gift', {
        before: async () => (await look()).map(({ idx }) => idx),
        send: (gift) => command(() => given[given.push({ ...gift, idx: given.length + 1, by: session.acctid }) - 1]),
        find: async ({ to, spamt }, before) => (await look()).find((one) => !before.includes(one.idx) && (alike || (printOf(one.to) === to && one.spamt === spamt))),
        brings: 'idx',
        ...(change && { change: (gift, { idx }) => command(() => Object.assign(given.find((one) => one.idx === idx)!, gift)) }),
        ...(undo && {
          undo: async ({ idx }) => {
            given = given.filter((one) => one.idx !== idx);
            return true;
          },
        }),
        ...(!alike && { tell: ({ spamt }) => told.push(spamt) }),
        ...(lasts && { settled: ({ spamt }, made) => told.push(`${spamt} ${made ? 'arrived' : 'lost'}`) }),
        draft,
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

/** Each try with what the network does to it, and what there is in the end. Before the first one, Bo got 50 already. */
it.each<[string, Kinds, [string, typeof network][], string[], unknown[]]>([
  ['lost on its way there', {}, [['Bo 50', 'loses the command'], ['Bo 50', 'works']], ['Bo 50'], []],
  ['lost on its way back', {}, [['Bo 50', 'loses the reply'], ['Bo 50', 'works']], ['Bo 50'], []],
  ['nobody can say whether it arrived', {}, [['Bo 50', 'loses the reply'], ['Bo 50', 'is gone'], ['Bo 50', 'works']], ['Bo 50'], []],
  ['answered with nothing', {}, [['Bo 50', 'brings nothing']], ['Bo 50'], []],
  ['answered with nothing, and not done', {}, [['Bo 50', 'does nothing'], ['Bo 50', 'works']], ['Bo 50'], ['NETWORK_FAIL']],
  ['refused', {}, [['Bo 50', 'refuses'], ['Bo 60', 'works']], ['Bo 60'], []],
  ['said twice on purpose', {}, [['Bo 50', 'works'], ['Bo 50', 'works']], ['Bo 50', 'Bo 50'], []],
  ['another one after a lost one', {}, [['Bo 50', 'loses the command'], ['Cy 50', 'works'], ['Bo 50', 'works']], ['Cy 50', 'Bo 50'], []],
  ['another amount after it had arrived', {}, [['Bo 50', 'loses the reply'], ['Bo 500', 'works']], ['Bo 50'], [50]],
  ['the same, and sent again', {}, [['Bo 50', 'loses the reply'], ['Bo 500', 'works'], ['Bo 500', 'works']], ['Bo 50', 'Bo 500'], [50]],
  ['changed, where that goes', { change: true }, [['Bo 50', 'loses the reply'], ['Bo 60', 'works']], ['Bo 60'], []],
  ['changed, and the change lost', { change: true }, [['Bo 50', 'loses the reply'], ['Bo 60', 'loses the command'], ['Bo 60', 'works']], ['Bo 60'], []],
  ['changed, and the change refused', { change: true }, [['Bo 50', 'loses the reply'], ['Bo 60', 'refuses'], ['Bo 60', 'works']], ['Bo 60'], []],
  ['changed back', { change: true }, [['Bo 50', 'loses the reply'], ['Bo 60', 'loses the reply'], ['Bo 50', 'works']], ['Bo 50'], []],
  ['taken back for another', { undo: true }, [['Bo 50', 'loses the reply'], ['Bo 60', 'loses the reply'], ['Bo 60', 'works']], ['Bo 60'], []],
  ['one that nothing tells from another', { alike: true }, [['Bo 50', 'loses the command'], ['Cy 70', 'works'], ['Bo 50', 'works']], ['Cy 70', 'Bo 50'], []],
])('counts once, as it was chosen last: %s', async (_, rules, tries, there, heard) => {
  const giving = make(phone(1), rules);
  for (const [words, how] of tries) {
    network = how;
    await giving.do(gift(words)).catch((failure) => expect(failure).toBeInstanceOf(CallFailure));
  }
  expect([what(), told]).toEqual([there, heard]);
});

it('belongs to whoever did it, also after a restart', async () => {
  network = 'loses the reply';
  await make(phone(1), { lasts: true }).do(gift('Bo 50')).catch(() => undefined);
  network = 'works';
  const next = phone(2);
  await make(next, { lasts: true }).settle();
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
  expect([what(), told]).toEqual([['Bo 50'], ['50 arrived']]);
});

it('is done after what is looked up or tried already, and forgets no other try', async () => {
  const giving = make(phone(1), { lasts: true });
  network = 'loses the command';
  await giving.do(gift('Bo 50')).catch(() => undefined);
  // The app has started again and still looks for it, when the person gives it once more, and that reply gets lost.
  const restarted = make(phone(1), { lasts: true });
  network = 'works';
  const settling = restarted.settle();
  const again = restarted.do(gift('Bo 50'));
  await settling;
  network = 'loses the reply';
  await expect(again).rejects.toThrow();
  network = 'works';
  await restarted.do(gift('Bo 50'));
  expect([what(), told, disk.size]).toEqual([['Bo 50'], ['50 lost'], 0]);
});

it('is the same as long as its words stand in their editor, also after a restart, and then no more', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const rules = { draft: 'post/create' };
  const send = async () => {
    network = 'loses the reply';
    await make(phone(1), rules).do(gift('Bo 50')).catch(() => undefined);
    network = 'works';
    vi.setSystemTime(Date.now() + 3_600_000);
    phone(1);
  };
  await send();
  // What stays on the phone tells nothing of anybody.
  expect([...disk].join()).not.toMatch(/Bo\b/);
  await make(phone(1), rules).do(gift('Bo 50'));
  expect(what()).toEqual(['Bo 50']);

  await send();
  await TestBed.inject(Deeds).release('post/create');
  await make(phone(1), rules).do(gift('Bo 50'));
  expect(what()).toEqual(['Bo 50', 'Bo 50', 'Bo 50']);
  await send();
  await TestBed.inject(Deeds).leave();
  expect(disk.size).toBe(0);
  vi.useRealTimers();
});

it('looks for what it has learnt on its way, also after a restart', async () => {
  const sought: string[] = [];
  const pay = () => {
    phone(1);
    const rules = {
      send: async (what: string, learn: (more: string) => Promise<void>): Promise<string> => {
        await learn(`${what}, paid`);
        throw new CallFailure('transport');
      },
      keep: (what: string) => what,
      find: async (what: string) => void sought.push(what),
      settled: () => undefined,
    };
    return TestBed.runInInjectionContext(() => new Deed('payment', rules));
  };
  await expect(pay().do('shoes')).rejects.toThrow();
  expect([await pay().settle(), sought]).toEqual([undefined, ['shoes, paid']]);
});
