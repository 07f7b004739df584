import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AppAssets } from '@app/core/static/app-assets';

/** Five stars, as many of them gold as buyers have given. There are no halves. */
@Component({
  selector: 'app-stars',
  template: `
    @for (star of [1, 2, 3, 4, 5]; track star) {
      <img alt="" [src]="rating() >= star ? ass.rating_gold : ass.rating_gray" />
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      gap: 2px;
      align-items: center;
    }

    img {
      width: var(--star, 14px);
      height: var(--star, 14px);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Stars {
  readonly rating = input(0, { transform: (rating?: number) => Number(rating) || 0 });
  protected readonly ass = AppAssets;
}
