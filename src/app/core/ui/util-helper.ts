import { inject, Injectable, Injector } from '@angular/core';
import { openSettings, openStorePage } from '@app/device/phone-pages';
import { LoadingController } from '@ionic/angular/loading-controller';
import { NavController } from '@ionic/angular/nav-controller';
import type { TextKey } from '../language/text-key';
import { DatahelperProvider } from '../session/datahelper';
import { httpLink } from './http-link';
import { LoadingIndicator } from './loading-indicator';
import { MediaPicker } from './media-picker';
import type { AlertAnswer, AlertFlag, Loss, RandomNumberAnswer, YesNoAnswer, YesNoFlag } from './popup-kinds';
import { centred, dismissible, type Look } from './popups';
import { type Arrival, SignOut } from './sign-out';
import { type ToastPosition, UiBase } from './ui-base';

/** The pages' UI helper: toasts, the loading indicator, popups, media pickers, signing out and the device's own pages. */
@Injectable({ providedIn: 'root' })
export class UtilHelper extends UiBase {
  protected readonly toastTime = 2500;
  private readonly injector = inject(Injector);
  private readonly navigation = inject(NavController);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly loading = new LoadingIndicator(inject(LoadingController));
  private readonly media = new MediaPicker(this);

  presentToastLong(key: TextKey, position: ToastPosition) {
    void this.toast(key, position, 5000);
  }

  /** Answers how to end it earlier, also before it shows. */
  presentToastTime(key: TextKey, position: ToastPosition, duration: number) {
    const over = new AbortController();
    const shown = this.toast(key, position, duration, over.signal);
    return async () => {
      over.abort();
      await (await shown)?.dismiss();
    };
  }

  /** Closes the top-most toast. */
  dismissToast() {
    this.toasts.dismiss().catch(() => undefined);
  }

  /** Completes when the indicator is on screen. With a duration in ms it closes itself. */
  loadingProgress2(duration?: number) {
    return this.loading.show(duration);
  }

  loadingEnd() {
    return this.loading.end();
  }

  alertShow(alert_flag: AlertFlag, alert_data?: unknown, closed?: () => unknown) {
    void this.openPopup('alert', { alert_flag, alert_data }, dismissible).then(closed);
  }

  /** The callback runs once, when the alert closes, however that happens. */
  alertShowCallback(alert_flag: AlertFlag, alert_data: unknown, callback: (answer: AlertAnswer) => unknown) {
    void this.openPopup('alert', { alert_flag, alert_data }, centred).then(() => callback({ alert_flag, alert_data }));
  }

  /** Asks before a step that can't be taken back. */
  async agrees(yesno_flag: YesNoFlag, look?: Look) {
    return !!(await this.openPopup('yesNo', { yesno_flag }, look));
  }

  /** The callback runs only on a yes. */
  popupYesNo<T>(yesno_flag: YesNoFlag, yesno_data: T, callback: (answer: YesNoAnswer<T>) => unknown) {
    void this.openPopup('yesNo', { yesno_flag, yesno_data }, dismissible).then(
      (answer) => answer && callback(answer as YesNoAnswer<T>),
    );
  }

  /** Asks to type a number back; `rn_retry` after a number that did not match. */
  popupRandomNumber<T>(rn_flag: Loss, rn_data: T, callback: (answer: RandomNumberAnswer<T>) => unknown, rn_retry: boolean) {
    void this.openPopup('randomNumber', { rn_flag, rn_data, rn_retry }).then(
      (answer) => answer && callback(answer as RandomNumberAnswer<T>),
    );
  }

  /** Has a number typed back before something is lost for good: until it is right, or the person gives up. */
  async typesNumber(rn_flag: Loss, rn_data: unknown) {
    for (let rn_retry = false; ; rn_retry = true) {
      const answer = await this.openPopup('randomNumber', { rn_flag, rn_data, rn_retry });
      if (!answer || answer.pass) return !!answer;
    }
  }

  /** The markup of a talk message: its text escaped, its web addresses as links. */
  readonly httpLink = httpLink;

  /** Whether photos may be read, as one of `access`. */
  imgPermission2() {
    return this.media.permission();
  }

  /** A photo of the library as a JPEG data URL, or "err". */
  getImg2() {
    return this.media.photo();
  }

  /** As `getImg2`, small enough for a talk. */
  getImgChat() {
    return this.media.talkPhoto();
  }

  /** The address of a video on the device, or "err". */
  getVideo() {
    return this.media.video();
  }

  convertVideoToBase64(uri: string) {
    return this.media.base64(uri);
  }

  /** Fails when the provider's sign-out does; the session on this device is over even then. */
  doLogout() {
    return this.injector.get(SignOut).doLogout();
  }

  /** Signs out and arrives at the login page, or elsewhere, with nothing behind it. */
  async doResetAndLaunch(root_login?: Arrival) {
    const arrived = this.injector.get(SignOut).doResetAndLaunch(root_login);
    await this.loadingProgress2();
    await arrived;
    await this.loadingEnd();
  }

  /** Runs the start-up road again. */
  doLaunch() {
    void this.navigation.navigateRoot('/landing', { replaceUrl: true });
  }

  doPop() {
    void this.navigation.pop();
  }

  /** Opens the app's page in the device settings. */
  readonly deviceSetting = async ({ yesno }: { yesno: boolean }) => {
    if (yesno) void this.leaveFor(() => openSettings('application_details'));
  };

  /** Opens the location settings on Android, the app's page on iOS. */
  readonly deviceSetting2 = async ({ yesno }: { yesno: boolean }) => {
    if (yesno) void this.leaveFor(() => openSettings('location'));
  };

  /** Opens the app's page in the app store. */
  openMarket() {
    console.log('open market');
    void this.leaveFor(async () => openStorePage(this.datahelper.getPackageName()));
  }

  private async leaveFor(page: () => Promise<void>) {
    await this.loadingProgress2();
    await page().catch((error) => console.warn('The page of the device did not open', error));
    await this.loadingEnd();
  }
}
