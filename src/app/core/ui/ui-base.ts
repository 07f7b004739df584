import { inject } from '@angular/core';
import { overlayStatusBar } from '@app/device/status-bar';
import { preferredLanguage } from '@app/device/system';
import { ToastController } from '@ionic/angular/toast-controller';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import type { TextKey } from '../language/text-key';
import type { PopupAnswer, PopupInputs, PopupKind, YesNoAnswer } from './popup-kinds';
import { type Look, PopupOpener } from './popups';
import { type ReviewMoment, StoreReview } from './store-review';
import { notes, present } from './toast-place';
import { click, tick, TouchFeedback } from './touch-feedback';

export type ToastPosition = 'top' | 'middle' | 'bottom';

/** How long people are left to what they are glad of, and to the toast that says so. */
const pleased = 3500;

/** What pages and popups have in common: toasts, touch feedback and popups. */
export abstract class UiBase {
  protected abstract readonly toastTime: number;
  protected readonly toasts = inject(ToastController);
  private readonly translate = inject(TranslateService);
  private readonly popups = inject(PopupOpener);
  private readonly review = inject(StoreReview);
  private readonly touch = new TouchFeedback();

  presentToast(key: TextKey, position: ToastPosition) {
    void this.toast(key, position, this.toastTime);
  }

  /** Shows a popup and completes with its answer, or with nothing when it was closed without one or the person was told why it can't come. */
  openPopup<K extends PopupKind>(kind: K, inputs: PopupInputs<K>, look?: Look): Promise<PopupAnswer<K> | undefined> {
    return this.popups.openPopup(kind, inputs, look, () => this.presentToast('Network_Error', 'middle'));
  }

  /** Answers a touch: with a `tick` where somebody confirms something or looks closer, and mostly with a click. */
  readonly btnFeedback = (kind: typeof tick | typeof click = click) => this.touch.button(kind);

  readonly btnFeedbackIos = () => this.touch.tick();

  /** Restores the layout under the status bar after a full-screen video has closed. */
  afterFullscreenIos() {
    overlayStatusBar(true)
      .then(() => overlayStatusBar(false))
      .catch(() => undefined);
  }

  /** The device's preferred language as two letters, or "" when it can't be read. */
  async deviceLang() {
    try {
      return (await preferredLanguage()).slice(0, 2).toLowerCase() || 'en';
    } catch (error) {
      console.warn('The preferred language is not known', error);
      return '';
    }
  }

  /** Counts a good moment and, after enough of them, asks for a rating in the app store. */
  storeReviewCheck(moment: ReviewMoment, acctid: number) {
    void this.review.check(moment, acctid);
  }

  /** The same for something that a person has just been glad of: they have a moment for it first. */
  gladOf(moment: ReviewMoment, acctid: number) {
    setTimeout(() => this.storeReviewCheck(moment, acctid), pleased);
  }

  readonly storeReviewAppRate = async (answer: YesNoAnswer) => this.review.rate(answer);

  protected toast(key: TextKey, position: ToastPosition, duration: number, over?: AbortSignal) {
    const before = notes();
    const show = async () => {
      const message = await firstValueFrom(this.translate.get(key));
      const toast = await this.toasts.create({ message, duration, position: 'middle' });
      await present(toast, position, over, before);
      return toast;
    };
    return show().catch((error) => void console.warn(`The toast "${key}" could not be shown`, error));
  }
}
