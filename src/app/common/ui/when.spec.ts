import { TestBed } from '@angular/core/testing';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { When } from './when';

it('calls nothing that was written tomorrow’s, on a phone whose clock is behind', () => {
  const dates = TestBed.inject(DatahelperProvider);
  dates.setDateLocale('en');
  const when = TestBed.runInInjectionContext(() => new When());
  const written = new Date(Date.now() + 20 * 3_600_000).toISOString();
  expect(when.transform(written, 'ago')).toBe(when.transform(new Date(), 'ago'));
  expect(when.transform(written, 'due')).not.toBe(when.transform(new Date(), 'due'));
});
