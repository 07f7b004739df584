import { effect, inject, provideAppInitializer } from '@angular/core';
import { ParamProvider } from '@app/core/param/param';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Store } from '@app/device/store';

/** Says that the app began without the settings of last time, as soon as a page shows on which it can be read. */
export const tellOfDamagedSettings = () =>
  provideAppInitializer(() => {
    const store = inject(Store);
    const param = inject(ParamProvider);
    const utilHelper = inject(UtilHelper);
    const waiting = effect(async () => {
      if (!param.appinit()) return;
      waiting.destroy();
      if (!(await store.open())) utilHelper.presentToast('Settings_Damaged', 'bottom');
    });
  });
