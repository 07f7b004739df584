import { type AlertFlag, alerts } from '@app/core/ui/popup-kinds';
import type { TextKey } from '../language/text-key';
import type { CallFailure } from './calls';

/** What the person sees of a failed command, and where it leads. */
export type Reaction = {
  alert?: AlertFlag;
  /** The code shown in the alert. */
  code?: number;
  /** What closing the alert runs; without it a tap beside the alert closes it too. */
  closing?: 'on_alert_callback' | 'on_alert_callback2';
  toast?: TextKey;
  at?: 'middle' | 'bottom';
  /** Sign in again: where the account was deleted or the sign-in ended on another phone, that tells, and leads out. */
  signsIn?: boolean;
  /** Check the version again, without a word. */
  relaunch?: boolean;
  /** The new value of the flag, where it changes. */
  relaunch_flg?: boolean;
};

/** What `logincheck` says while somebody signs in, and while the app only looks whether their sign-in still holds. */
export const loginChecks = { signingIn: 1, looking: 2 } as const;

export type Flags = {
  relaunch_flg: boolean;
  logincheck: number;
};

/** Alerts about the page that asked. The others are about the person or the app, wherever they are read. */
export const ofPage: AlertFlag[] = [alerts.failed, alerts.pageFailed, alerts.offline, alerts.signInFailed];

/** Editors that a failure closes. */
const forms = new Set([
  '/audi/create', '/audi/modify', '/post/create', '/post/modify', '/biz/noti/create', '/biz/noti/modify', '/modify/usr',
]);

/** The one place that decides what a failed command means to the person, by the page that sent it. */
export const reaction = (failure: CallFailure, route: string, flags: Flags): Reaction => {
  const { kind, status, teller } = failure;
  const answer = (kind === 'status' && byStatus(status, route, flags)) || byRoute(failure, failure.page ?? route, flags);
  if (teller === 'nobody' && ofPage.includes(answer.alert ?? alerts.failed)) return {};
  return teller === 'page' && kind !== 'status' && answer.toast ? {} : answer;
};

const byStatus = (status: number | undefined, route: string, { logincheck }: Flags): Reaction | undefined => {
  const signingIn = logincheck === loginChecks.signingIn || route === '/login';
  const final = (alert: AlertFlag): Reaction => ({ alert, code: status, closing: 'on_alert_callback' });
  const gone = (alert: AlertFlag): Reaction => (signingIn ? final(alert) : { toast: 'LOGIN_ERR', signsIn: true });
  switch (status) {
    case 209:
      return final(alerts.maintenance);
    case 215:
      return final(alerts.blocked);
    case 202:
      return gone(alerts.unknownAccount);
    case 342:
      return gone(alerts.deletedAccount);
    case 416:
      // The start-up road asks again, and tells of it once.
      return route === '/landing' ? undefined : { alert: alerts.failed, code: status };
    case 429:
      return { toast: 'Too_Many_Tries' };
    case 363:
      // The talent profile editor leads to the phone check by itself.
      return route === '/modify/usr2' ? {} : { alert: alerts.failed, code: status };
    case 345:
      return { toast: 'Tour_Rank_Ready_Txt' };
    default:
      return undefined;
  }
};

/** The codes tell where a failure came from: 100x0 from a reply, 100x1 from the network. */
const byRoute = ({ kind, status }: CallFailure, route: string, { relaunch_flg }: Flags): Reaction => {
  if (kind === 'refused' || kind === 'held') return { toast: 'NETWORK_DATA_ERR', at: 'bottom' };
  const replied = kind === 'status';
  const code = (place: number) => (replied ? (status ?? place) : place + 1);
  if (route === '/landing') {
    if (!relaunch_flg) return { relaunch: true, relaunch_flg: true };
    const alert = replied ? alerts.pageFailed : alerts.offline;
    return { alert, code: code(10000), closing: 'on_alert_callback', relaunch_flg: false };
  }
  if (route === '/login') return { alert: alerts.signInFailed, code: code(10010), closing: 'on_alert_callback' };
  if (forms.has(route)) return { alert: alerts.pageFailed, code: code(10020), closing: 'on_alert_callback2' };
  if (replied) return { alert: alerts.failed, code: code(10100) };
  return { toast: 'NETWORK_FAIL' };
};
