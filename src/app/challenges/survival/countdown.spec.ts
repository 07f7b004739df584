import { createEnvironmentInjector, EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Countdown } from './countdown';

it('counts down to a time in Seoul, and tells once that it has come, also when the phone slept meanwhile', () => {
  vi.useFakeTimers({ now: new Date('2027-03-10T00:00:00.500Z') });
  const turned = vi.fn();
  const countdown = TestBed.runInInjectionContext(() => new Countdown());
  const shown = () => [countdown.days(), countdown.clock()];
  countdown.to('2027-03-11 10:01:01', turned);
  expect(shown()).toEqual([1, '01:01:01']);
  vi.advanceTimersByTime(1000);
  expect(shown()).toEqual([1, '01:01:00']);
  vi.setSystemTime(new Date('2027-03-11T01:01:05Z'));
  vi.advanceTimersByTime(5000);
  expect([shown(), turned.mock.calls.length]).toEqual([[0, '00:00:00'], 1]);
  countdown.to('2027-03-11 10:00:00', turned);
  vi.advanceTimersByTime(5000);
  expect(turned).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

it('begins nothing for a page that was closed while its challenge was on its way', () => {
  vi.useFakeTimers();
  const page = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
  const countdown = runInInjectionContext(page, () => new Countdown());
  page.destroy();
  countdown.to('2999-01-01 00:00:00', vi.fn());
  expect(vi.getTimerCount()).toBe(0);
});
