import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { Avatar } from '@app/common/ui/avatar';
import { oneAtATime } from '@app/core/api/calls';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Gift } from '@app/core/ui/popup-kinds';
import { injectPopup } from '@app/core/ui/popups';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { IonButton } from '@ionic/angular/ion-button';
import { WordsField } from '../words-field';
import { NumberField } from '../number-field/number-field';
import { PopupHead } from '../popup-head';

const smallest = 50;
const largest = 50_000;
const longest = 500;

/** Asks how many star pieces to give, and for a few words with them. */
@Component({
  selector: 'app-gift-popup',
  imports: [Avatar, IonButton, WordsField, NumberField, PopupHead, TranslatePipe],
  templateUrl: './gift.html',
  styleUrl: './gift.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GiftPopupComponent {
  private readonly utilHelper = inject(UtilHelperLite);
  protected readonly datahelper = inject(DatahelperProvider);
  protected readonly popup = injectPopup('gift');

  protected readonly to = this.popup.inputs.to;
  protected readonly longest = longest;
  protected readonly spamt = signal(0);
  protected readonly msg = signal('');
  protected readonly sending = signal(false);
  /** The popup is still seen for a moment. */
  private given = false;
  private readonly enough = computed(() => Math.min(this.datahelper.getMySP(), this.spamt()) >= smallest);
  protected readonly complete = computed(() => this.enough() && this.spamt() <= largest && this.msg().length <= longest);

  protected send() {
    if (!this.enough()) return this.utilHelper.presentToast('SP_Amout_50', 'middle');
    if (!this.complete() || this.given) return;
    this.utilHelper.btnFeedback(tick);
    if (this.spamt() > this.datahelper.getMySP()) return this.utilHelper.presentToast('SP_Amout_Max', 'middle');
    void oneAtATime(this.sending, () => this.give({ spamt: this.spamt(), msg: this.msg() }));
  }

  private async give(gift: Gift) {
    this.given = await this.popup.inputs.give(gift);
    if (this.given) this.popup.answer(gift);
  }
}
