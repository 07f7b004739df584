/* eslint-disable @typescript-eslint/no-empty-function */
import { inject } from '@angular/core';
import { ToastController } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import type { PopupAnswer, PopupInputs, PopupKind, YesNoAnswer } from './popup-kinds';
import { type Look, PopupOpener } from './popups';

export type ToastPosition = 'top' | 'middle' | 'bottom';

/** The counted good moments: 1 a post created, 2 a post shared, 3 a like, 4 a gift sent, 5 a gift received, 6 a purchase, 7 a check-in. */
export type ReviewMoment = 1 | 2 | 3 | 4 | 5 | 6 | 7;

/** What pages and popups have in common: toasts, touch feedback and popups. */
export abstract class UiBase {
  protected abstract readonly toastTime: number;
  protected readonly translate = inject(TranslateService);
  protected readonly toasts = inject(ToastController);
  private readonly popups = inject(PopupOpener);

  presentToast(key: string, position: ToastPosition) {
    void this.toast(key, position, this.toastTime);
  }

  /** Shows a popup and completes with its answer, or with nothing when it was closed without one. */
  openPopup<K extends PopupKind>(kind: K, inputs: PopupInputs<K>, look?: Look): Promise<PopupAnswer<K> | undefined> {
    return this.popups.openPopup(kind, inputs, look);
  }

  /** 1 for confirming and opening actions, 2 for closing and secondary ones. */
  readonly btnFeedback = (_kind: 1 | 2) => {};

  readonly btnFeedbackIos = () => {};

  /** Restores the layout under the status bar after a full-screen video has closed. */
  afterFullscreenIos() {}

  /** The device's preferred language as two letters, or "" when it can't be read. */
  async deviceLang(): Promise<string> {
    return navigator.language.slice(0, 2).toLowerCase();
  }

  /** Counts a good moment and, after enough of them, asks for a rating in the store. */
  storeReviewCheck(_kind: ReviewMoment, _acctid: number) {}

  readonly storeReviewAppRate = async (_answer: YesNoAnswer) => {};

  protected async toast(key: string, position: ToastPosition, duration: number) {
    const message = await firstValueFrom(this.translate.get(key));
    const toast = await this.toasts.create({ message, position, duration });
    await toast.present();
  }
}
