import { inject, Injectable } from '@angular/core';
import type { VersionReply } from '@app/core/api/replies';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { alerts } from '@app/core/ui/popup-kinds';
import { UtilHelper } from '@app/core/ui/util-helper';
import { exitApp } from '@app/device/exit-app';
import { openStorePage } from '@app/device/phone-pages';

/** What the version check answers: whether this version may run, and what the app shows at the moment. */
@Injectable({ providedIn: 'root' })
export class Version {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);

  remember({ ver_code, ver_number, ui, livevideo, instantmission }: VersionReply) {
    const session = this.datahelperProvider;
    session.app_alive = true;
    if (ver_code) session.latest_app_version_code = Number(ver_code);
    if (ver_number) session.latest_app_version = String(ver_number);
    if (ui) session.setUiData(ui);
    if (livevideo) session.setLiveData(livevideo);
    if (instantmission) session.setMissionData(instantmission);
  }

  forceUpdate(result?: number) {
    this.utilHelper.alertShowCallback(alerts.oldVersion, result, async () => {
      await openStorePage(this.datahelperProvider.getPackageName());
      await exitApp();
    });
  }
}
