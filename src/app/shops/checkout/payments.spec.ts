import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Drafts } from '@app/common/editing/drafts';
import { CallFailure } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Settings } from '@app/device/settings';
import { settingsOn } from '@app/device/settings.testing';
import { type PaymentResult } from './gateway/gateway';
import { Payments, type Purchase } from './payments';

type Reply = { result?: number; myspamt?: number } | 'lost' | 'broken';

const disk = new Map<string, string>();
let confirms: Reply[];
let reports: Reply[];
let sent: string[];

/** The app after a start, with what the back end answers from now on. */
const start = () => {
  TestBed.resetTestingModule();
  const answer = (replies: Reply[]) => async () => {
    const reply = replies.shift();
    if (reply === 'lost') throw new CallFailure('transport');
    if (reply === 'broken') throw new CallFailure('status', 500);
    return reply;
  };
  const http = {
    askAgain: () => undefined,
    send_cashshop_pay_confirm: (...[, , , pgidx, , , pginfo]: string[]) => (sent.push(`confirm ${pgidx} ${pginfo}`.trim()), answer(confirms)()),
    send_cashshop_pay_state: (...[, , pgidx, , log]: string[]) => (sent.push(`report ${pgidx} ${log}`.trim()), answer(reports)()),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: Settings, useValue: settingsOn(disk) },
      { provide: HttpSendProvider, useValue: http },
      { provide: DatahelperProvider, useValue: { getMyAcctId: () => 1, setMySP: (spamt: number) => sent.push(`balance ${spamt}`) } },
      { provide: UtilHelper, useValue: { presentToastLong: (text: string) => sent.push(text) } },
      { provide: ParamProvider, useValue: { cash_shop_new: { set: () => undefined } } },
    ],
  });
  return TestBed.inject(Payments);
};

const purchase: Purchase = { shopid: 5, priceoptidx: 1, buyidx: 9, pgidx: 'T-A', pgcost: 45_000, spamt: 0 };
const taken: PaymentResult = { merchant_uid: 'T-B', imp_success: 'true', imp_uid: 'imp_1' };
const cancelled: PaymentResult = { imp_success: false, error_code: 'cancel', error_msg: 'Cancelled' };
const closed: PaymentResult = { imp_success: false, error_msg: 'Closed' };
const confirmed = { result: 200, myspamt: 70 };
const unpaid = { result: 402 };
const [asked, told] = [['confirm T-A'], ['confirm T-A', 'balance 70', 'Payment_Confirmed']];
const seeks = ['confirm T-B imp_1', 'report T-B Paid as imp_1', 'confirm T-B imp_1'];
const [asksWhole, undoes] = ['Closed', 'Cancelled'].map((log) => ['confirm T-A', `report T-A ${log}`, 'confirm T-A']);

beforeEach(() => {
  disk.clear();
  sent = [];
  reports = [];
});

/**
 * What the gateway says, what the back end answers then, how the try ends, and what a restart of the app makes of it. Nobody pays
 * again after an `open` one.
 */
