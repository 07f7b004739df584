import { PlayedPhone } from '../../../environments/played-phone';
import { AppEnvironment } from '@env';
import { MediaPicker } from './media-picker';
import type { UtilHelper } from './util-helper';

const util = { popupYesNo: vi.fn(), loadingEnd: vi.fn(), deviceSetting: vi.fn() };
const picker = () => new MediaPicker(util as unknown as UtilHelper);

beforeEach(() => {
  vi.clearAllMocks();
  window.phone = new PlayedPhone();
});

it.each([
  ['Android asks again', 1, 0],
  ['iOS, which asks only once, leads to its settings', 2, 1],
])('after a second refusal %s', async (_, platform, popups) => {
  Object.assign(AppEnvironment, { platform });
  window.phone?.refuses.add('photos');
  const photos = picker();
  expect(await photos.permission()).toBe(2);
  expect(util.popupYesNo).not.toHaveBeenCalled();
  expect(await photos.permission()).toBe(2);
  expect(util.popupYesNo).toHaveBeenCalledTimes(popups);
  expect(window.phone?.asked).toEqual(['photos', 'photos']);
});

it('ends the loading indicator when nothing is chosen', async () => {
  HTMLInputElement.prototype.showPicker = function () {
    this.dispatchEvent(new Event('cancel'));
  };
  expect(await picker().photo()).toBe('err');
  expect(util.loadingEnd).toHaveBeenCalledTimes(1);
});
