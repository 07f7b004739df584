import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Drafts } from '@app/common/editing/drafts';
import { ChoiceField } from '@app/common/forms/choice-field';
import { TextField } from '@app/common/forms/text-field';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { type OrderFlag, orderSteps } from '@app/core/ui/popup-kinds';
import { injectPopup } from '@app/core/ui/popups';
import { MessageBox } from '@app/popups/message-box/message-box';
import { WordsField } from '@app/popups/words-field';
import { Reservation } from '../reservation/reservation';
import { carriers } from './carriers';
import { Facts } from './facts';
import { asked, draftOf, longest, StepForm } from './step-form';

/** The steps of the buyer. The others are the host's. */
const requests: OrderFlag[] = [orderSteps.cancelOrder, orderSteps.wantMoneyBack, orderSteps.askAgain];

/** Asks before a step of a store order, and for what the step needs. What was written stays until the step is taken. */
@Component({
  selector: 'app-pay-yes-no-popup',
  imports: [ChoiceField, Facts, MessageBox, WordsField, Reservation, TextField, TranslatePipe],
  templateUrl: './step-popup.html',
  styleUrl: './step-popup.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PayYesNoPopupComponent {
  private readonly drafts = inject(Drafts);
  private readonly popup = injectPopup('orderStep');
  private readonly flag = this.popup.inputs.yesno_flag;
  private readonly order = this.popup.inputs.yesno_data;

  protected readonly asked = asked[this.flag];
  protected readonly isRequest = requests.includes(this.flag);
  protected readonly carriers = carriers;
  protected readonly longest = longest;
  protected readonly form = this.drafts.open(draftOf(this.flag, this.order), () => new StepForm(this.flag, this.order), { exists: true });

  protected clickOK() {
    if (this.form.complete()) this.popup.answer({ msg: this.form.answer() });
  }

  protected clickCancel() {
    this.drafts.forget(draftOf(this.flag, this.order));
    this.popup.close();
  }
}
