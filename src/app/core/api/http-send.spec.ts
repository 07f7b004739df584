import { HttpEventType, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { alerts } from '@app/core/ui/popup-kinds';
import { UtilHelper } from '@app/core/ui/util-helper';
import type { Person } from '@app/hosted/hosted';
import { keepSignedIn } from '@app/hosted/signed-in';
import { claim } from './calls';
import { HttpSendProvider } from './http-send';
import { after, inBackground, lastCalls, listTurn } from './turns';

const names = [
  'loadingEnd', 'presentToast', 'alertShow', 'alertShowCallback', 'doResetAndLaunch', 'doLaunch', 'doPop',
] as const;

let http: HttpTestingController;
let channel: HttpSendProvider;
let util: Record<(typeof names)[number], ReturnType<typeof vi.fn>>;
let router: { url: string };
let acctid: number;
let uid: string;

beforeEach(() => {
  vi.useFakeTimers();
  util = Object.fromEntries(names.map((name) => [name, vi.fn()])) as typeof util;
  router = { url: '/tab/home' };
  acctid = 0;
  uid = 'mina';
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(), provideHttpClientTesting(), { provide: UtilHelper, useValue: util },
      { provide: Router, useValue: router },
      { provide: DatahelperProvider, useValue: { getMyAcctId: () => acctid, get uid() { return uid; } } },
    ],
  });
  channel = TestBed.inject(HttpSendProvider);
  http = TestBed.inject(HttpTestingController);
  channel.url = '/api';
});

afterEach(async () => {
  keepSignedIn();
  // Lets the commands run out that a test has left without a reply.
  await vi.advanceTimersByTimeAsync(20_000);
  vi.useRealTimers();
});

const done = { status: 200, data: { result: 200 } };
const reply = (body: object) => http.expectOne('/api').flush(body);
const lose = () => http.expectOne('/api').error(new ProgressEvent('error'));
const settled = vi.fn();
const watch = (call: Promise<unknown>) => {
  settled.mockReset();
  void call.then((data) => settled('done', data), (failure) => settled(failure.kind, failure.data));
};
const soon = () => vi.advanceTimersByTimeAsync(1);

