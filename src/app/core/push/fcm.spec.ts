import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PlayedPhone } from '../../../environments/played-phone';
import { ParamProvider } from '../param/param';
import { DatahelperProvider } from '../session/datahelper';
import { FcmProvider } from './fcm';
import { pushBanners } from './push-message';
import { PUSH_OPENER } from './push-opener';

const opened = vi.fn();
const called: string[] = [];
let datahelper: { app_alive: boolean; push_data?: object; cur_chat_pairid: string; gcm_new_token: ReturnType<typeof signal<string>> };
let badges: Record<string, ReturnType<typeof signal<number>>>;
let fcm: FcmProvider;
let phone: PlayedPhone;

const start = (url: string) => {
  vi.useFakeTimers();
  vi.stubGlobal('EventSource', class {});
  window.phone = phone = new PlayedPhone();
  opened.mockReset();
  called.length = 0;
  datahelper = { app_alive: true, cur_chat_pairid: 'open-talk', gcm_new_token: signal('') };
  badges = Object.fromEntries(
    ['chat_all', 'mail_all', 'notify_all', 'mail_refresh', 'notify_refresh'].map((name) => [name, signal(0)]),
  );
  const calls = ['callChatPush', 'callChatPush2', 'callMailbox', 'callNotify', 'callReview'].map((name) => [name, () => called.push(name)]);
  TestBed.configureTestingModule({
    providers: [
      { provide: Router, useValue: { url } },
      { provide: DatahelperProvider, useValue: datahelper },
      { provide: ParamProvider, useValue: { new_badge: badges, ...Object.fromEntries(calls) } },
      { provide: PUSH_OPENER, useValue: opened },
    ],
  });
  fcm = TestBed.inject(FcmProvider);
  fcm.initFirebase();
};
const marks = () => Object.keys(badges).filter((name) => badges[name]());

afterEach(() => vi.useRealTimers());

it.each([
  ['chat', '/tab/home', true, ['chat_all'], []],
  ['chat', '/activ', false, [], []],
  ['chat', '/chat', true, ['chat_all'], ['callChatPush']],
  ['postbox', '/mailbox?a=1', false, ['mail_refresh'], ['callMailbox']],
  ['shop', '/tab/home', true, ['notify_all', 'notify_refresh'], ['callNotify']],
  ['post', '/notify', false, ['notify_refresh'], ['callNotify']],
  ['profileusr', '/tab/home', true, ['notify_all', 'notify_refresh'], ['callNotify', 'callReview']],
  ['magazine', '/tab/home', false, [], []],
  ['constructor', '/tab/home', false, [], []],
])('a "%s" message while %s is open', (type, url, banner, badgesSet, callbacks) => {
  start(url);
  phone.push({ type, id: '7' });
  expect(fcm.pushinfo()).toMatchObject({ title: ' ', body: ' ' });
  expect(!!fcm.pushinfo()?.see1).toBe(banner);
  expect(marks()).toEqual(badgesSet);
  expect(called).toEqual(callbacks);
  expect(phone.asked.at(-1)).toMatch(/^badge [1-9]/);
  vi.advanceTimersByTime(3500);
  expect(fcm.pushinfo()?.see1).toBeFalsy();
});

it('shows no banner for the talk that is on screen', () => {
  start('/chat');
  phone.push({ type: 'chat', id: 'open-talk' });
  expect(fcm.pushinfo()?.see1).toBeFalsy();
});

it('gives each banner its own time', () => {
  start('/tab/home');
  phone.push({ type: 'post', id: '1' });
  vi.advanceTimersByTime(3000);
  phone.push({ type: 'post', id: '2' });
  vi.advanceTimersByTime(3000);
  expect(fcm.pushinfo()).toMatchObject({ id: '2', see1: true });
});

it('opens a tapped notification, or leaves it to the start-up road', () => {
  start('/landing');
  datahelper.app_alive = false;
  phone.tap({ type: 'post', id: '1' });
  expect(opened).not.toHaveBeenCalled();
  expect(datahelper.push_data).toMatchObject({ type: 'post', id: '1' });
  datahelper.app_alive = true;
  phone.tap({ type: 'post', id: '2' });
  expect(opened).toHaveBeenCalledWith('fcm');
});

it.each(Object.values(pushBanners))('opens the target of a tapped banner, and clears its mark', (banner) => {
  start('/tab/home');
  phone.push({ type: 'postbox', id: '1' });
  fcm.pushInfoCallback(banner);
  expect(datahelper.push_data).toMatchObject({ type: 'postbox', foreground: true });
  expect(opened).toHaveBeenCalledWith('fcm');
  expect(marks()).toEqual(['mail_refresh']);
  expect(fcm.pushinfo()?.see1).toBe(false);
});
