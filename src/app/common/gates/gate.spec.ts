import { TestBed } from '@angular/core/testing';
import { HttpSendProvider } from '@app/core/api/http-send';
import { origins } from '@app/core/param/origins';
import { ParamProvider } from '@app/core/param/param';
import { FcmProvider } from '@app/core/push/fcm';
import type { AcctType } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { NavController } from '@ionic/angular/nav-controller';
import { Gate } from './gate';

const openPopup = vi.fn();
const presentToast = vi.fn();
const fireLog = vi.fn();
const navigateForward = vi.fn();
const send_profile_account_usr = vi.fn();

/** A gate before someone of a kind, with the states of their phone and profile. */
function before(kind: AcctType, phoneflg = 1, authflg = 1) {
  vi.resetAllMocks();
  openPopup.mockResolvedValue({});
  send_profile_account_usr.mockResolvedValue({ authflg });
  TestBed.configureTestingModule({
    providers: [
      { provide: UtilHelper, useValue: { openPopup, presentToast } },
      { provide: FcmProvider, useValue: { fireLog } },
      { provide: HttpSendProvider, useValue: { send_profile_account_usr } },
      { provide: NavController, useValue: { navigateForward } },
    ],
  });
  const datahelper = TestBed.inject(DatahelperProvider);
  datahelper.acct_type.set(kind);
  datahelper.setMyAcctId(kind === 'guest' ? 0 : 7);
  datahelper.setPhoneFlg(phoneflg);
  datahelper.setAuthFlg(authflg);
  return TestBed.inject(Gate);
}

const leadsTo = () => navigateForward.mock.lastCall?.[0];

it('asks a guest to sign in, and remembers where from', async () => {
  const gate = before('guest');
  const param = TestBed.inject(ParamProvider);
  openPopup.mockResolvedValueOnce(undefined);
  expect(gate.member(origins.challenge, 'need_login_challenge_page_pick')).toBe(false);
  expect(fireLog).toHaveBeenCalledWith('need_login_challenge_page_pick', { country: 'null' });
  await Promise.resolve();
  expect([param.guest_login_close(), param.signup_type, leadsTo()]).toEqual([false, 0, undefined]);

  expect(gate.member(origins.challenge)).toBe(false);
  await vi.waitFor(() => expect(leadsTo()).toBe('/login'));
  expect([param.guest_login_close(), param.signup_type]).toEqual([true, 4]);
});

const questions = {
  member: (gate: Gate) => gate.member(origins.elsewhere),
  user: (gate: Gate) => gate.user(origins.elsewhere),
  story: (gate: Gate) => gate.story(origins.elsewhere, vi.fn()),
  challenge: (gate: Gate) => gate.challenge('chall'),
  audition: (gate: Gate) => gate.audition('audi'),
};

it.each<[kind: AcctType, phoneflg: number, authflg: number, question: keyof typeof questions, answer: true | string]>([
  ['host', 1, 1, 'member', true],
  ['host', 1, 1, 'user', 'User_Only_Toast'],
  ['biz', 3, 3, 'story', 'User_Only_Toast'],
  ['usr', 1, 1, 'story', '/util/phone-verify'],
  ['usr', 3, 1, 'story', true],
  ['usr', 1, 4, 'story', true],
  ['usr', 3, 1, 'challenge', '/modify/usr2'],
  ['usr', 3, 2, 'challenge', 'Talent_Review_Process'],
  ['usr', 3, 4, 'challenge', '/modify/usr2'],
  ['usr', 1, 3, 'challenge', true],
  ['usr', 3, 2, 'audition', 'Need_Profile_Info'],
  ['usr', 3, 4, 'audition', '/modify/usr2'],
  ['usr', 1, 3, 'audition', true],
])('%s with phone %i and profile %i, asking for "%s": %s', async (kind, phoneflg, authflg, question, answer) => {
  const goesOn = await questions[question](before(kind, phoneflg, authflg));
  await new Promise((done) => setTimeout(done));
  expect(goesOn || presentToast.mock.lastCall?.[0] || leadsTo()).toBe(answer);
});

it('knows of a profile that was approved meanwhile', async () => {
  const gate = before('usr', 3, 2);
  send_profile_account_usr.mockResolvedValueOnce({ authflg: 3 });
  expect([await gate.audition('audi'), presentToast.mock.calls]).toEqual([true, []]);
});
