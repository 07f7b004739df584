import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AppAssets } from '@app/core/static/app-assets';
import { cutOf } from './prices';

/** A price in star pieces or in won: what it was before, by how much it has come down, and what it is. */
@Component({
  selector: 'app-price',
  template: `
    @if (cut(); as percent) {
      <small><s>{{ shown(before()) }}</s>&nbsp;&nbsp;<em>{{ percent }}%</em></small>
    }
    <b>
      @if (unit() === 'SP') {
        <img alt="" [src]="lit() ? ass.sp_icon : ass.sp_icon_gray" />
      }
      {{ shown(price()) }}<ng-content />
    </b>
  `,
  styles: `
    :host {
      display: block;
      line-height: 1.35;
    }

    small {
      display: block;
      font-size: var(--z-type-s);
      color: var(--z-text-soft);
    }

    /* Over the edge of the picture above it: the prices of cards side by side stand in one line. */
    :host(.below-picture) {
      position: relative;

      small {
        position: absolute;
        bottom: 100%;
        left: 0;
        padding: var(--z-space-1) var(--z-space-2) 0 0;
        font-size: var(--z-type-row-s);
        white-space: nowrap;
        background: var(--z-page);
        border-start-end-radius: var(--z-radius-s);
      }
    }

    em {
      font-style: normal;
      font-weight: var(--z-bold);
      color: var(--z-love);
      white-space: nowrap;
    }

    b {
      display: flex;
      gap: var(--z-space-1);
      align-items: center;
    }

    img {
      width: 1.15em;
      height: 1.15em;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Price {
  readonly price = input.required<number>();
  readonly before = input<number>();
  readonly unit = input.required<'SP' | '₩'>();
  /** An option that isn't chosen has its sign in grey. */
  readonly lit = input(true);
  protected readonly ass = AppAssets;
  protected readonly cut = computed(() => cutOf(Number(this.price()), Number(this.before())));

  protected shown(price: number | undefined) {
    const digits = (Number(price) || 0).toLocaleString();
    return this.unit() === 'SP' ? `${digits}\u00a0SP` : `₩\u00a0${digits}`;
  }
}
