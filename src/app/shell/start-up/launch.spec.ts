import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { CallFailure } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ParamProvider } from '@app/core/param/param';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { FireBaseService } from '@app/core/talk/firebase-service';
import { SignOut } from '@app/core/ui/sign-out';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Hosted, type Person } from '@app/hosted/hosted';
import { NavController } from '@ionic/angular/nav-controller';
import { Subject } from 'rxjs';
import { LaunchProvider } from './launch';
import { Phone } from './phone';

const mina = { uid: 'mina', email: 'mina@a.kr', emailVerified: false, providerData: [] } as unknown as Person;
const story = { type: 'post', id: '7' } as const;

/** The road with everything around it played: what the back end answers, and who the hosted back end says is there. */
function road() {
  const answers = {
    send_version_check: vi.fn(async (): Promise<object> => ({ result: 200 })),
    send_check_firebase_uid: vi.fn(async (): Promise<object> => ({ flag: 1, acctid: 5, accttype: 'usr' })),
    send_login: vi.fn(async () => ({ acctid: 5 })),
    send_post_info: vi.fn(async () => ({ result: 200, idx: 7, acctid: 3 })),
    send_profile_account_host: vi.fn(async () => ({ result: 200, acctid: 5 })),
  };
  const person$ = new Subject<Person | null>();
  const visited: string[] = [];
  const visit = async (url: string) => visited.push(url) > 0;
  const alerts: (() => void)[] = [];
  const utilHelper = {
    loadingEnd: vi.fn(),
    presentToast: vi.fn(),
    alertShowCallback: vi.fn((flag: number, code: number, closed: () => void) => void alerts.push(closed)),
  };
  const signOut = { leave: vi.fn(async () => undefined) };
  const http = { ...answers, relaunch_flg: false } as { relaunch_callback?: () => void; relaunch_flg: boolean };
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpSendProvider, useValue: http },
      { provide: Hosted, useValue: { person$, forget: async () => undefined } },
      { provide: NavController, useValue: { navigateRoot: visit, navigateForward: visit } },
      { provide: UtilHelper, useValue: utilHelper },
      { provide: FcmProvider, useValue: { fireLog: vi.fn() } },
      { provide: FireBaseService, useValue: { init_fb_chat: vi.fn(), addFireBaseUser: vi.fn(), monitoringFbUserState: vi.fn() } },
      { provide: Phone, useValue: {} },
      { provide: SignOut, useValue: signOut },
    ],
  });
  const launch = TestBed.inject(LaunchProvider);
  const session = TestBed.inject(DatahelperProvider);
  const report = async (person: Person | null) => {
    person$.next(person);
    await vi.advanceTimersByTimeAsync(0);
    await vi.dynamicImportSettled();
    await vi.advanceTimersByTimeAsync(0);
  };
  return { launch, session, param: TestBed.inject(ParamProvider), http, answers, utilHelper, signOut, alerts, visited, report };
}

