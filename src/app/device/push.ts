import { AppEnvironment } from '@env';
import { ownId } from './own-id';
import { onPhone } from './platform';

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

/** Tells the device's push token, now and whenever it changes, and every message from now on. */
export async function listenForPush(listener: PushListener) {
  if (onPhone()) return listenToPhone(listener);
  if (!AppEnvironment.production) listenToService(listener);
}

async function listenToPhone({ token, message }: PushListener) {
  const { FirebaseMessaging } = await messaging();
  type Notification = { title?: string; body?: string; data?: unknown };
  const record = ({ title, body, data }: Notification) => ({ title, body, ...(data as PushRecord) });
  await FirebaseMessaging.addListener('tokenReceived', (event) => token(event.token));
  await FirebaseMessaging.addListener('notificationReceived', ({ notification }) => message(record(notification)));
  await FirebaseMessaging.addListener('notificationActionPerformed', ({ notification }) =>
    message({ ...record(notification), tap: 'background' }),
  );
  token((await FirebaseMessaging.getToken()).token);
}

/** The local service reaches a browser under a token that the browser made up for itself. */
function listenToService({ token, message }: PushListener) {
  const own = ownId('push-token');
  token(own);
  const stream = new EventSource(`${AppEnvironment.cdn_url}/push?token=${own}`);
  stream.onmessage = ({ data }) => message(JSON.parse(data));
  window.phone?.addEventListener('push', (event) => message((event as CustomEvent<PushRecord>).detail));
}
