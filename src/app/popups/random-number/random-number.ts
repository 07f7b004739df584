import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { type Loss, losses } from '@app/core/ui/popup-kinds';
import { injectPopup } from '@app/core/ui/popups';
import { MessageBox } from '../message-box/message-box';
import { NumberField } from '../number-field/number-field';

const smallest = 1000;
const largest = 9999;

/** What is asked, and how one agrees or not. */
const wordings: Record<Loss, Record<'text' | 'confirm' | 'cancel', TextKey>> = {
  [losses.account]: { text: 'WITHDRAW_TXT2', confirm: 'OK', cancel: 'CANCEL' },
  [losses.audition]: { text: 'ACTIV_DISSOLVE_TXT', confirm: 'Do_Cancel', cancel: 'Do_Keep' },
};

/** Has a number typed back before something is lost for good. Whoever opened it decides what a wrong number means. */
@Component({
  selector: 'app-random-number',
  imports: [MessageBox, NumberField, TranslatePipe],
  templateUrl: './random-number.html',
  styleUrl: './random-number.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RandomNumberComponent {
  protected readonly popup = injectPopup('randomNumber');
  protected readonly question = wordings[this.popup.inputs.rn_flag];
  protected readonly shown = smallest + Math.floor(Math.random() * (largest - smallest + 1));
  protected readonly typed = signal(0);
  protected readonly complete = computed(() => this.typed() >= smallest && this.typed() <= largest);

  protected confirm() {
    const { rn_flag, rn_data } = this.popup.inputs;
    if (this.complete()) this.popup.answer({ rn_flag, rn_data, pass: this.typed() === this.shown });
  }
}
