import { TestBed } from '@angular/core/testing';
import { SessionStart } from '@app/common/session/session-start';
import { HttpSendProvider } from '@app/core/api/http-send';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { FireBaseService } from '@app/core/talk/firebase-service';
import { UtilHelper } from '@app/core/ui/util-helper';
import { HomeSession } from './home-session';

const session = (channel: object) => {
  TestBed.configureTestingModule({
    providers: [
      HomeSession,
      { provide: HttpSendProvider, useValue: channel },
      { provide: FireBaseService, useValue: { monitoringFbUserState: vi.fn() } },
      { provide: UtilHelper, useValue: { alertShow: vi.fn(), doLaunch: vi.fn() } },
      { provide: FcmProvider, useValue: { fireLog: vi.fn() } },
    ],
  });
  return { home: TestBed.inject(HomeSession), helper: TestBed.inject(DatahelperProvider) };
};

it('takes a guest to the country of their address, once a run; lists that were asked for before wait for it', async () => {
  const send_get_countrycd = vi.fn(async () => ({ country: 'JP', countrycd: 'KR' }));
  const { home, helper } = session({ send_get_countrycd });
  helper.acct_type.set('guest');
  const country = TestBed.inject(SessionStart).country();
  await home.begin();
  await home.begin();
  expect(await country).toBe('JP');
  expect([helper.getContentCountry(), send_get_countrycd.mock.calls.length, home.launch()]).toEqual(['JP', 1, true]);
});

it('can be used although the sign-in brought nothing that makes sense, and says so', async () => {
  const { home, helper } = session({ send_login: async () => undefined });
  helper.acct_type.set('usr');
  helper.setMyAcctId(5);
  await expect(home.begin()).rejects.toThrow();
  expect(home.launch()).toBe(true);
  expect(TestBed.inject(UtilHelper).alertShow).toHaveBeenCalledWith(100, 4001);
});

it.each([1, 2])('tells of a proven address, though the hosted authentication says so late (back end: %s)', async (emailflg) => {
  const send_verify_email = vi.fn(async () => undefined);
  const { home, helper } = session({ send_login: async () => ({ acctid: 5, emailflg }), send_verify_email, setLoginCheckVote: vi.fn() });
  helper.acct_type.set('biz');
  helper.setMyAcctId(5);
  helper.setMailFlg(1);
  await home.begin();
  const told = async () => {
    TestBed.tick();
    await new Promise((resolve) => setTimeout(resolve, 30));
    return send_verify_email.mock.calls;
  };
  expect(await told()).toEqual([]);
  helper.setMailFlg(2);
  expect(await told()).toEqual(emailflg === 1 ? [[5, 2]] : []);
});
