import { TestBed } from '@angular/core/testing';
import { ParamProvider } from '@app/core/param/param';
import { crops } from '@app/core/param/records/media';
import { UtilHelper } from '@app/core/ui/util-helper';
import { MediaPick } from './pick';

const setUp = () => {
  const util = {
    imgPermission2: vi.fn(async () => 1),
    getImg2: vi.fn(async () => 'data:photo'),
    loadingProgress2: vi.fn(async () => undefined),
    loadingEnd: vi.fn(async () => undefined),
  };
  const param = { openPage: vi.fn(async (_route: string, _record: object, _look: object) => true) };
  TestBed.configureTestingModule({
    providers: [
      { provide: UtilHelper, useValue: util },
      { provide: ParamProvider, useValue: param },
    ],
  });
  return { util, param, pick: TestBed.runInInjectionContext(() => new MediaPick()) };
};

it('hands a photo to the picker page once, however often the button was tapped', async () => {
  const { param, pick } = setUp();
  const taken = vi.fn();
  await Promise.all([pick.photo(crops.portrait, taken), pick.photo(crops.portrait, taken)]);
  expect(param.openPage).toHaveBeenCalledOnce();
  const [route, record] = param.openPage.mock.lastCall!;
  expect([route, record]).toMatchObject(['util/img-pick', { data: 'data:photo', enterflag: crops.portrait }]);
  (record as { callback: (answer: object) => void }).callback({ img_data: ['data:cropped'] });
  expect(taken).toHaveBeenCalledWith('data:cropped');
});

it('frees the editor when nothing was chosen, and says so when the library is closed', async () => {
  const { util, param, pick } = setUp();
  util.getImg2.mockResolvedValueOnce('err');
  await pick.photo(crops.square, vi.fn());
  expect(util.loadingEnd).toHaveBeenCalled();
  expect(pick.refused()).toBe(false);

  util.imgPermission2.mockResolvedValueOnce(2);
  await pick.photo(crops.square, vi.fn());
  expect(pick.refused()).toBe(true);
  expect(param.openPage).not.toHaveBeenCalled();

  await pick.photo(crops.square, vi.fn());
  expect(pick.refused()).toBe(false);
  expect(param.openPage).toHaveBeenCalledOnce();
});
