import { TestBed } from '@angular/core/testing';
import { Picture } from './picture';

type Tell = (entries: { target: Element; isIntersecting: boolean }[]) => void;

afterEach(() => vi.unstubAllGlobals());

it('comes although it was near for a moment only, before the page above it grew', async () => {
  const tell: Tell[] = [];
  const Observer = function (told: Tell) {
    tell.push(told);
    return { observe: vi.fn(), unobserve: vi.fn() };
  };
  // By this the app knows that it can look ahead.
  Object.assign(Observer.prototype as object, { scrollMargin: '' });
  vi.stubGlobal('IntersectionObserver', Observer);
  const picture = TestBed.createComponent(Picture);
  picture.componentRef.setInput('src', 'banner.jpg');
  await picture.whenStable();
  const target = picture.nativeElement as Element;
  expect(target.querySelector('img')).toBeNull();
  tell.forEach((told) => told([true, false].map((isIntersecting) => ({ target, isIntersecting }))));
  await picture.whenStable();
  expect(target.querySelector('img')).not.toBeNull();
});
