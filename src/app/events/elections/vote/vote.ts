import { ChangeDetectionStrategy, Component, computed, DestroyRef, effect, inject, viewChild } from '@angular/core';
import { Page } from '@app/common/page/page';
import { PhoneCode } from '@app/common/phone/phone-code';
import { PhoneNumber } from '@app/common/phone/phone-number';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { backButton } from '@app/core/param/param';
import { onBrowserBack } from '@app/device/browser-back';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { AdOverlay } from '../../ads/ad-overlay';
import { EventLanguage } from '../event-language';
import { EventTop } from '../event-top';
import { CandidateGrid } from './candidate-grid';
import { type Star, candidatesOf } from './candidates';
import { Casting, screens } from './casting';
import { Certificate } from './certificate';
import { PickBoard } from './pick-board';
import { Picks } from './picks';

const { followsRoute, isDead, asksPage } = backButton;

/** One election: whom to vote for, the vote itself, and the certificate of it. */
@Component({
  selector: 'app-vote',
  imports: [
    AdOverlay, CandidateGrid, Certificate, EventTop, IonButton, IonContent, IonFooter, IonSpinner, PhoneCode, PhoneNumber, PickBoard, TranslatePipe,
  ],
  templateUrl: './vote.html',
  styleUrl: './vote.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class VotePage extends Page<'util/vote'> {
  protected readonly screens = screens;
  protected readonly language = inject(EventLanguage);
  protected readonly vote_data = this.record.data;
  protected readonly picks = new Picks(candidatesOf(this.vote_data), Number(this.vote_data.joinnum ?? 0));
  protected readonly vote = new Casting(this.vote_data, this.picks);
  private readonly number = viewChild(PhoneNumber);
  protected readonly names = computed(() => this.param.inLanguage(this.picks.pick_txt_ko(), this.picks.pick_txt_en()));

  /** The question and the sending look the same. */
  protected readonly screen = computed(() => (this.vote.vote_ui() === screens.sending ? screens.confirming : this.vote.vote_ui()));

  constructor() {
    super();
    this.timers.after(1000, () => this.vote.count('enter_vote_page'));
    effect(() => this.holdBackButton());
    this.param.click_back_btn = () => this.stepBack();
    const letGo = onBrowserBack(() => this.stepBack());
    inject(DestroyRef).onDestroy(() => {
      letGo();
      this.param.back_btn_flg = followsRoute;
    });
    // Each screen begins at its top, and the fields for the number and the code come into sight.
    effect(() => void (this.screen() && this.scrollToTop(0)));
    effect(() => void (this.number() && this.timers.after(100, () => this.askNumber())));
    effect(() => void (this.vote.verify_need() && this.timers.after(100, () => void this.scrollToBottom())));
    effect(() => void (this.vote.check.help_ui() && this.timers.after(100, () => void this.scrollToBottom())));
  }

  override ionViewWillEnter() {
    super.ionViewWillEnter();
    this.holdBackButton();
  }

  /** A page that comes over this one meanwhile can be left. */
  override ionViewWillLeave() {
    super.ionViewWillLeave();
    this.param.back_btn_flg = followsRoute;
  }

  private holdBackButton() {
    this.param.back_btn_flg = this.vote.busy() ? isDead : this.vote.verify_need() ? asksPage : followsRoute;
  }

  /** Whoever goes back while a vote is under way, or waits for its code, would lose their picks. Answers whether they stay. */
  private stepBack() {
    const stays = this.isHere() && (this.vote.busy() || this.vote.verify_need());
    if (stays) this.pageClose();
    return stays;
  }

  private askNumber() {
    if (!this.vote.check.phone.valid()) void this.number()?.focus();
  }

  protected pickCandidate(star: Star) {
    const refusal = this.picks.pickCandidate(star);
    if (refusal) this.utilHelper.presentToast(refusal, 'middle');
  }

  /** From the question and from the wait for a code, it leads back to the picks. */
  protected pageClose() {
    if (this.vote.busy()) return;
    if (this.screen() === screens.confirming) this.vote.requestFail();
    else void this.close();
  }
}
