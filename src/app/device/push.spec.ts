import { leavePush, listenForPush, type PushRecord } from './push';

/** Google's messaging on an Android phone, which never says that a token couldn't be ended. */
const google = vi.hoisted(() => {
  const listeners: Record<string, (event: object) => void> = {};
  return {
    listeners,
    isOnline: false,
    isAsleep: false,
    token: 'of maya',
    listed: ['Only for you'],
    addListener: async (name: string, listener: (event: object) => void) => void (listeners[name] = listener),
    getToken: async () => (google.isAsleep ? Promise.reject(new Error('offline')) : { token: google.token }),
    deleteToken: async () => void (google.isOnline && (google.token = 'of whoever comes next')),
    removeAllDeliveredNotifications: async () => void (google.listed = []),
  };
});
vi.mock('@capacitor-firebase/messaging', () => ({ FirebaseMessaging: google }));

afterEach(() => vi.unstubAllGlobals());

it('shows nobody what comes for whoever has left the phone without a network, and gets another token as soon as there is one', async () => {
  vi.stubGlobal('Capacitor', { isNativePlatform: () => true });
  const told: string[] = [];
  const heard: PushRecord[] = [];
  const listener = { token: (token: string) => void told.push(token), message: (message: PushRecord) => void heard.push(message) };
  const write = () => google.listeners['notificationReceived']({ notification: { title: 'ren', data: { type: 'chat', id: '7' } } });
  await listenForPush(listener);
  write();
  // Google doesn't tell the token at every start without a network.
  google.isAsleep = true;
  await expect(listenForPush(listener)).rejects.toThrow('offline');
  leavePush();
  google.isAsleep = false;
  expect(google.listed).toEqual([]);
  write();
  // The app is closed, and opened by somebody else.
  void listenForPush(listener);
  await vi.waitFor(() => write());
  expect([told, heard]).toEqual([['of maya'], [{ type: 'chat', id: '7', title: 'ren', body: undefined }]]);

  google.isOnline = true;
  await vi.waitFor(() => {
    dispatchEvent(new Event('online'));
    expect(told).toContain('of whoever comes next');
  });
  write();
  expect(heard).toHaveLength(2);
});
