import { Component, inject, ViewContainerRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Video } from './video';

@Component({ selector: 'app-pages', template: '' })
class Pages {
  readonly stack = inject(ViewContainerRef);
}

it('stops when it leaves the screen, also with a page that another one covers, where nothing is drawn any more', async () => {
  let tell: (entries: object[]) => void;
  const Observer = function (told: typeof tell) {
    tell = told;
    return { observe: vi.fn(), unobserve: vi.fn() };
  };
  vi.stubGlobal('IntersectionObserver', Observer);
  const pause = vi.spyOn(HTMLMediaElement.prototype, 'pause').mockReturnValue(undefined);
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const pages = TestBed.createComponent(Pages);
  const page = pages.componentInstance.stack.createComponent(Video);
  page.setInput('src', 'film.mp4');
  await pages.whenStable();
  const shows = async (isIntersecting: boolean) => {
    tell([{ target: page.location.nativeElement, isIntersecting }]);
    await pages.whenStable();
    return pause.mock.calls.length;
  };
  expect([await shows(false), await shows(true)]).toEqual([0, 0]);
  page.changeDetectorRef.detach();
  expect(await shows(false)).toBe(1);
  vi.unstubAllGlobals();
});
