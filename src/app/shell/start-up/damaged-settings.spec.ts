import { TestBed } from '@angular/core/testing';
import { ParamProvider } from '@app/core/param/param';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Settings } from '@app/device/settings';
import { tellOfDamagedSettings } from './damaged-settings';

it.each([
  [false, 1],
  [true, 0],
])('with settings that are whole: %s, it complains %s times', async (whole, times) => {
  const presentToast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      tellOfDamagedSettings(),
      { provide: UtilHelper, useValue: { presentToast } },
      { provide: Settings, useValue: { open: async () => whole } },
    ],
  });
  const { appinit } = TestBed.inject(ParamProvider);
  TestBed.tick();
  expect(presentToast).not.toHaveBeenCalled();
  appinit.set(true);
  TestBed.tick();
  await Promise.resolve();
  expect(presentToast).toHaveBeenCalledTimes(times);
});