describe('a command', () => {
  it('brings its data, whatever its result; but a list that is refused, or a record that all stands on, is a failure', async () => {
    const answers = async (call: Promise<unknown>, result: number) => {
      watch(call);
      reply({ status: 200, data: { result } });
      await soon();
      return settled.mock.lastCall;
    };
    watch(channel.send_post_delete(7, 3));
    const { request } = http.expectOne('/api');
    expect(request.body).toEqual({ cmd: 3173, data: { acctid: 3, idx: 7 } });
    expect(await answers(channel.send_view_count(3, 1), 500)).toEqual(['done', { result: 500 }]);
    expect(await answers(channel.send_challenge_info(3, 1), 366)).toEqual(['done', { result: 366 }]);
    expect(util.loadingEnd).not.toHaveBeenCalled();
    expect(await answers(channel.send_challenge_info(3, 1), 500)).toEqual(['refused', undefined]);
    expect(await answers(channel.send_notice_list(), 500)).toEqual(['refused', undefined]);
    expect(util.presentToast).toHaveBeenLastCalledWith('NETWORK_DATA_ERR', 'bottom');
    watch(channel.send_post_delete(3, 1));
    reply({ status: 200 });
    await soon();
    expect(settled).toHaveBeenLastCalledWith('unreadable', undefined);
    expect(util.presentToast).toHaveBeenLastCalledWith('NETWORK_FAIL', 'middle');
  });

  it('fails after 15 seconds without a reply, and tells the reasons apart', async () => {
    watch(channel.send_notice_list());
    await vi.advanceTimersByTimeAsync(14_999);
    expect(settled).not.toHaveBeenCalled();
    await soon();
    expect(settled).toHaveBeenCalledWith('transport', undefined);
    expect(http.expectOne('/api').cancelled).toBe(true);

    router.url = '/modify/usr2?x=1';
    watch(channel.send_notice_list());
    reply({ status: 363, data: { phone: 1 } });
    await soon();
    expect(settled).toHaveBeenCalledWith('status', { phone: 1 });
    expect(util.alertShow).not.toHaveBeenCalled();
  });

  it('waits while two are under way; after two without a success the third is refused, and only that one', async () => {
    const calls = [1, 2, 3, 4].map((page) => channel.send_sp_history_list(3, page).catch(({ kind }) => kind));
    const sent = http.match('/api');
    expect(sent.map(({ request }) => request.body.data.page)).toEqual([1, 2]);
    sent.forEach((one) => one.error(new ProgressEvent('error')));
    await vi.advanceTimersByTimeAsync(10);
    expect(await calls[2]).toBe('held');
    expect(util.presentToast.mock.calls).toContainEqual(['NETWORK_DATA_ERR', 'bottom']);
    const next = http.expectOne('/api');
    expect(next.request.body.data.page).toBe(4);
    next.flush(done);
    await calls[3];
    watch(channel.send_notice_list());
    expect(http.match('/api')).toHaveLength(1);
  });

  it('that a person asks for again isn’t the one that is refused', async () => {
    for (let k = 0; k < 4; k++) {
      channel.askAgain();
      watch(channel.send_notice_list());
      lose();
      await soon();
      expect(settled).toHaveBeenCalledWith('transport', undefined);
    }
  });

  it('that fails is told of by the channel, unless whoever catches it claims it', async () => {
    const page = async () => {
      await Promise.resolve();
      await channel.send_notice_list();
    };
    for (const [call, toasts] of [
      [() => page().catch(claim), 0],
      [() => inBackground(() => channel.send_view_count(3, 1)).catch(() => undefined), 0],
      [() => page().catch(() => undefined), 1],
    ] as const) {
      const ended = call();
      await soon();
      lose();
      await ended;
      expect(util.presentToast).not.toHaveBeenCalled();
      await soon();
      expect(util.presentToast).toHaveBeenCalledTimes(toasts);
      channel.askAgain();
    }
  });

  it('that fails ends nothing but the work that asked for it', async () => {
    const freed = vi.fn();
    watch(channel.send_notice_list());
    void channel.send_view_count(3, 1).catch(({ kind, leadsOn }) => freed(kind, leadsOn));
    const [list, view] = http.match('/api');
    view.flush({ status: 345 });
    await soon();
    expect([freed.mock.calls, settled.mock.calls]).toEqual([[['status', false]], []]);
    list.flush({ status: 200, data: { lists: [] } });
    await soon();
    expect(settled.mock.calls).toEqual([['done', { lists: [] }]]);
  });

  it('counts as a sign-in only while it is one', async () => {
    for (const [call, shown] of [
      [() => channel.send_login(3, 'usr', 0, 'ko'), util.alertShowCallback],
      [() => channel.send_notice_list(), util.presentToast],
    ] as const) {
      call().catch(() => undefined);
      reply({ status: 202 });
      await soon();
      expect(shown).toHaveBeenCalledTimes(1);
    }
    const [flag, code, close] = util.alertShowCallback.mock.calls[0];
    expect([flag, code]).toEqual([alerts.unknownAccount, 202]);
    // Read after the sign-in itself has ended, it still leads to the next one.
    uid = '';
    close({ alert_flag: alerts.unknownAccount });
    expect(util.doResetAndLaunch).toHaveBeenCalledOnce();
    // Whoever has signed in again in another tab stays.
    keepSignedIn({ person: { uid: 'mina' } as Person, session: 'second' });
    close({ alert_flag: alerts.unknownAccount });
    expect(util.doResetAndLaunch).toHaveBeenCalledOnce();
  });

  it.each([
    ['an account which was deleted', 342, alerts.deletedAccount],
    ['somebody whose sign-in was ended', 202, alerts.unknownAccount],
  ])('that is sent for %s elsewhere leads to the sign-in, which tells', async (_, status, alert) => {
    acctid = 3;
    keepSignedIn({ person: { uid } as Person });
    watch(channel.send_login(3, 'usr', 0, 'ko'));
    reply(done);
    await soon();
    watch(channel.send_notice_list());
    for (const command of ['the list', 'the sign-in']) {
      expect(util.alertShowCallback, command).not.toHaveBeenCalled();
      reply({ status });
      await soon();
    }
    expect(util.alertShowCallback).toHaveBeenCalledWith(alert, status, expect.anything());
  });

  it('that fails while the sign-in is only looked at again leads nobody out', async () => {
    acctid = 3;
    keepSignedIn({ person: { uid } as Person });
    watch(channel.send_login(3, 'usr', 0, 'ko'));
    reply(done);
    await soon();
    for (const list of [channel.send_notice_list(), channel.send_notice_list()]) list.catch(() => undefined);
    for (const request of http.match('/api')) {
      request.flush({ status: 202 });
      await soon();
    }
    reply(done);
    await soon();
    expect(util.alertShowCallback).not.toHaveBeenCalled();
  });

  it('that fails beside others is told of once, and closing the alert acts once', async () => {
    router.url = '/post/create';
    const fail = async () => {
      void channel.send_notice_list().catch(() => undefined);
      void channel.send_notice_list().catch(() => undefined);
      for (const request of http.match('/api')) request.flush({ status: 500 });
      await soon();
    };
    await fail();
    expect(util.alertShowCallback).toHaveBeenCalledTimes(1);
    util.alertShowCallback.mock.calls[0][2]({ alert_flag: alerts.pageFailed });
    expect(util.doPop).toHaveBeenCalledTimes(1);
    await fail();
    expect(util.alertShowCallback).toHaveBeenCalledTimes(2);

    // Read on another page, it leaves that one open.
    router.url = '/post';
    util.alertShowCallback.mock.calls[1][2]({ alert_flag: alerts.pageFailed });
    expect(util.doPop).toHaveBeenCalledTimes(1);
  });

  it('brings nothing to whoever is here after the sign-out', async () => {
    const mina = { person: { uid: 'mina' } as Person, session: 'of mina' };
    for (const [me, answer] of [[3, { status: 200, data: { acctid: 3 } }], [3, { status: 202 }], [0, { status: 202 }]] as const) {
      acctid = me;
      keepSignedIn(mina);
      watch(channel.send_login(3, 'usr', 0, 'ko'));
      acctid = 0;
      keepSignedIn();
      reply(answer);
      await soon();
      expect(settled.mock.calls).toEqual([['left', undefined]]);
    }
    expect(util.alertShowCallback).not.toHaveBeenCalled();
  });

  it('still counts for whoever has signed in once more meanwhile', async () => {
    const person = { uid: 'mina' } as Person;
    keepSignedIn({ person, session: 'first' });
    watch(channel.send_check_firebase_uid('mina'));
    keepSignedIn({ person, session: 'second' });
    reply({ status: 200, data: { flag: 1 } });
    await soon();
    expect(settled).toHaveBeenCalledWith('done', { flag: 1 });
  });

  it('on the landing page leads to a new check first and to an alert next', async () => {
    router.url = '/landing';
    channel.relaunch_callback = vi.fn();
    for (let k = 0; k < 2; k++) {
      watch(channel.send_notice_list());
      lose();
      await soon();
      expect(settled).toHaveBeenCalledWith('transport', undefined);
      expect(channel.relaunch_callback).toHaveBeenCalledTimes(1);
    }
    const [flag, code, close] = util.alertShowCallback.mock.calls[0];
    expect([flag, code]).toEqual([alerts.offline, 10001]);
    close({ alert_flag: alerts.offline });
    expect(channel.relaunch_callback).toHaveBeenCalledTimes(2);
  });
});

