import { TestBed } from '@angular/core/testing';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { countryList } from '@app/core/static/countries';
import { UtilHelper } from '@app/core/ui/util-helper';
import { PhoneCheck } from './phone-check';

const setUp = (known = { phone: '', profile: '', session: '' }) => {
  const channel = {
    send_req_phone_twilio: vi.fn(async (_uid: string, _country: string, _phone: string) => ({})),
    send_verify_phone_twilio: vi.fn(async (_record: object) => ({ result: 200 })),
  };
  const session = {
    uid: 'me', getMyAcctId: () => 0, getPhoneFlg: () => 0, getCountryCodeStr: () => known.phone, getCountryStr: () => known.profile, getCountryCode: () => known.session,
    setCountryCodeStrSave: vi.fn(async (_country: string) => undefined),
  };
  const toast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpSendProvider, useValue: channel },
      { provide: DatahelperProvider, useValue: session },
      { provide: ParamProvider, useValue: { contry_code: countryList } },
      { provide: UtilHelper, useValue: { presentToast: toast } },
    ],
  });
  return { channel, session, toast, check: TestBed.runInInjectionContext(() => new PhoneCheck()) };
};

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('starts from the country that is known best, and keeps the one that was used', async () => {
  const { check, channel, session } = setUp({ phone: 'XX', profile: 'JP', session: 'US' });
  expect(check.select_code()).toBe(82);
  check.choose('US');
  check.phone.value.set('2025550123');
  await check.reqPhoneCode();
  // Canada stands before the United States.
  expect(channel.send_req_phone_twilio).toHaveBeenCalledWith('me', 'CA', '+12025550123');
  expect(session.setCountryCodeStrSave).toHaveBeenCalledWith('CA');
});

it('counts down by the clock, and offers another code after half a minute', async () => {
  const { check } = setUp();
  check.phone.value.set('01012345678');
  await check.reqPhoneCode();
  const shown = [1, 29, 25, 244, 1].map((seconds) => {
    vi.advanceTimersByTime(seconds * 1000);
    return [check.req_cnt(), check.help_ui()];
  });
  expect(shown).toEqual([['4:59', false], ['4:30', true], ['4:5', true], ['0:1', true], ['PHONE_VERIFY_TIMER_END', true]]);
  check.code.value.set('012345');
  expect(await check.verifyPhone()).toBe(true);
});

it('takes another try after a wrong code, and after a failed one', async () => {
  const { check, channel, toast } = setUp();
  check.phone.value.set('01012345678');
  await check.reqPhoneCode();
  channel.send_verify_phone_twilio.mockResolvedValueOnce({ result: 400 }).mockRejectedValueOnce(new Error());
  for (let k = 0; k < 2; k++) {
    check.code.value.set('123456');
    expect(await check.verifyPhone()).toBe(false);
    expect([check.step(), check.code.value(), check.req_fail()]).toEqual(['code', '', true]);
  }
  expect(toast).toHaveBeenCalledTimes(2);
  check.code.value.set('123456');
  expect(await check.verifyPhone()).toBe(true);
});

it('forgets a request and a check whose number was given up', async () => {
  const { check, channel, toast } = setUp();
  let answer!: (reply: object) => void;
  channel.send_req_phone_twilio.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  check.phone.value.set('01012345678');
  const asked = check.reqPhoneCode();
  check.requestHelp2();
  answer({});
  expect(await asked).toBe(false);
  vi.advanceTimersByTime(2000);
  expect([check.step(), check.phone.value(), check.req_cnt()]).toEqual(['number', '', '']);

  check.phone.value.set('01012345678');
  await check.reqPhoneCode();
  check.code.value.set('123456');
  channel.send_verify_phone_twilio.mockResolvedValueOnce({ result: 400 });
  const checked = check.verifyPhone();
  check.requestHelp2();
  expect(await checked).toBe(false);
  expect([check.step(), toast.mock.calls]).toEqual(['number', []]);
});
