import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { WrittenIn } from '@app/core/language/written-in';
import { ParamProvider } from '@app/core/param/param';
import type { ShopItem } from '@app/core/shop-item';
import { Picture } from '../ui/picture';
import { kindsOf } from './kinds';
import { Price } from './price';
import { Stars } from './stars';

/** An item of the store, with its kind and its rating, or of the points shop. */
@Component({
  selector: 'app-item-card',
  imports: [Picture, Price, Stars, WrittenIn],
  template: `
    @let one = item();
    <button type="button" (click)="open.emit()">
      <app-picture [src]="one.image?.[0]" />
      @if (inStore()) {
        <app-price class="below-picture" unit="₩" [price]="one.price" [before]="one.price_old" />
        <small class="one-line">{{ kinds() }}</small>
      }
      <span class="two-lines" [attr.lang]="title() | writtenIn">{{ title() }}</span>
      <small class="one-line" [attr.lang]="one.hostnm | writtenIn">{{ one.hostnm }}</small>
      @if (inStore()) {
        <app-stars [rating]="one.rating"><small>({{ one.rating ?? 0 }})</small></app-stars>
      } @else {
        <app-price unit="SP" [price]="one.price" [before]="one.price_old" />
      }
    </button>
  `,
  styles: `
    button {
      display: flex;
      flex-direction: column;
      gap: var(--z-space-1);
      width: 100%;
      height: 100%;
      padding: 0;
      text-align: start;
    }

    app-picture {
      flex: none;
      height: auto;
      margin-bottom: var(--z-space-1);
      overflow: hidden;
      aspect-ratio: 1;
      border-radius: var(--z-radius-m);
    }

    /* At the foot of cards side by side, prices stand in one line. */
    app-price:last-child {
      margin-top: auto;
    }

    span {
      line-height: 1.35;
    }

    small {
      font-size: var(--z-type-s);
      color: var(--z-text-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemCard {
  private readonly param = inject(ParamProvider);

  readonly item = input.required<ShopItem>();
  readonly open = output();

  protected readonly title = computed(() => this.param.inLanguage(this.item().title, this.item().title_en));
  /** Only the store has kinds of items. */
  protected readonly inStore = computed(() => Number(this.item().shoptype) > 0);
  protected readonly kinds = computed(() => kindsOf(this.item(), this.param));
}
