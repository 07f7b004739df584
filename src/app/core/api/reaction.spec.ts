import { alerts } from '../ui/popup-kinds';
import { CallFailure, claim } from './calls';
import { type Flags, type Reaction, reaction } from './reaction';

const idle: Flags = { relaunch_flg: false, logincheck: 0 };
const again: Flags = { ...idle, relaunch_flg: true };
const signingIn: Flags = { ...idle, logincheck: 1 };
const restarts = 'on_alert_callback';
const closesForm = 'on_alert_callback2';

type Row = [status: number | undefined, route: string, flags: Flags, expected: Reaction];

const afterReply: Row[] = [
  [209, '/tab/home', idle, { alert: alerts.maintenance, code: 209, closing: restarts }],
  [215, '/tab/home', idle, { alert: alerts.blocked, code: 215, closing: restarts }],
  [202, '/tab/home', signingIn, { alert: alerts.unknownAccount, code: 202, closing: restarts }],
  [202, '/login', idle, { alert: alerts.unknownAccount, code: 202, closing: restarts }],
  [202, '/landing', idle, { toast: 'LOGIN_ERR', signsIn: true }],
  [342, '/landing', signingIn, { alert: alerts.deletedAccount, code: 342, closing: restarts }],
  [342, '/login', idle, { alert: alerts.deletedAccount, code: 342, closing: restarts }],
  [342, '/tab/home', idle, { toast: 'LOGIN_ERR', signsIn: true }],
  [416, '/tab/home', idle, { alert: alerts.failed, code: 416 }],
  [416, '/landing', again, { alert: alerts.pageFailed, code: 416, closing: restarts, relaunch_flg: false }],
  [429, '/verify', idle, { toast: 'Too_Many_Tries' }],
  [363, '/modify/usr2', idle, {}],
  [363, '/modify/usr', idle, { alert: alerts.failed, code: 363 }],
  [345, '/chall', idle, { toast: 'Tour_Rank_Ready_Txt' }],
  [500, '/landing', idle, { relaunch: true, relaunch_flg: true }],
  [500, '/landing', again, { alert: alerts.pageFailed, code: 500, closing: restarts, relaunch_flg: false }],
  [undefined, '/landing', again, { alert: alerts.pageFailed, code: 10000, closing: restarts, relaunch_flg: false }],
  [500, '/login', idle, { alert: alerts.signInFailed, code: 500, closing: restarts }],
  [undefined, '/login', idle, { alert: alerts.signInFailed, code: 10010, closing: restarts }],
  [500, '/post/create', idle, { alert: alerts.pageFailed, code: 500, closing: closesForm }],
  [undefined, '/modify/usr', idle, { alert: alerts.pageFailed, code: 10020, closing: closesForm }],
  [500, '/tab/home', idle, { alert: alerts.failed, code: 500 }],
  [undefined, '/tab/home', idle, { alert: alerts.failed, code: 10100 }],
];

const withoutReply: Row[] = [
  [undefined, '/landing', idle, { relaunch: true, relaunch_flg: true }],
  [undefined, '/landing', again, { alert: alerts.offline, code: 10001, closing: restarts, relaunch_flg: false }],
  [undefined, '/login', idle, { alert: alerts.signInFailed, code: 10011, closing: restarts }],
  [undefined, '/audi/create', idle, { alert: alerts.pageFailed, code: 10021, closing: closesForm }],
  [undefined, '/tab/home', again, { toast: 'NETWORK_FAIL' }],
];

it.each(afterReply)('answers status %s on %s', (status, route, flags, expected) => {
  expect(reaction(new CallFailure('status', status), route, flags)).toEqual(expected);
});

it.each(withoutReply)('answers a lost command (%s) on %s', (_, route, flags, expected) => {
  expect(reaction(new CallFailure('transport'), route, flags)).toEqual(expected);
  expect(reaction(new CallFailure('unreadable'), route, flags)).toEqual(expected);
});

it('doesn’t take the list of a page below for the form that lies above it', () => {
  const failure = Object.assign(new CallFailure('transport'), { page: '/tab/profile' });
  expect(reaction(failure, '/post/create', idle)).toEqual({ toast: 'NETWORK_FAIL' });
});

it('says that a command was held back, on the landing page too', () => {
  expect(reaction(new CallFailure('refused'), '/landing', idle)).toEqual({ toast: 'NETWORK_DATA_ERR', at: 'bottom' });
});

it.each<[status: number | undefined, byPage: Reaction, byNobody: Reaction]>([
  [undefined, {}, {}],
  [500, { alert: alerts.failed, code: 500 }, {}],
  [202, { toast: 'LOGIN_ERR', signsIn: true }, {}],
  [215, { alert: alerts.blocked, code: 215, closing: restarts }, { alert: alerts.blocked, code: 215, closing: restarts }],
])('leaves to whoever has claimed a failure (%s) what they can say themselves', (status, byPage, byNobody) => {
  const told = (teller: 'page' | 'nobody') => {
    const failure = new CallFailure(status ? 'status' : 'transport', status);
    claim(failure, teller);
    return reaction(failure, '/tab/home', idle);
  };
  expect([told('page'), told('nobody')]).toEqual([byPage, byNobody]);
});
