import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { WrittenIn } from '@app/core/language/written-in';
import { ParamProvider } from '@app/core/param/param';
import type { ShopItem } from '@app/core/shop-item';
import { AppAssets } from '@app/core/static/app-assets';
import { Picture } from '../ui/picture';

/** An item of the store, with its kind and its rating, or of the points shop. */
@Component({
  selector: 'app-item-card',
  imports: [Picture, WrittenIn],
  template: `
    @let one = item();
    <button type="button" (click)="open.emit()">
      <app-picture [src]="one.image?.[0]" />
      @if (kind(); as kind) {
        <b>₩{{ one.price.toLocaleString() }}</b>
        <small class="one-line">{{ kind }}</small>
      }
      <span class="two-lines" [attr.lang]="one.title | writtenIn">{{ one.title }}</span>
      <small class="one-line">{{ one.hostnm }}</small>
      @if (kind()) {
        <small class="rating">
          @for (star of [1, 2, 3, 4, 5]; track star) {
            <img alt="" width="14" height="14" [src]="(one.rating ?? 0) >= star ? ass.rating_gold : ass.rating_gray" />
          }
          ({{ one.rating ?? 0 }})
        </small>
      } @else {
        <b><img alt="" width="18" height="18" [src]="ass.sp_icon" /> {{ one.price.toLocaleString() }} SP</b>
      }
    </button>
  `,
  styles: `
    button {
      display: grid;
      gap: var(--z-space-1);
      width: 100%;
      padding: 0;
      text-align: start;
    }

    app-picture {
      margin-bottom: var(--z-space-1);
      overflow: hidden;
      aspect-ratio: 1;
      border-radius: var(--z-radius-m);
    }

    small {
      font-size: var(--z-type-s);
      color: var(--z-text-soft);
    }

    b,
    .rating {
      display: flex;
      gap: 2px;
      align-items: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemCard {
  private readonly param = inject(ParamProvider);
  protected readonly ass = AppAssets;

  readonly item = input.required<ShopItem>();
  readonly open = output();

  /** Only the store has kinds of items. */
  protected readonly kind = computed(() => {
    const { shoptype, category } = this.item();
    if (shoptype === undefined) return '';
    const named = [AppAssets.cash_shop_category_list[category ?? 0], AppAssets.cash_shop_type_list[shoptype]];
    return named.map((one) => one && this.param.inLanguage<string>(one.title, one.title2)).filter(Boolean).join(' | ');
  });
}
