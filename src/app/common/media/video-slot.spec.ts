import { TestBed } from '@angular/core/testing';
import { ParamProvider } from '@app/core/param/param';
import { UtilHelper } from '@app/core/ui/util-helper';
import { VideoSlot } from './video-slot';

it('waits for the video service no longer than a moment, then shows the way to the video’s own page', () => {
  vi.useFakeTimers();
  const asked = vi.spyOn(document.head, 'append').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [{ provide: ParamProvider, useValue: { mode: () => 'ios' } }, { provide: UtilHelper, useValue: {} }],
  });
  const slot = TestBed.createComponent(VideoSlot);
  slot.componentRef.setInput('id', 'rehearsal');
  slot.detectChanges();
  const way = () => (slot.nativeElement as HTMLElement).querySelector('button');
  expect([asked.mock.calls.length, way()]).toEqual([1, null]);
  vi.advanceTimersByTime(10_000);
  slot.detectChanges();
  expect(way()).not.toBeNull();
  vi.useRealTimers();
});
