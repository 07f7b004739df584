import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { Deeds } from '../api/deeds';
import { DatahelperProvider } from '../session/datahelper';
import { NaverLoginBridge } from '../signin/naver-login-bridge';
import { SocialLoginProvider } from '../signin/social-login';
import { SignOut } from './sign-out';

/** Every call in its order, the failing ones as chosen. */
function signOut(social_type: number, failing = '', hanging = '') {
  const calls: string[] = [];
  const recorder = (fields: object = {}) =>
    new Proxy(fields, {
      get: (known, name: string) =>
        name in known
          ? Reflect.get(known, name)
          : async (...values: unknown[]) => {
              calls.push([name, ...values.filter((value) => typeof value === 'string')].join(' '));
              if (name === failing) throw new Error(name);
              if (name === hanging) await new Promise(() => undefined);
            },
    });
  TestBed.configureTestingModule({
    providers: [
      { provide: DatahelperProvider, useValue: recorder({ social_type, ngOnDestroy: undefined }) },
      { provide: Deeds, useValue: recorder({ ngOnDestroy: undefined }) },
      { provide: SocialLoginProvider, useValue: recorder({ ngOnDestroy: undefined }) },
      { provide: NaverLoginBridge, useValue: recorder({ ngOnDestroy: undefined }) },
      { provide: NavController, useValue: recorder({ ngOnDestroy: undefined }) },
    ],
  });
  return { calls, leave: TestBed.inject(SignOut) };
}

const cleared = ['leave', 'resetFactory', 'setAcctTypeFromLocal none'];

it.each([
  [1, [...cleared, 'doEmailLogout']],
  [2, [...cleared, 'doFacebookLogout']],
  [3, [...cleared, 'doGoogleLogout']],
  [4, [...cleared, 'doKakaoLogout']],
  [5, [...cleared, 'doAppleLogout']],
  [6, cleared],
  [0, [...cleared, 'doEmailLogout']],
])('signs out whoever signed in with kind %i', async (social_type, steps) => {
  const { calls, leave } = signOut(social_type);
  await leave.doLogout();
  expect(calls).toEqual(steps);
});

it.each([
  ['a Naver user', 6, '', '', ['logout', 'doEmailLogout']],
  ['someone whose provider fails', 4, 'doKakaoLogout', '', ['doKakaoLogout', 'doEmailLogout']],
  ['someone whose provider hangs', 2, '', 'doFacebookLogout', ['doFacebookLogout', 'doEmailLogout']],
])('leaves %s signed out at the login page', async (_, social_type, failing, hanging, steps) => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue(undefined);
  const { calls, leave } = signOut(social_type, failing, hanging);
  void leave.doResetAndLaunch();
  await vi.advanceTimersByTimeAsync(3000);
  expect(calls).toEqual([...cleared, ...steps, 'navigateRoot /landing/login']);
  vi.useRealTimers();
});
