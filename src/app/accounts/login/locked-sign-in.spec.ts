import { TestBed } from '@angular/core/testing';
import { HttpSendProvider } from '@app/core/api/http-send';
import { UtilHelper } from '@app/core/ui/util-helper';
import { LockedSignIn } from './locked-sign-in';

const loadingEnd = vi.fn();
let lock: LockedSignIn;

beforeEach(() => {
  vi.useFakeTimers();
  loadingEnd.mockReset();
  TestBed.configureTestingModule({
    providers: [
      { provide: UtilHelper, useValue: { loadingEnd, btnFeedback: vi.fn() } },
      { provide: HttpSendProvider, useValue: { askAgain: vi.fn() } },
    ],
  });
  lock = TestBed.runInInjectionContext(() => new LockedSignIn());
});
afterEach(() => vi.useRealTimers());

it('frees the buttons a second after a sign-in, and then ends the indicator', async () => {
  expect(lock.take()).toBe(true);
  void lock.loadingEnd(500);
  await vi.advanceTimersByTimeAsync(1500);
  expect(loadingEnd).not.toHaveBeenCalled();
  expect(lock.take()).toBe(true);
  await vi.advanceTimersByTimeAsync(500);
  expect(loadingEnd).toHaveBeenCalledOnce();
});

it('starts nothing while a sign-in is under way, but lets the tap after that start anew', () => {
  expect([lock.take(), lock.take(), lock.take()]).toEqual([true, false, true]);
});