describe('the start-up road', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it.each<[string, Partial<Pick<DatahelperProvider, 'intro' | 'acct_logout' | 'push_data'>> & { kind?: string }, object | null, string]>([
    ['a new person', {}, null, '/intro'],
    ['a guest', { kind: 'guest' }, null, '/tab/home'],
    ['a guest with a link', { kind: 'guest', push_data: story }, null, '/post'],
    ['a guest with a push about a talk', { kind: 'guest', push_data: { type: 'chat', id: 'a-b' } }, null, '/tab/home'],
    ['someone who left the walkthrough', { intro: true }, null, '/tab/home'],
    ['someone who just signed out', { acct_logout: true, intro: true }, null, '/login'],
    ['a member', {}, { flag: 1, acctid: 5, accttype: 'usr' }, '/tab/home'],
    ['a member with a push message', { push_data: story }, { flag: 1, acctid: 5, accttype: 'usr' }, '/post'],
    ['a host whose profile was approved', { push_data: { type: 'profilebiz', id: '5' } }, { flag: 1, acctid: 5, accttype: 'host' }, '/profile/host'],
    ['a member with an unknown link', { push_data: { type: 'profilehost', id: '7' } as never }, { flag: 1, acctid: 5 }, '/tab/home'],
    ['a new user', { kind: 'usr' }, { flag: 0 }, '/create/usr'],
    ['a new agency', { kind: 'biz' }, { flag: 0 }, '/create/biz'],
    ['a new sign-in by e-mail', { kind: 'bizorhost' }, { flag: 0 }, '/biz-or-host'],
    ['someone without a kind of account', { intro: true }, { flag: 0 }, '/landing/login'],
  ])('leads %s to the right page', async (_, { kind, ...settings }, reply, page) => {
    const { launch, session, answers, visited, report } = road();
    Object.assign(session, settings);
    if (kind) session.acct_type.set(kind as 'usr');
    if (reply) answers.send_check_firebase_uid.mockResolvedValue(reply);
    await launch.checkVersion();
    await report(reply && mina);
    expect(visited).toEqual([page]);
  });

  it('leaves it to whoever signs someone out where they go, but for the settings page', async () => {
    const { launch, session, visited, report } = road();
    await launch.checkVersion();
    await report(mina);
    session.acct_type.set('none');
    await report(null);
    expect(visited).toEqual(['/tab/home']);

    await report(mina);
    session.acct_type.set('none');
    session.acct_logout = true;
    await report(null);
    expect(visited.slice(1)).toEqual(['/landing/login', '/login']);
    expect(session.acct_logout).toBe(false);
  });

  it.each([
    ['/landing', true, [], 0],
    ['/login', true, [], 0],
    ['/login', false, [], 1],
    ['/login/biz', false, ['/landing'], 0],
    ['/create/biz', false, [], 0],
  ])('goes on when it is not known who signed in on %s, unless the command channel does (%s)', async (url, leadsOn, pages, signOuts) => {
    const { launch, answers, signOut, visited, report } = road();
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue(url);
    answers.send_check_firebase_uid.mockRejectedValue(Object.assign(new CallFailure('transport'), { leadsOn }));
    await launch.checkVersion();
    await report(mina);
    expect([visited, signOut.leave.mock.calls.length]).toEqual([pages, signOuts]);
  });

  it('says that a sign-in was refused', async () => {
    const { launch, answers, signOut, utilHelper, report } = road();
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue('/login');
    answers.send_check_firebase_uid.mockResolvedValue({ result: 500 });
    await launch.checkVersion();
    await report(mina);
    expect(signOut.leave).toHaveBeenCalledOnce();
    expect(utilHelper.presentToast).toHaveBeenCalledWith('LOGIN_ERR', 'bottom');
  });

  it('keeps nothing of someone whose sign-in was ended elsewhere', async () => {
    const { launch, session, visited, report } = road();
    await launch.checkVersion();
    await report(mina);
    await report(null);
    expect([visited, session.getMyAcctId(), session.uid]).toEqual([['/tab/home', '/intro'], 0, '']);
  });

  it('hears later that an agency has proven its address, and leads it nowhere again', async () => {
    const { launch, session, answers, visited, report } = road();
    answers.send_check_firebase_uid.mockResolvedValue({ flag: 1, acctid: 5, accttype: 'biz' });
    await launch.checkVersion();
    await report(mina);
    const before = session.getMailFlg();
    await report({ ...mina, emailVerified: true });
    expect([before, session.getMailFlg(), visited]).toEqual([1, 2, ['/tab/home']]);
  });

  it('leads a guest who was asked to sign in back to where they were, with home behind it', async () => {
    const { launch, session, param, visited, report } = road();
    session.acct_type.set('guest');
    await launch.checkVersion();
    await report(null);
    param.guest_login_close.set(true);
    param.guest_page = '/post';
    session.social_type = 2;
    session.uid = 'facebook';
    await report(mina);
    await launch.settle();
    await vi.advanceTimersByTimeAsync(0);
    expect(visited).toEqual(['/tab/home', '/landing/login', '/tab/home', '/post']);
    expect([session.uid, param.guest_login_close()]).toEqual(['mina', false]);

    await launch.settle();
    await vi.advanceTimersByTimeAsync(0);
    expect(visited.slice(4)).toEqual(['/tab/home']);
  });

  it('opens what a newcomer had come for once they have signed up', async () => {
    const { launch, session, answers, visited, report } = road();
    session.acct_type.set('usr');
    answers.send_check_firebase_uid.mockResolvedValue({ flag: 0 });
    await launch.checkVersion();
    await report(mina);
    session.push_data = story;
    await launch.navigateToPushPage2('fcm');
    session.setMyAcctId(7);
    await launch.settle();
    expect(visited).toEqual(['/create/usr', '/post']);
  });

  it('keeps what is tapped while it runs, and opens it at its end, also the second time', async () => {
    const { launch, session, visited, report } = road();
    await launch.checkVersion();
    await report(mina);
    await vi.advanceTimersByTimeAsync(5000);

    await launch.checkVersion();
    session.push_data = story;
    await launch.navigateToPushPage2('fcm');
    expect(visited).toEqual(['/tab/home']);
    await report(mina);
    expect(visited).toEqual(['/tab/home', '/post']);
    expect(session.push_data).toBeNull();
  });

  it('checks again after a failure: silently once, then when the person says so, never twice at a time', async () => {
    const { launch, http, answers, alerts, visited, report } = road();
    answers.send_version_check.mockRejectedValue(new CallFailure('refused'));
    const checks = () => answers.send_version_check.mock.calls.length;

    await launch.checkVersion();
    // The page is entered again and the command channel asks too: still one check.
    http.relaunch_callback?.();
    void launch.checkVersion();
    await vi.advanceTimersByTimeAsync(5000);
    expect([checks(), alerts.length]).toEqual([2, 1]);
    await vi.advanceTimersByTimeAsync(20_000);
    expect(checks()).toBe(2);

    answers.send_version_check.mockResolvedValue({ result: 200 });
    alerts[0]();
    await vi.advanceTimersByTimeAsync(5000);
    await report(null);
    expect([checks(), visited]).toEqual([3, ['/intro']]);
  });

  it('ends at home when a linked page fails, also where the command channel asks for another check', async () => {
    const { launch, session, http, answers, visited, report } = road();
    session.push_data = story;
    answers.send_post_info.mockImplementation(async () => {
      http.relaunch_callback?.();
      throw new CallFailure('transport');
    });
    await launch.checkVersion();
    await report(mina);
    await vi.advanceTimersByTimeAsync(20_000);
    expect([visited, answers.send_version_check.mock.calls.length]).toEqual([['/tab/home'], 1]);
  });

  it('goes no further with a version that must be updated', async () => {
    const { launch, answers, utilHelper, visited, report } = road();
    answers.send_version_check.mockResolvedValue({ result: 404 });
    await launch.checkVersion();
    await report(null);
    expect(utilHelper.alertShowCallback).toHaveBeenCalledWith(18, 404, expect.anything());
    expect(visited).toEqual([]);
  });
});
