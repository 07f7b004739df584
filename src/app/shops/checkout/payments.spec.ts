import { TestBed } from '@angular/core/testing';
import { CallFailure } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Store } from '@app/device/store';
import { storeOn } from '@app/device/store.testing';
import { type PaymentResult } from './gateway/gateway';
import { Payments, type Purchase } from './payments';

type Reply = { result?: number; myspamt?: number; orderstate?: number } | 'lost' | 'broken';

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
    send_cashshop_pay_confirm: (...[, , , pgidx, , , pginfo]: string[]) => (sent.push(`confirm ${pgidx} ${pginfo}`.trim()), answer(confirms)()),
    send_cashshop_pay_state: (...[, , pgidx, , log]: string[]) => (sent.push(`report ${pgidx} ${log}`.trim()), answer(reports)()),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: Store, useValue: storeOn(disk) },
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
const cancelled: PaymentResult = { imp_success: false, error_msg: 'Cancelled' };
const confirmed = { result: 200, myspamt: 70 };

beforeEach(() => {
  disk.clear();
  sent = [];
  reports = [];
});

/** What the gateway says, what the back end answers then, how the try ends, and what a restart of the app makes of it. */
it.each<[string, PaymentResult, { confirms?: Reply[]; reports?: Reply[] }, string, string[], string[]]>([
  ['paid', taken, { confirms: [confirmed] }, 'T-B', ['confirm T-B imp_1', 'balance 70'], []],
  ['paid, and the word lost', taken, { confirms: ['lost', confirmed] }, 'Unconfirmed', ['confirm T-B imp_1'], ['confirm T-B imp_1', 'balance 70', 'Payment_Confirmed']],
  ['paid, and the back end broken', taken, { confirms: ['broken', { result: 500 }] }, 'Unconfirmed', ['confirm T-B imp_1'], ['confirm T-B imp_1']],
  ['paid, and given back', taken, { confirms: [{ result: 402 }] }, 'refused', ['confirm T-B imp_1'], []],
  ['left', cancelled, { reports: [{ result: 200 }] }, 'left', ['report T-A Cancelled'], []],
  ['left, but paid', cancelled, { reports: [{ ...confirmed, orderstate: 5 }] }, 'T-A', ['report T-A Cancelled', 'balance 70'], []],
  ['left, and the word lost', cancelled, { reports: ['broken', { result: 200 }], confirms: [{ result: 402 }] }, 'CallFailure', ['report T-A Cancelled'], ['confirm T-A', 'report T-A']],
])('ends as it has to when the buyer has %s', async (_, result, answers, end, first, later) => {
  ({ confirms = [], reports = [] } = answers);
  const ending = await start().pay(purchase, async () => result).then((paid) => (typeof paid === 'string' ? paid : paid.pgidx), (failure) => failure.constructor.name);
  expect([ending, sent]).toEqual([end, first]);
  sent = [];
  await start().settle().catch(() => undefined);
  expect(sent).toEqual(later);
});

it('keeps nothing of a payment that could not begin, and disturbs none that is under way', async () => {
  confirms = [{ result: 402 }];
  const payments = start();
  await expect(payments.pay(purchase, () => Promise.reject(new Error('no gateway')))).rejects.toThrow('no gateway');
  let pay!: (result: PaymentResult) => void;
  const paying = payments.pay(purchase, () => new Promise((resolve) => (pay = resolve)));
  await vi.waitFor(() => expect(disk.size).toBe(1));
  expect([await payments.settle(), sent]).toEqual([undefined, []]);
  expect([...disk.values()].join()).not.toMatch(/Kim|010/);
  pay(taken);
  expect(await paying).toBe('refused');
});
