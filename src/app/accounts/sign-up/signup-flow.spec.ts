import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Field } from '@app/common/forms/field';
import { CallFailure } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { origins } from '@app/core/param/origins';
import { ParamProvider } from '@app/core/param/param';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Settings } from '@app/device/settings';
import { settingsOn } from '@app/device/settings.testing';
import { NavController } from '@ionic/angular/nav-controller';
import { SignupFlow } from './signup-flow';

/** A browser that shows every picture at once. */
class ReadyImage {
  onload?: () => void;
  set src(_address: string) {
    queueMicrotask(() => this.onload?.());
  }
}

const person = {
  masterid: 'hosted', uuid: 'device', email: 'm@example.com', birth: 2001, sex: '0', country: '', genre: 'na', look: 'na', friend: '',
  authtype: 3, platform: 1, accttype: 'usr',
} as const;

const setUp = () => {
  vi.stubGlobal('Image', ReadyImage);
  const channel = {
    randomString: () => 'photo',
    send_aws_signedup_req: vi.fn(async () => 'address'),
    send_aws_upload_file: vi.fn(async (): Promise<unknown> => ''),
    send_signup_usr: vi.fn(async (_form: object): Promise<object> => ({ result: 200, acctid: 7 })),
    send_check_firebase_uid: async () => ({ flag: 1, acctid: 7 }),
    send_profile_modify_usr_basic: vi.fn(async (_form: object) => ({ result: 200 })),
  };
  const session = {
    uuid: '', getMyAcctId: () => 0, getCurrentTZ: () => 17, get_login_countrycd: () => 'KR',
    setMyAcctId: vi.fn(), setMyName: vi.fn(), setCountryStr: vi.fn(), setAcctTypeFromLocal: vi.fn(),
  };
  const util = {
    loadingProgress2: vi.fn(async () => undefined), loadingEnd: vi.fn(async () => undefined),
    presentToast: vi.fn(), alertShow: vi.fn(), doResetAndLaunch: vi.fn(),
  };
  const param = { mode: signal('md'), guest_login_close: signal(true), signup_type: origins.home, social_type: 1 };
  const fcm = { fireLog: vi.fn(), abrLog: vi.fn(), abrSignUp: vi.fn() };
  const kept = new Map<string, string>();
  const navigateRoot = vi.fn(async (_url: string) => true);
  const provided = new Map<unknown, object>([
    [HttpSendProvider, channel], [DatahelperProvider, session], [UtilHelper, util], [ParamProvider, param], [FcmProvider, fcm],
    [Settings, settingsOn(kept)], [NavController, { navigateRoot }],
  ]);
  TestBed.configureTestingModule({ providers: [...provided].map(([provide, useValue]) => ({ provide, useValue })) });
  const flow = TestBed.runInInjectionContext(() => new SignupFlow('usr'));
  flow.photo.value.set('data:image/jpeg;base64,YQ==');
  const nicknm = new Field(undefined, 'mina');
  const send = () =>
    flow.send((avatar) => ({ ...person, nicknm: nicknm.value(), avatar }), { 204: { field: nicknm, why: 'NICKNAME_DUPL_ERR' } });
  return { channel, session, util, param, fcm, kept, navigateRoot, flow, nicknm, send };
};

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it('keeps who the new person is, and opens home', async () => {
  const { channel, session, fcm, kept, navigateRoot, send } = setUp();
  await Promise.all([send(), send()]);
  expect(channel.send_signup_usr).toHaveBeenCalledOnce();
  expect([...kept].map(([key, text]) => [key, JSON.parse(text)])).toEqual([
    ['masterid', 'hosted'], ['acctid', 7], ['nicknm', 'mina'], ['photofile', 'photo17.jpg'], ['email', 'm@example.com'], ['uuid', 'device'],
  ]);
  expect(session.setMyAcctId).toHaveBeenCalledWith(7);
  expect(navigateRoot).toHaveBeenCalledWith('/landing/login', { replaceUrl: true });
  expect(fcm.fireLog.mock.calls.map(([event]) => event)).toEqual(['created_user', 'created_user_hometab_popup']);
});

it('keeps the form after a refusal, and sends a stored photo only once', async () => {
  const { channel, util, flow, nicknm, send } = setUp();
  channel.send_aws_upload_file.mockResolvedValueOnce('err');
  await send();
  expect(util.alertShow).toHaveBeenCalledWith(1002);
  expect(channel.send_signup_usr).not.toHaveBeenCalled();

  channel.send_signup_usr.mockResolvedValueOnce({ result: 204 });
  await send();
  expect([nicknm.valid(), nicknm.refused(), flow.sending()]).toEqual([false, 'NICKNAME_DUPL_ERR', false]);
  nicknm.value.set('mina2');
  expect(nicknm.valid()).toBe(true);
  await send();
  expect(channel.send_aws_upload_file).toHaveBeenCalledTimes(2);
  expect(channel.send_signup_usr).toHaveBeenLastCalledWith(expect.objectContaining({ nicknm: 'mina2', avatar: 'photo17.jpg' }));
});

it('makes one account, with the ID that was chosen last, when a reply gets lost', async () => {
  const { channel, session, util, navigateRoot, nicknm, send } = setUp();
  channel.send_signup_usr.mockRejectedValueOnce(new CallFailure('transport'));
  await send();
  expect([util.loadingEnd.mock.calls.length, navigateRoot.mock.calls.length]).toEqual([1, 0]);
  // A good name takes its time.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 3_600_000 });
  nicknm.value.set('mina2');
  await send();
  expect(channel.send_signup_usr).toHaveBeenCalledOnce();
  expect(channel.send_profile_modify_usr_basic).toHaveBeenCalledWith(expect.objectContaining({ acctid: 7, nicknm: 'mina2', genre: '' }));
  expect([session.setMyName.mock.lastCall, navigateRoot.mock.calls.length]).toEqual([['mina2'], 1]);
});

it.each([
  [217, 'Create_Limit_Device_Txt'],
  [218, 'Create_Limit_Day_Txt'],
])('leads to the sign-in after %i', async (result, why) => {
  const { channel, util, param, navigateRoot, send } = setUp();
  channel.send_signup_usr.mockResolvedValueOnce({ result });
  await send();
  expect(util.presentToast).toHaveBeenCalledWith(why, 'middle');
  expect(util.doResetAndLaunch).toHaveBeenCalledWith(1);
  expect(param.guest_login_close()).toBe(false);
  expect(navigateRoot).not.toHaveBeenCalled();
});
