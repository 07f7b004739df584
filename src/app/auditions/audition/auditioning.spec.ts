import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Finder } from '@app/common/openers/finder';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Audition } from '@app/core/audition';
import { ParamProvider } from '@app/core/param/param';
import { FcmProvider } from '@app/core/push/fcm';
import type { AcctType } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Auditioning } from './auditioning';

const states = {
  open: { authflg: 3, statecd: 'A', dday: 3 },
  closed: { authflg: 3, statecd: 'D', dday: 3 },
  'under review': { authflg: 2, statecd: 'A', dday: 3 },
};

const presentToast = vi.fn();
const openPopup = vi.fn();
const openPage = vi.fn();
const audition = signal({} as Audition);
const finder = { audition: vi.fn(), user: vi.fn() };
const http = { send_usr_scrap_audition: vi.fn() };

const before = (kind: AcctType, state: keyof typeof states, scrapflg = 1) => {
  vi.resetAllMocks();
  finder.audition.mockResolvedValue({});
  finder.user.mockResolvedValue(signal({ acctid: 7 }));
  http.send_usr_scrap_audition.mockResolvedValue({ result: 200 });
  audition.set({ idx: 1, joinflg: 1, scrapflg, scrapcnt: 5, ...states[state] } as Audition);
  TestBed.configureTestingModule({
    providers: [
      { provide: UtilHelper, useValue: { presentToast, openPopup, btnFeedback: vi.fn() } },
      { provide: FcmProvider, useValue: { fireLog: vi.fn() } },
      { provide: HttpSendProvider, useValue: http },
      { provide: Finder, useValue: finder },
    ],
  });
  TestBed.inject(ParamProvider).openPage = openPage;
  const session = TestBed.inject(DatahelperProvider);
  session.acct_type.set(kind);
  session.setMyAcctId(kind === 'guest' ? 0 : 7);
  session.setAuthFlg(3);
  return TestBed.inject(Auditioning);
};

/** The toast, popup or page that a person meets. */
const met = () => presentToast.mock.lastCall?.[0] ?? openPopup.mock.lastCall?.[0] ?? openPage.mock.lastCall?.[0];

it.each<[kind: AcctType, state: keyof typeof states, scrapflg: number, scrap: string, apply: string]>([
  ['usr', 'open', 1, 'Audition_Scraped', 'audi/apply'],
  ['usr', 'closed', 1, 'Audition_State_Err1', 'Audition_State_Err1'],
  ['usr', 'closed', 2, 'Audition_Scrap_Canceled', 'Audition_State_Err1'],
  ['usr', 'under review', 2, 'Audition_State_Err2', 'Audition_State_Err2'],
  ['biz', 'open', 1, 'User_Only_Toast', 'User_Only_Toast'],
  ['host', 'closed', 1, 'User_Only_Toast', 'Audition_State_Err1'],
  ['guest', 'open', 1, 'login', 'login'],
  ['guest', 'closed', 1, 'Audition_State_Err1', 'Audition_State_Err1'],
])('%s before an audition that is %s, kept in mind %i: %s, and applying: %s', async (kind, state, scrapflg, scrap, apply) => {
  const auditioning = before(kind, state, scrapflg);
  await auditioning.scrap(audition);
  expect(met()).toBe(scrap);
  vi.clearAllMocks();
  await auditioning.apply(audition, 'audi');
  expect(met()).toBe(apply);
});

it('follows an audition that was closed while the page stood open', async () => {
  const auditioning = before('usr', 'open');
  finder.audition.mockImplementation(async () => audition.update((now) => ({ ...now, statecd: 'D' })) ?? {});
  http.send_usr_scrap_audition.mockResolvedValueOnce({ result: 404 });
  await auditioning.scrap(audition);
  expect([met(), audition().scrapflg, audition().scrapcnt]).toEqual(['Audition_State_Err1', 1, 5]);

  audition.update((now) => ({ ...now, statecd: 'A' }));
  await auditioning.apply(audition, 'audi');
  expect([met(), openPage.mock.calls]).toEqual(['Audition_State_Err1', []]);
});

it('takes nobody along who has opened another audition meanwhile', async () => {
  const auditioning = before('usr', 'open');
  const param = TestBed.inject(ParamProvider);
  finder.user.mockImplementation(async () => {
    param.audi = { ...param.audi };
    return signal({ acctid: 7 });
  });
  await auditioning.apply(audition, 'audi');
  expect(openPage).not.toHaveBeenCalled();
});
