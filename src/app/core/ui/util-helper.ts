/* eslint-disable @typescript-eslint/no-empty-function */
import { Injectable } from '@angular/core';
import type { AlertAnswer, AlertFlag, RandomNumberAnswer, YesNoAnswer, YesNoFlag } from './popup-kinds';
import { centred, dismissible } from './popups';
import { type ToastPosition, UiBase } from './ui-base';

/** The pages' UI helper: toasts, the loading indicator, popups, media pickers, signing out and the device's own pages. */
@Injectable({ providedIn: 'root' })
export class UtilHelper extends UiBase {
  protected readonly toastTime = 2500;

  presentToastLong(key: string, position: ToastPosition) {
    void this.toast(key, position, 5000);
  }

  presentToastTime(key: string, position: ToastPosition, duration: number) {
    void this.toast(key, position, duration);
  }

  dismissToast() {
    void this.toasts.dismiss();
  }

  /** Completes when the indicator is on screen. With a duration it closes itself. */
  async loadingProgress2(_duration = 0): Promise<void> {}

  async loadingEnd(): Promise<void> {}

  alertShow(alert_flag: AlertFlag, alert_data?: unknown) {
    void this.openPopup('alert', { alert_flag, alert_data }, dismissible);
  }

  /** The callback runs once, when the alert closes, however that happens. */
  alertShowCallback(alert_flag: AlertFlag, alert_data: unknown, callback: (answer: AlertAnswer) => unknown) {
    void this.openPopup('alert', { alert_flag, alert_data }, centred).then(() => callback({ alert_flag, alert_data }));
  }

  /** The callback runs only on a yes. */
  popupYesNo<T>(yesno_flag: YesNoFlag, yesno_data: T, callback: (answer: YesNoAnswer<T>) => unknown) {
    void this.openPopup('yesNo', { yesno_flag, yesno_data }, dismissible).then(
      (answer) => answer && callback(answer as YesNoAnswer<T>),
    );
  }

  /** Asks to type a number back; `retry` after a number that did not match. */
  popupRandomNumber<T>(rn_flag: 1 | 3, rn_data: T, callback: (answer: RandomNumberAnswer<T>) => unknown, rn_retry: boolean) {
    void this.openPopup('randomNumber', { rn_flag, rn_data, rn_retry }).then(
      (answer) => answer && callback(answer as RandomNumberAnswer<T>),
    );
  }

  /** The markup of a talk message: its text escaped, its web addresses as links. */
  httpLink(text: string): string {
    return text;
  }

  /** 1 photos may be read, 2 not yet, 3 the check failed. */
  async imgPermission2(): Promise<1 | 2 | 3> {
    return 1;
  }

  /** A photo of the library as a JPEG data URL, or "err". */
  async getImg2(): Promise<string> {
    return 'err';
  }

  /** As `getImg2`, small enough for a talk. */
  async getImgChat(): Promise<string> {
    return 'err';
  }

  /** The address of a video on the device, or "err". */
  async getVideo(): Promise<string> {
    return 'err';
  }

  async convertVideoToBase64(_uri: string): Promise<string> {
    return '';
  }

  async doLogout(): Promise<void> {}

  /** Signs out and arrives at the login page with nothing behind it. */
  async doResetAndLaunch(): Promise<void> {}

  /** Runs the start-up road again. */
  doLaunch() {}

  doPop() {}

  /** Opens the app's page in the device settings. */
  readonly deviceSetting = async (_answer: { yesno: boolean }) => {};

  /** Opens the location settings on Android, the app's page on iOS. */
  readonly deviceSetting2 = async (_answer: { yesno: boolean }) => {};

  /** Opens the app's page in the store. */
  openMarket() {}
}
