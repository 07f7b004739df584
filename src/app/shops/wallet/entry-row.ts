import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { Avatar } from '@app/common/ui/avatar';
import { When } from '@app/common/ui/when';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { type LedgerEntry, moved, reasons } from '@app/core/mail';
import { isGift } from './is-gift';

const signs: Record<string, '+' | '-' | undefined> = { [moved.in]: '+', [moved.out]: '-' };

/** Star pieces that came or went: what for, which stands in the tag, when and how many. `person` shows who it was. */
@Component({
  selector: 'app-entry-row',
  imports: [Avatar, TranslatePipe, When],
  template: `
    @let one = entry();
    <button type="button" [disabled]="!isGift(one)" (click)="open.emit()">
      @if (person()) {
        <app-avatar [src]="one.avatar?.[0]" [name]="one.targetnm" />
      }
      <span>
        <ng-content />
        <small>{{ one.createddate | when: 'ago' }}</small>
      </span>
      @if (sign(); as sign) {
        <span class="amount" [class.out]="sign === '-'">
          @if (person()) {
            <small>{{ 'Sum_SP' | translate }}</small>
          }
          {{ sign }}{{ one.spdeltaamt.toLocaleString() }}&nbsp;SP
        </span>
      }
    </button>
  `,
  styleUrl: '../../common/inbox/row.scss',
  styles: `
    span {
      flex: 1;
      min-width: 0;
    }

    small {
      font-weight: normal;
    }

    .amount {
      flex: none;
      font-weight: var(--z-bold);
      color: var(--z-accent);
      text-align: end;
    }

    .out {
      color: var(--z-love);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EntryRow {
  protected readonly isGift = isGift;

  readonly entry = input.required<LedgerEntry>();
  readonly person = input(false, { transform: booleanAttribute });
  /** Gifts alone open something. */
  readonly open = output();

  protected readonly sign = computed(() => (this.entry().rewardtype === reasons.answer ? undefined : signs[this.entry().statecd]));
}