it('sends what a person does first, then what the page on screen shows, and last what nobody waits for', async () => {
  const left: string[] = [];
  const next = (name: string) => () => left.push(name);
  const [first, second] = [channel.send_notice_list(), channel.send_notice_list()];
  void inBackground(async () => next('view count')());
  void listTurn(() => false).then(next('list below'));
  void listTurn(() => true).then(next('list on screen'));
  void channel.send_view_count(3, 1).then(next('deed'));
  await vi.advanceTimersByTimeAsync(900);
  const [one, other] = http.match('/api');
  expect([http.match('/api').length, left]).toEqual([0, []]);
  one.flush(done);
  await first;
  await soon();
  reply(done);
  other.flush(done);
  await second;
  await vi.advanceTimersByTimeAsync(10);
  expect(left).toEqual(['deed', 'list on screen', 'list below', 'view count']);
});

it('lets nobody on this page wait long for a slow reply, and lists below it only longer', async () => {
  const left: string[] = [];
  void channel.send_notice_list();
  void listTurn(() => false).then(() => left.push('list below'));
  void listTurn(() => true).then(() => left.push('list on screen'));
  for (const [time, expected] of [[990, []], [20, ['list on screen']], [3900, ['list on screen']], [100, ['list on screen', 'list below']]] as const) {
    await vi.advanceTimersByTimeAsync(time);
    expect(left).toEqual(expected);
  }
  reply(done);
  await soon();
});

