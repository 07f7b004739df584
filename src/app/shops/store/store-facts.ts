import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { delivered, type ShopItem } from '@app/core/shop-item';
import { daysOf } from '../reservation/hours';
import { ShipFee } from './ship-fee';

/** What only items of the store have: a fee for their delivery, or days on which they can be had. */
@Component({
  selector: 'app-store-facts',
  imports: [ShipFee, TranslatePipe],
  template: `
    @if (isDelivered()) {
      <h2>{{ 'Ship_Fee' | translate }}</h2>
      <app-ship-fee [fee]="item().shipfee" />
    } @else if (days().length) {
      <h2>{{ 'Reserve_Available' | translate }}</h2>
      <dl>
        @for (day of days(); track day.day) {
          <dt>{{ day.day | translate }}</dt>
          <dd [class.closed]="!day.hours">{{ day.hours || ('Day_Close' | translate) }}</dd>
        }
      </dl>
    }
  `,
  styles: `
    :host {
      display: block;

      &:empty {
        display: none;
      }
    }

    h2 {
      margin: 0 0 var(--z-space-2);
      font-size: var(--z-type-l);
    }

    dl {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr);
      gap: var(--z-space-1) var(--z-space-5);
      margin: 0;
    }

    dt,
    .closed {
      color: var(--z-text-soft);
    }

    dd {
      margin: 0;
      font-variant-numeric: tabular-nums;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoreFacts {
  readonly item = input.required<ShopItem>();
  protected readonly isDelivered = computed(() => Number(this.item().shoptype) === delivered);
  protected readonly days = computed(() => daysOf(this.item().reserve ?? ''));
}