it.each<[string, PaymentResult, { confirms?: Reply[]; reports?: Reply[] }, string, string[], string[]]>([
  ['paid', taken, { confirms: [confirmed] }, 'paid T-B', ['confirm T-B imp_1', 'balance 70'], []],
  ['paid, and the word lost', taken, { confirms: ['lost', confirmed] }, 'open', ['confirm T-B imp_1'], ['confirm T-B imp_1', 'balance 70', 'Payment_Confirmed']],
  ['paid, and the back end broken', taken, { confirms: ['broken', { result: 500 }] }, 'open', ['confirm T-B imp_1'], ['confirm T-B imp_1', 'open']],
  ['paid, and gets the money back', taken, { confirms: [{ result: 409 }] }, 'returned T-B', ['confirm T-B imp_1'], []],
  ['paid what nobody can find', taken, { confirms: [unpaid, unpaid], reports: [{ result: 200 }] }, 'returned T-B', seeks, []],
  ['paid what is found a moment later', taken, { confirms: [unpaid, confirmed], reports: [{ result: 200 }] }, 'paid T-B', [...seeks, 'balance 70'], []],
  ['paid, the word lost, and gets the money back', taken, { confirms: ['lost', { result: 409 }] }, 'open', ['confirm T-B imp_1'], ['confirm T-B imp_1', 'Payment_Returned']],
  ['cancelled', cancelled, { confirms: [unpaid, unpaid], reports: [{ result: 200 }] }, 'unpaid T-A', undoes, []],
  ['cancelled, after paying', cancelled, { confirms: [confirmed] }, 'paid T-A', ['confirm T-A', 'balance 70'], []],
  ['cancelled, after paying, and the word lost', cancelled, { confirms: ['lost', confirmed] }, 'free', asked, told],
  ['cancelled, and the report lost', cancelled, { confirms: [unpaid, unpaid, unpaid], reports: ['lost', { result: 200 }] }, 'free', undoes.slice(0, 2), undoes],
  ['closed the screen', closed, { confirms: [unpaid, unpaid], reports: [{ result: 200 }] }, 'unpaid T-A', asksWhole, []],
  ['closed the screen after paying', closed, { confirms: [confirmed] }, 'paid T-A', ['confirm T-A', 'balance 70'], []],
  ['closed it, and the word lost', closed, { confirms: ['lost', confirmed] }, 'open', asked, told],
  ['closed it, and the back end broken', closed, { confirms: ['broken', confirmed] }, 'open', asked, told],
  ['closed it, and an answer that says nothing', closed, { confirms: [{}, confirmed] }, 'open', asked, told],
  ['closed it, and the report lost', closed, { confirms: [unpaid, confirmed], reports: ['lost'] }, 'open', asksWhole.slice(0, 2), told],
  ['closed it, and the report refused', closed, { confirms: [unpaid, unpaid], reports: [{ result: 500 }] }, 'unpaid T-A', asksWhole, []],
])('ends as it has to when the buyer has %s', async (_, result, answers, end, first, later) => {
  ({ confirms = [], reports = [] } = answers);
  const payments = start();
  const ending = payments.pay(purchase, async () => result).then(({ ending, pgidx }) => `${ending} ${pgidx}`);
  expect(await ending.catch(() => (payments.confirming() ? 'open' : 'free'))).toBe(end);
  expect(sent).toEqual(first);
  sent = [];
  await start().settle().catch(() => sent.push('open'));
  expect(sent).toEqual(later);
});

it('leaves nothing filled in of an order that is paid', async () => {
  const payments = start();
  const drafts = TestBed.inject(Drafts);
  const { realnm } = TestBed.runInInjectionContext(() => drafts.open('shop/payment 5', () => ({ realnm: signal('') })));
  const begun: boolean[] = [];
  for (const reply of ['lost', confirmed] as const) {
    realnm.update((name) => `${name}Kim`);
    TestBed.tick();
    confirms = [reply];
    await payments.pay(purchase, async () => taken).catch(() => undefined);
    begun.push(drafts.isBegun('shop/payment 5'));
  }
  expect(begun).toEqual([true, false]);
});

it('leaves what its buyer has filled in since then for the next order', async () => {
  const payments = start();
  const drafts = TestBed.inject(Drafts);
  const { realnm } = TestBed.runInInjectionContext(() => drafts.open('shop/payment 5', () => ({ realnm: signal('') })));
  confirms = [confirmed];
  await payments.pay(purchase, async () => {
    realnm.set('Kim');
    TestBed.tick();
    return taken;
  });
  expect(drafts.isBegun('shop/payment 5')).toBe(true);
});

const leaveOpen = (since = Date.now(), what = purchase) => disk.set('deed 1 payment #earlier', JSON.stringify({ what, since, lasts: true }));

it('leaves nothing filled in of an order either that turns out to be paid after a restart', async () => {
  start();
  const { realnm } = TestBed.runInInjectionContext(() => TestBed.inject(Drafts).open('shop/payment 5', () => ({ realnm: signal('') })));
  realnm.set('Kim');
  TestBed.tick();
  expect([...disk.values()].join()).toContain('Kim');
  const draft = TestBed.inject(Drafts).touched('shop/payment 5');
  leaveOpen(undefined, { ...purchase, draft });
  confirms = [confirmed];
  await start().settle();
  await vi.waitFor(() => expect([...disk.values()].join()).not.toContain('Kim'));
});

