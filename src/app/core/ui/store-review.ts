import { inject, Injectable } from '@angular/core';
import { logEvent } from '@app/device/analytics';
import { openStorePage } from '@app/device/phone-pages';
import type { OneOf } from '../one-of';
import { DatahelperProvider } from '../session/datahelper';
import { questions, type YesNoAnswer } from './popup-kinds';
import { dismissible, PopupOpener } from './popups';

/** The good moments that are counted. In the first place of the counters stands how often the app has asked. */
export const moments = { post: 1, share: 2, like: 3, gift: 4, giftReceived: 5, purchase: 6, checkIn: 7 } as const;
export type ReviewMoment = OneOf<typeof moments>;
const prompts = 0;

/** How often each of them must come before the app asks. */
const thresholds = [Infinity, 5, 3, 30, 2, 2, 1, 7];
const maxPrompts = 3;

/** Asks people for a rating after enough good moments. */
@Injectable({ providedIn: 'root' })
export class StoreReview {
  private readonly datahelper = inject(DatahelperProvider);
  private readonly popups = inject(PopupOpener);
  /** Good moments can follow each other faster than anybody answers. */
  private isAsking = false;

  async check(moment: ReviewMoment, acctid: number) {
    const [accepted, counted] = [this.datahelper.getStoreReviewUi(), this.datahelper.getStoreReviewCnt()];
    console.log('store review', accepted, counted);
    if (accepted || counted[prompts] > maxPrompts) return;
    const counters = this.count(moment);
    if (this.isAsking || !counters.some((count, n) => count >= thresholds[n])) return;
    this.isAsking = true;
    const answer = this.popups
      .openPopup('yesNo', { yesno_flag: questions.rateApp, yesno_data: acctid }, dismissible)
      .finally(() => (this.isAsking = false));
    this.count(prompts);
    void logEvent('popup_app_store_review', { acctid });
    const yes = await answer;
    if (yes) this.rate(yes);
  }

  rate({ yesno, yesno_data }: YesNoAnswer) {
    if (!yesno) return;
    openStorePage(this.datahelper.getPackageName(), 'review');
    void this.datahelper.setStoreReviewUi(true);
    void logEvent('go_app_store_review', { acctid: Number(yesno_data) });
  }

  private count(n: number) {
    const counters = this.datahelper.getStoreReviewCnt().map((count, at) => (at === n ? count + 1 : count));
    void this.datahelper.setStoreReviewCnt(counters);
    return counters;
  }
}
