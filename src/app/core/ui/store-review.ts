import { inject, Injectable } from '@angular/core';
import { logEvent } from '@app/device/analytics';
import { openStorePage } from '@app/device/phone-pages';
import { DatahelperProvider } from '../session/datahelper';
import { questions, type YesNoAnswer } from './popup-kinds';
import { dismissible, PopupOpener } from './popups';

/** The counted good moments: 1 a story written, 2 a story shared, 3 a like, 4 a gift sent, 5 a gift received, 6 a purchase, 7 a check-in. */
export type ReviewMoment = 1 | 2 | 3 | 4 | 5 | 6 | 7;

/** How often each moment must come before the app asks; the first place counts the prompts shown. */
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
    if (accepted || counted[0] > maxPrompts) return;
    const counters = this.count(moment);
    if (this.isAsking || !counters.some((count, n) => count >= thresholds[n])) return;
    this.isAsking = true;
    const answer = this.popups
      .openPopup('yesNo', { yesno_flag: questions.rateApp, yesno_data: acctid }, dismissible)
      .finally(() => (this.isAsking = false));
    this.count(0);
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
