import { TestBed } from '@angular/core/testing';
import { CallFailure } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { FireBaseService } from '@app/core/talk/firebase-service';
import { Settings } from '@app/device/settings';
import { Reach } from './reach';

const send_gcm_token_reflect = vi.fn();
const monitoringFbUserState = vi.fn();

/** Somebody signs in on a phone that has this token, or none yet. */
const signIn = async (token: string, known = '', stored: string | null = null) => {
  send_gcm_token_reflect.mockReset().mockResolvedValue({});
  monitoringFbUserState.mockReset();
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpSendProvider, useValue: { send_gcm_token_reflect } },
      { provide: FireBaseService, useValue: { monitoringFbUserState } },
    ],
  });
  await TestBed.inject(Settings).set('token', stored);
  const session = TestBed.inject(DatahelperProvider);
  const reach = TestBed.inject(Reach);
  session.gcm_new_token.set(token);
  session.setMyAcctId(5);
  await settled();
  expect(monitoringFbUserState).not.toHaveBeenCalled();
  session.gcm_old_token = known;
  reach.begin();
  await settled();
  return { session, reach };
};

const settled = async () => {
  TestBed.tick();
  await new Promise((resolve) => setTimeout(resolve, 30));
};

it.each([
  { stored: null, known: 'a', sent: ['', 'now'] },
  { stored: 'old', known: 'a', sent: ['old', 'now'] },
  { stored: 'now', known: 'a', sent: ['a', 'now'] },
  { stored: 'now', known: 'now', sent: undefined },
])('a token stored as $stored and known as $known is reported as $sent, once', async ({ stored, known, sent }) => {
  const { reach } = await signIn('now', known, stored);
  reach.begin();
  await settled();
  expect(send_gcm_token_reflect.mock.calls).toEqual(sent ? [[5, ...sent]] : []);
});

it('reports a token that comes after its person, and the one that takes its place', async () => {
  const { session } = await signIn('');
  expect(monitoringFbUserState.mock.calls.map(([, token]) => token)).toEqual(['']);
  for (const token of ['first', 'second']) {
    session.gcm_new_token.set(token);
    await settled();
  }
  expect(send_gcm_token_reflect.mock.calls).toEqual([[5, '', 'first'], [5, 'first', 'second']]);
  expect(monitoringFbUserState.mock.calls.map(([, token]) => token)).toEqual(['', 'first', 'second']);

  session.setMyAcctId(0);
  session.gcm_new_token.set('third');
  await settled();
  expect(send_gcm_token_reflect).toHaveBeenCalledTimes(2);
});

it('tries again when the report got lost, and not when it was refused', async () => {
  const { session } = await signIn('');
  vi.useFakeTimers();
  const after = async (milliseconds: number) => {
    TestBed.tick();
    await vi.advanceTimersByTimeAsync(milliseconds);
    return send_gcm_token_reflect.mock.calls.length;
  };
  send_gcm_token_reflect.mockRejectedValueOnce(new CallFailure('transport')).mockRejectedValueOnce(new CallFailure('status', 500));
  session.gcm_new_token.set('now');
  expect([await after(1000), await after(1500), await after(60_000)]).toEqual([1, 2, 2]);
});
