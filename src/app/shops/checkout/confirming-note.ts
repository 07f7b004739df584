import { afterRenderEffect, ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Payments } from './payments';

/** Says that a payment is being confirmed, for as long as it is. */
@Component({
  selector: 'app-confirming-note',
  imports: [IonSpinner, TranslatePipe],
  template: `
    @if (payments.confirming()) {
      <p role="status"><ion-spinner name="dots" aria-hidden="true" />{{ 'Payment_Confirming' | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: block;

      &:empty {
        display: none;
      }
    }

    p {
      display: flex;
      gap: var(--z-space-3);
      align-items: center;
      padding: var(--z-space-3) var(--z-space-4);
      margin: 0;
      color: var(--z-accent);
      background: var(--z-accent-soft);
      border-radius: var(--z-radius-m);
    }

    ion-spinner {
      flex: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfirmingNote {
  protected readonly payments = inject(Payments);

  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    this.payments.askAgain();
    // It comes where the buyer has just pressed, and has to be seen.
    afterRenderEffect(() => this.payments.confirming() && nativeElement.scrollIntoView({ block: 'center', behavior: 'smooth' }));
  }
}