/** The app was closed at the gateway: what the back end answers, and whether anything can be paid then. */
it.each<[string, { confirms: Reply[]; reports?: Reply[] }, string[], boolean]>([
  ['paid', { confirms: [confirmed] }, told, true],
  ['paid, as the report has brought out', { confirms: [unpaid, { result: 200 }], reports: [{ result: 200 }] }, ['confirm T-A', 'report T-A', 'confirm T-A', 'Payment_Confirmed'], true],
  ['not paid', { confirms: [unpaid, unpaid], reports: [{ result: 200 }] }, ['confirm T-A', 'report T-A', 'confirm T-A', 'Payment_Returned'], true],
  ['never reported', { confirms: [unpaid], reports: ['lost'] }, ['confirm T-A', 'report T-A'], false],
])('finds out about a payment that nobody has heard of: %s', async (_, answers, asked, isSettled) => {
  ({ confirms, reports = [] } = answers);
  leaveOpen();
  const payments = start();
  expect([await payments.settle().then(() => true, () => false), sent, payments.confirming(), disk.size]).toEqual([isSettled, asked, !isSettled, isSettled ? 0 : 1]);
});

it('keeps nobody for ever from paying who gets no sensible answer, unless the gateway has taken their money', async () => {
  const anHourAgo = Date.now() - 3_600_000;
  confirms = ['lost', { result: 500 }, { result: 500 }, confirmed];
  leaveOpen(anHourAgo);
  const payments = start();
  await expect(payments.settleAll()).rejects.toThrow(CallFailure);
  expect([await payments.settleAll(), payments.confirming(), disk.size]).toEqual([[], false, 1]);
  leaveOpen(anHourAgo, { ...purchase, pginfo: 'imp_1' });
  await expect(payments.settleAll()).rejects.toThrow(CallFailure);
  expect(payments.confirming()).toBe(true);
  expect([(await payments.settleAll()).length, payments.confirming(), disk.size]).toEqual([1, false, 0]);
});

it('lets a buyer pay whose cancelled try was never reported, and reports none of an order that is being paid again', async () => {
  [confirms, reports] = [[unpaid, unpaid, unpaid, confirmed], ['lost', 'lost']];
  const payments = start();
  await payments.pay(purchase, async () => cancelled).catch(() => undefined);
  expect(await payments.settleAll()).toEqual([]);
  sent = [];
  await payments.pay({ ...purchase, pgidx: 'T-C' }, async () => (await payments.settleAll(), taken));
  expect([sent, disk.size]).toEqual([['confirm T-C', 'confirm T-B imp_1', 'balance 70'], 0]);
});

it('asks again until it knows', async () => {
  vi.useFakeTimers();
  confirms = ['lost', 'lost', 'broken', confirmed];
  const payments = start();
  await payments.pay(purchase, async () => taken).catch(() => undefined);
  expect(payments.confirming()).toBe(true);
  await vi.advanceTimersByTimeAsync(60_000);
  expect([payments.confirming(), payments.confirmed()[0]?.buyidx, sent.at(-1), sent.length]).toEqual([false, 9, 'Payment_Confirmed', 6]);
  vi.useRealTimers();
});

it('keeps nothing of a payment that could not begin, and disturbs none that is under way beside another', async () => {
  const payments = start();
  await expect(payments.pay(purchase, () => Promise.reject(new Error('no gateway')))).rejects.toThrow('no gateway');
  expect(disk.size).toBe(0);
  const pay: ((result: PaymentResult) => void)[] = [];
  const [one, other] = [purchase, { ...purchase, pgidx: 'T-C' }].map((each) => payments.pay(each, () => new Promise((resolve) => pay.push(resolve))));
  await vi.waitFor(() => expect([disk.size, pay.length]).toEqual([2, 2]));
  expect([await payments.settle(), sent]).toEqual([[], []]);
  confirms = [confirmed, confirmed];
  pay[0]({ ...taken, merchant_uid: undefined });
  pay[1]({ ...taken, merchant_uid: undefined });
  expect([(await one).pgidx, (await other).pgidx, disk.size]).toEqual(['T-A', 'T-C', 0]);
});