it('sends nothing in the name of whoever comes next', async () => {
  acctid = 3;
  const calls = [1, 2, 3].map((idx) => channel.send_usr_scrap_usr(3, idx, 'A').catch(({ kind }) => kind));
  const view = inBackground(() => channel.send_view_count(acctid, 1)).catch(({ kind }) => kind);
  const tapAgain = after(calls[0]).catch(({ kind }) => kind);
  const gone = lastCalls();
  await vi.advanceTimersByTimeAsync(1500);
  await gone;
  acctid = 4;
  expect([await calls[2], await view, await tapAgain]).toEqual(['left', 'left', 'left']);
  http.match('/api').forEach((one) => one.flush({ status: 202 }));
  await vi.advanceTimersByTimeAsync(10);
  expect([http.match('/api').length, util.alertShowCallback.mock.calls.length]).toEqual([0, 0]);
});

describe('the configuration', () => {
  const file = (found: object | null) => http.expectOne((request) => request.url.endsWith('/env.json')).flush(found);

  it('is tried twice, 5 seconds apart', async () => {
    watch(channel.init());
    file(null);
    await vi.advanceTimersByTimeAsync(5000);
    file({ http_url: '/new', resume_second: 60 });
    await soon();
    expect([settled.mock.calls[0][0], channel.url, channel.deltaSecond]).toEqual(['done', '/new', 60]);

    watch(channel.init());
    file(null);
    await vi.advanceTimersByTimeAsync(5000);
    file({});
    await soon();
    expect(settled).toHaveBeenCalledTimes(1);
    expect(settled.mock.calls[0][0]).not.toBe('done');
  });

  it('says after how long a pause the app starts again', () => {
    const away = (seconds: number) => {
      channel.checkAppPause();
      vi.advanceTimersByTime(seconds * 1000);
      channel.checkAppResume();
      return util.doLaunch.mock.calls.length;
    };
    expect([away(3600.4), away(3600.5)]).toEqual([0, 1]);
    channel.url = '';
    expect(away(9000)).toBe(1);
  });
});

describe('an upload', () => {
  it('fails without an address', async () => {
    watch(channel.send_aws_signedup_req('post/a.jpg', 'image/jpeg'));
    http.expectOne(({ url }) => url.includes('/aws/sign')).flush({});
    await soon();
    expect(settled.mock.calls[0][0]).not.toBe('done');
  });

  it('shows its progress between 3 and 96 percent', async () => {
    watch(channel.send_new_aws_upload_file('/signed', new Blob(['x'])));
    const put = http.expectOne('/signed');
    const shown = [100, 5120, 10_240].map((loaded) => {
      put.event({ type: HttpEventType.UploadProgress, loaded, total: 10_240 });
      return channel.upload_percent();
    });
    expect(shown).toEqual([3, 50, 96]);
    put.flush('');
    await soon();
    expect(settled.mock.calls[0][1]).not.toBe('err');
  });

  it('that fails says so, and logs no signed address', async () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    watch(channel.send_aws_upload_file('/signed?secret', new Blob(['x'])));
    http.expectOne('/signed?secret').flush('', { status: 403, statusText: 'No' });
    await soon();
    expect(settled).toHaveBeenCalledWith('done', 'err');
    expect(JSON.stringify(log.mock.calls)).not.toContain('secret');
  });
});

it('reads a table line by line, an empty last one too', async () => {
  const table = channel.getCsv('/table.csv');
  http.expectOne('/table.csv').flush('a,b\r\n1,2\r\n3\r\n');
  expect(await table).toEqual([{ a: '1', b: '2' }, { a: '3', b: undefined }, { a: '', b: undefined }]);
});
