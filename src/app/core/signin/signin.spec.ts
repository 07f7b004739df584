import { TestBed } from '@angular/core/testing';
import { SIGN_IN_KITS } from './kits/kits';
import { Hosted, type Person } from '@app/hosted/hosted';
import { of } from 'rxjs';
import { DatahelperProvider } from '../session/datahelper';
import { SocialLoginProvider } from './social-login';

const person: Person = {
  uid: 'u1', displayName: 'Mina', email: null, photoURL: null, emailVerified: false, providerData: [{ email: 'mina@a.kr' }],
};

/** The hosted authentication and the kits, as far as a sign-in uses them. */
const auth = {
  person$: of<Person | null>(null),
  signIn: vi.fn(async () => person),
  signUp: vi.fn(async () => person),
  signInWithCredential: vi.fn(async () => person),
  signOut: vi.fn(async () => undefined),
  refresh: vi.fn(async () => person),
  sendVerification: vi.fn(async () => undefined),
};
const google = { login: vi.fn(), trySilentLogin: vi.fn(async () => ({ idToken: 'id' })), logout: vi.fn(async () => undefined) };
const kits = {
  apple: { signIn: async () => ({ identityToken: 'id' }) },
  facebook: { login: async () => ({ accessToken: 'access' }), profile: async () => ({ id: 'fb1', name: 'Mina' }) },
  google,
  kakao: { login: async () => ({ id: 41, accessToken: 'access', kakao_account: { email: 'mina@a.kr' } }) },
};

let provider: SocialLoginProvider;
let data: DatahelperProvider;

beforeEach(() => {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      { provide: Hosted, useValue: { auth: async () => auth, signOut: auth.signOut } },
      { provide: SIGN_IN_KITS, useValue: async () => kits },
    ],
  });
  provider = TestBed.inject(SocialLoginProvider);
  data = TestBed.inject(DatahelperProvider);
});

it.each<[string, (p: SocialLoginProvider) => Promise<object>, number, object]>([
  ['e-mail', (p) => p.doEmailSignIn('mina@a.kr', 'secret'), 1,
    { userId: 'u1', name: 'mina@a.kr', email: 'mina@a.kr', accttype: 'bizorhost', social: 'email', photoURL: '' }],
  ['a new e-mail', (p) => p.doEmailSignUp('mina@a.kr', 'secret', 'host'), 1,
    { userId: 'u1', name: 'mina@a.kr', email: 'mina@a.kr', accttype: 'host', social: 'email', photoURL: '' }],
  ['Facebook', (p) => p.doFacebookLogin(), 2, { userId: 'fb1', name: 'Mina', accttype: 'usr', social: 'facebook' }],
  ['Google', (p) => p.trySilentLogin(), 3,
    { userId: 'u1', name: 'Mina', email: 'mina@a.kr', accttype: 'usr', social: 'google', photoURL: '' }],
  ['Kakao', (p) => p.doKakaoLogin(), 4,
    { userId: 'KAKAO41', name: '', email: 'mina@a.kr', accttype: 'usr', social: 'kakao', photoURL: '', token: 'access' }],
  ['Apple', (p) => p.doAppleLogin(), 5, { accttype: 'usr', social: 'apple' }],
])('tells who came with %s and remembers them', async (_, signIn, kind, record) => {
  expect(await signIn(provider)).toEqual(record);
  expect([data.social_type, data.uid]).toEqual([kind, 'userId' in record ? record.userId : '']);
});

it('fails with the hosted sign-in, and then remembers nobody', async () => {
  auth.signInWithCredential.mockRejectedValueOnce(new Error('refused'));
  const remember = vi.spyOn(data, 'setSocialData');
  await expect(provider.doFacebookLogin()).rejects.toThrow('refused');
  expect(remember).not.toHaveBeenCalled();
});

it('does not let a silent sign-in undo the sign-out that follows it', async () => {
  const silent = expect(provider.trySilentLogin()).rejects.toThrow();
  await provider.doGoogleLogout();
  await silent;
  expect(google.logout).toHaveBeenCalled();
  expect(auth.signOut).toHaveBeenCalled();
  expect(auth.signInWithCredential).not.toHaveBeenCalled();
});

it('sends a verification mail only to an address that needs it', async () => {
  await provider.resendEmailVerify();
  auth.refresh.mockResolvedValueOnce({ ...person, emailVerified: true });
  await expect(provider.resendEmailVerify()).rejects.toBeUndefined();
  expect(auth.sendVerification).toHaveBeenCalledTimes(1);
  auth.refresh.mockRejectedValueOnce(new Error('offline'));
  await expect(provider.resendEmailVerify()).rejects.toThrow('offline');
});
