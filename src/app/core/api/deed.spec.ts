import { TestBed } from '@angular/core/testing';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { Store } from '@app/device/store';
import { CallFailure } from './calls';
import { Deed } from './deed';

type Gift = { to: string; spamt: number };
type Given = Gift & { idx: number; by: number };

/** What the back end holds, whatever the phone has heard of it. */
let given: Given[];
let network: 'works' | 'loses the command' | 'loses the reply' | 'brings nothing' | 'does nothing' | 'refuses' | 'is gone';
let disk: Map<string, string>;
let told: unknown[];

const phone = (acctid: number) => {
  TestBed.resetTestingModule();
  const store = {
    get: async (key: string) => JSON.parse(disk.get(key) ?? 'null'),
    set: async (key: string, value: unknown) => void disk.set(key, JSON.stringify(value)),
    remove: async (key: string) => void disk.delete(key),
  };
  const session = { acctid, getMyAcctId: () => session.acctid };
  const util = { presentToast: (text: string) => told.push(text) };
  const providers = [[Store, store], [DatahelperProvider, session], [UtilHelperLite, util]];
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

const make = (session: { acctid: number }, { change = false, undo = false, lasts = false } = {}) => {
  const look = async () => {
    if (network === 'is gone') throw new CallFailure('transport');
    return given.filter(({ by }) => by === session.acctid);
  };
  return TestBed.runInInjectionContext(
    () =>
      new Deed<Gift, Partial<Given>, number[]>('gift', {
        before: async () => (await look()).map(({ idx }) => idx),
        send: (gift) => command(() => given[given.push({ ...gift, idx: given.length + 1, by: session.acctid }) - 1]),
        find: async ({ to, spamt }, before) => (await look()).find((one) => one.to === to && one.spamt === spamt && !before.includes(one.idx)),
        brings: 'idx',
        ...(change && { change: (gift, { idx }) => command(() => Object.assign(given.find((one) => one.idx === idx)!, gift)) }),
        ...(undo && {
          undo: async ({ idx }) => {
            given = given.filter((one) => one.idx !== idx);
            return true;
          },
        }),
        tell: ({ to, spamt }) => told.push(`${to} ${spamt}`),
        ...(lasts && { settled: ({ to, spamt }, made) => told.push(`${to} ${spamt} ${made ? 'arrived' : 'lost'}`) }),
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
it.each<[string, Parameters<typeof make>[1], [string, typeof network][], string[], string[]]>([
  ['lost on its way there', {}, [['Bo 50', 'loses the command'], ['Bo 50', 'works']], ['Bo 50'], []],
  ['lost on its way back', {}, [['Bo 50', 'loses the reply'], ['Bo 50', 'works']], ['Bo 50'], []],
  ['nobody can say whether it arrived', {}, [['Bo 50', 'loses the reply'], ['Bo 50', 'is gone'], ['Bo 50', 'works']], ['Bo 50'], []],
  ['answered with nothing', {}, [['Bo 50', 'brings nothing']], ['Bo 50'], []],
  ['answered with nothing, and not done', {}, [['Bo 50', 'does nothing'], ['Bo 50', 'works']], ['Bo 50'], ['NETWORK_FAIL']],
  ['refused', {}, [['Bo 50', 'refuses'], ['Bo 60', 'works']], ['Bo 60'], []],
  ['said twice on purpose', {}, [['Bo 50', 'works'], ['Bo 50', 'works']], ['Bo 50', 'Bo 50'], []],
  ['another one after a lost one', {}, [['Bo 50', 'loses the command'], ['Cy 50', 'works'], ['Bo 50', 'works']], ['Cy 50', 'Bo 50'], []],
  ['another amount after it had arrived', {}, [['Bo 50', 'loses the reply'], ['Bo 500', 'works']], ['Bo 50'], ['Bo 50']],
  ['the same, and sent again', {}, [['Bo 50', 'loses the reply'], ['Bo 500', 'works'], ['Bo 500', 'works']], ['Bo 50', 'Bo 500'], ['Bo 50']],
  ['changed, where that goes', { change: true }, [['Bo 50', 'loses the reply'], ['Bo 60', 'works']], ['Bo 60'], []],
  ['changed, and the change lost', { change: true }, [['Bo 50', 'loses the reply'], ['Bo 60', 'loses the command'], ['Bo 60', 'works']], ['Bo 60'], []],
  ['changed, and the change refused', { change: true }, [['Bo 50', 'loses the reply'], ['Bo 60', 'refuses'], ['Bo 60', 'works']], ['Bo 60'], []],
  ['changed back', { change: true }, [['Bo 50', 'loses the reply'], ['Bo 60', 'loses the reply'], ['Bo 50', 'works']], ['Bo 50'], []],
  ['taken back for another', { undo: true }, [['Bo 50', 'loses the reply'], ['Bo 60', 'loses the reply'], ['Bo 60', 'works']], ['Bo 60'], []],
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
  expect([what(), told]).toEqual([['Bo 50'], ['Bo 50 arrived']]);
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
      find: async (what: string) => void sought.push(what),
      settled: () => undefined,
    };
    return TestBed.runInInjectionContext(() => new Deed('payment', rules));
  };
  await expect(pay().do('shoes')).rejects.toThrow();
  expect([await pay().settle(), sought]).toEqual([undefined, ['shoes, paid']]);
});
