import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';

/** What the delivery of an item costs: nothing, something that the carrier takes, or so many won. */
@Component({
  selector: 'app-ship-fee',
  imports: [TranslatePipe],
  template: `
    @switch (+fee()) {
      @case (0) { {{ 'Fee_Free' | translate }} }
      @case (1) { {{ 'Fee_Later' | translate }} }
      @default { ₩&nbsp;{{ (+fee()).toLocaleString() }} }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShipFee {
  readonly fee = input(0, { transform: (fee?: number) => Number(fee) || 0 });
}
