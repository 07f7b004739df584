import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { Price } from '@app/common/shop-items/price';
import type { PriceOption } from '@app/core/api/fields';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';

/** The ways to buy an item. The chosen one also says what it brings. */
@Component({
  selector: 'app-item-options',
  imports: [Price, TranslatePipe, WrittenIn],
  template: `
    @for (option of options(); track option[0]; let k = $index) {
      @let isChosen = chosen() === +option[0];
      <button type="button" role="radio" [attr.aria-checked]="isChosen" (click)="chosen.set(+option[0])">
        <app-price [price]="option[2]" [before]="option[3]" [unit]="unit()" [lit]="isChosen" />
        <small>{{ labels()[k] | translate }}</small>
        @if (isChosen) {
          <span [attr.lang]="names()[k] | writtenIn">{{ names()[k] }}</span>
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--z-space-2);
    }

    button {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      gap: var(--z-space-1) var(--z-space-3);
      align-items: center;
      min-height: 56px;
      padding: var(--z-space-2) var(--z-space-4);
      text-align: start;
      background: var(--z-field);
      border-radius: var(--z-radius-m);

      &[aria-checked='true'] {
        background: var(--z-accent-soft);
        box-shadow: inset 0 0 0 2px var(--z-accent);
      }
    }

    small {
      font-size: var(--z-type-s);
      color: var(--z-text-soft);
    }

    span {
      grid-column: 1 / -1;
    }
  `,
  host: { role: 'radiogroup' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemOptions {
  readonly options = input.required<readonly PriceOption[]>();
  /** What each one brings, as its reader sees it. */
  readonly names = input.required<readonly string[]>();
  readonly labels = input.required<readonly TextKey[]>();
  readonly unit = input.required<'SP' | '₩'>();
  /** The key of the chosen one; 0 before. */
  readonly chosen = model.required<number>();
}
