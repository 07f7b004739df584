import { TestBed } from '@angular/core/testing';
import { AppEnvironment } from '@env';
import { NavController } from '@ionic/angular/nav-controller';
import { DatahelperProvider } from '../session/datahelper';
import { NaverLoginBridge } from '../signin/naver-login-bridge';
import { SocialLoginProvider } from '../signin/social-login';
import { SignOut } from './sign-out';

/** Every call in its order, the failing ones as chosen. */
function signOut(social_type: number, failing = '') {
  const calls: string[] = [];
  const recorder = (fields: object = {}) =>
    new Proxy(fields, {
      get: (known, name: string) =>
        name in known
          ? Reflect.get(known, name)
          : async (...values: unknown[]) => {
              calls.push([name, ...values.filter((value) => typeof value === 'string')].join(' '));
              if (name === failing) throw new Error(name);
            },
    });
  Object.assign(AppEnvironment, { platform: 1 });
  TestBed.configureTestingModule({
    providers: [
      { provide: DatahelperProvider, useValue: recorder({ social_type, ngOnDestroy: undefined }) },
      { provide: SocialLoginProvider, useValue: recorder({ ngOnDestroy: undefined }) },
      { provide: NaverLoginBridge, useValue: recorder({ ngOnDestroy: undefined }) },
      { provide: NavController, useValue: recorder({ ngOnDestroy: undefined }) },
    ],
  });
  return { calls, leave: TestBed.inject(SignOut) };
}

const cleared = ['resetFactory', 'setAcctTypeFromLocal none'];

it.each([
  [1, [...cleared, 'doEmailLogout']],
  [2, [...cleared, 'doFacebookLogout']],
  [3, ['trySilentLogin', ...cleared, 'doGoogleLogout']],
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
  ['a Naver user', 6, '', ['logout', 'doEmailLogout']],
  ['someone whose provider fails', 4, 'doKakaoLogout', ['doKakaoLogout', 'doEmailLogout']],
])('leaves %s signed out at the login page', async (_, social_type, failing, steps) => {
  vi.spyOn(console, 'warn').mockReturnValue(undefined);
  const { calls, leave } = signOut(social_type, failing);
  await leave.doResetAndLaunch();
  expect(calls).toEqual([...cleared, ...steps, 'navigateRoot /landing/login']);
});
