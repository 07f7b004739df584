import { AppEnvironment } from '@env';
import { recall, remember } from './memory';
import { ownId } from './own-id';
import { onPhone } from './platform';
import { pauseFor } from './wait';

/** A push message as it reaches the phone. */
export type PushRecord = {
  type: string;
  id: string;
  param?: string;
  title?: string;
  body?: string;
  /** "background" when the person tapped the system's notification. */
  tap?: string;
  /** The system's part, on iOS. */
  aps?: { alert?: { title?: string; body?: string } };
};

type PushListener = {
  token: (token: string) => void;
  message: (message: PushRecord) => void;
};

const messaging = async () => import('@capacitor-firebase/messaging');

/** Whether the person lets the app show notifications. */
export async function pushAllowed() {
  if (!onPhone()) return !window.phone?.refuses.has('push');
  const { FirebaseMessaging } = await messaging();
  return (await FirebaseMessaging.checkPermissions()).receive === 'granted';
}

export async function askForPush() {
  if (!onPhone()) return;
  const { FirebaseMessaging } = await messaging();
  await FirebaseMessaging.requestPermissions();
}

/** The device's token as it was last known, and one that somebody has left on a phone, until it works no more. */
const [known, left] = ['push-token', 'push-left'];

let renew: () => unknown = () => undefined;

/**
 * Somebody leaves, and gets no more messages on this device, whatever the back end hears of it: another token takes the place of
 * theirs. A phone needs a network for that, and shows no message until it had one.
 */
export const leavePush = () => renew();

/** Tells the device's push token, now and whenever it changes, and every message from now on. */
export async function listenForPush(listener: PushListener) {
  if (onPhone()) return listenToPhone(listener);
  if (!AppEnvironment.production) listenToService(listener);
}

async function listenToPhone({ token, message }: PushListener) {
  const { FirebaseMessaging } = await messaging();
  type Notification = { title?: string; body?: string; data?: unknown };
  const hear = ({ title, body, data }: Notification, more?: Partial<PushRecord>) => {
    if (!recall(left)) message({ title, body, ...(data as PushRecord), ...more });
  };
  const tell = (now: string) => {
    remember(known, now);
    token(now);
  };
  const current = async () => (await FirebaseMessaging.getToken()).token;
  const end = async () => {
    for (let pause = 2000; recall(left); pause *= 2) {
      const theirs = recall<string>(left)!;
      // Android doesn't say whether that has worked.
      const now = await FirebaseMessaging.deleteToken().then(current).catch(() => theirs);
      if (now !== theirs) {
        remember(left, undefined);
        return tell(now);
      }
      await pauseFor(pause);
    }
  };
  renew = () => {
    // What the phone still lists was for them, too.
    void FirebaseMessaging.removeAllDeliveredNotifications();
    if (!recall(known) || recall(left)) return;
    remember(left, recall(known));
    void end();
  };
  await FirebaseMessaging.addListener('tokenReceived', (event) => tell(event.token));
  await FirebaseMessaging.addListener('notificationReceived', ({ notification }) => hear(notification));
  await FirebaseMessaging.addListener('notificationActionPerformed', ({ notification }) => hear(notification, { tap: 'background' }));
  await end();
  tell(await current());
}

/** The local service reaches a browser under its token, which all tabs share. */
function listenToService({ token, message }: PushListener) {
  let stream: EventSource | undefined;
  const listen = () => {
    const own = ownId(known);
    token(own);
    stream?.close();
    stream = new EventSource(`${AppEnvironment.cdn_url}/push?token=${own}`);
    stream.onmessage = ({ data }) => message(JSON.parse(data));
  };
  renew = () => {
    remember(known, undefined);
    listen();
  };
  listen();
  addEventListener('storage', ({ key, newValue }) => key === known && newValue && listen());
  window.phone?.addEventListener('push', (event) => message((event as CustomEvent<PushRecord>).detail));
}
