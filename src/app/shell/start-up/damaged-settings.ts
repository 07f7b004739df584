import { effect, inject, provideAppInitializer } from '@angular/core';
import { ParamProvider } from '@app/core/param/param';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Settings } from '@app/device/settings';

/** Says that the app began without the settings of last time, as soon as a page shows on which it can be read. */
export const tellOfDamagedSettings = () =>
  provideAppInitializer(() => {
    const settings = inject(Settings);
    const param = inject(ParamProvider);
    const utilHelper = inject(UtilHelper);
    const waiting = effect(async () => {
      if (!param.appinit()) return;
      waiting.destroy();
      if (!(await settings.open())) utilHelper.presentToast('Settings_Damaged', 'bottom');
    });
  });
