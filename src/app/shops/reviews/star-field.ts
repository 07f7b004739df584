import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';

/** Five stars to choose from; the last one tapped counts. */
@Component({
  selector: 'app-star-field',
  imports: [TranslatePipe],
  template: `
    <h2 id="stars">{{ label() | translate }}</h2>
    <div role="radiogroup" aria-labelledby="stars">
      @for (star of [1, 2, 3, 4, 5]; track star) {
        <button type="button" role="radio" [attr.aria-label]="star" [attr.aria-checked]="star === rating()" (click)="choose(star)">
          <img alt="" width="32" height="32" [src]="rating() >= star ? ass.rating_gold : ass.rating_gray" />
        </button>
      }
      <span>({{ rating() }} / 5)</span>
    </div>
  `,
  styles: `
    h2 {
      margin: 0;
      font-size: var(--z-type-l);
    }

    div {
      display: flex;
      align-items: center;
      margin-inline-start: calc(-1 * var(--z-space-2));
    }

    button {
      display: grid;
      place-items: center;
      width: 48px;
      height: 48px;
    }

    span {
      margin-inline-start: var(--z-space-2);
      color: var(--z-text-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StarField {
  private readonly utilHelper = inject(UtilHelper);
  protected readonly ass = AppAssets;

  readonly label = input.required<TextKey>();
  readonly rating = model(0);
  readonly locked = input(false, { transform: booleanAttribute });

  protected choose(star: number) {
    if (this.locked()) return;
    this.utilHelper.btnFeedback(tick);
    this.rating.set(star);
  }
}
