import { TestBed } from '@angular/core/testing';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { renderPopup } from '../popup.testing';
import { DailyModalComponent } from './check-in';

it('checks in once, and again only after a failure', async () => {
  const send_check_attendance = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue({ result: 200, attendcnt: 3 });
  TestBed.configureTestingModule({ providers: [{ provide: HttpSendProvider, useValue: { send_check_attendance } }] });
  const { fixture, texts, press, toasts } = renderPopup('checkIn', DailyModalComponent, {});

  for (const outcome of ['Attendance_Fail', 'Attendance_Done']) {
    press('Check today!');
    press('Check today!');
    await vi.waitFor(() => expect(toasts.at(-1)).toBe(outcome));
    await fixture.whenStable();
  }
  expect(send_check_attendance).toHaveBeenCalledTimes(2);
  expect(TestBed.inject(DatahelperProvider).getMyAttend()).toBe(3);
  expect(texts('.ticked, .done')).toEqual(['', '', '', 'Today Checked']);
});
