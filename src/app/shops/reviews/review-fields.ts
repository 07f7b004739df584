import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TextArea } from '@app/common/forms/text-area';
import { MediaField } from '@app/common/media/media-field';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { uiData } from '@app/core/session/page-memory';
import type { Shop } from '../items/shops';
import { longest, type ReviewForm } from './review-form';
import { StarField } from './star-field';

/** Where a review is written. Those of the store begin with stars, and are rewarded. */
@Component({
  selector: 'app-review-fields',
  imports: [MediaField, StarField, TextArea, TranslatePipe],
  template: `
    @let review = form();
    @if (shop().reviews.rated) {
      <app-star-field label="Cash_Review_Rating" [(rating)]="review.rating" [locked]="locked()" />
    }
    <app-text-area
      counted
      [max]="longest"
      [label]="shop().reviews.words"
      [field]="review.comment"
      [locked]="locked()"
    />
    <app-media-field [(photos)]="review.photos" [locked]="locked()" />
    @if (shop().reviews.rated && sp_reward) {
      <p>({{ 'Cash_Review_Reward' | translate }}&nbsp;:&nbsp;{{ sp_reward }}SP)</p>
    }
  `,
  styleUrl: '../../common/editing/editor-fields.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewFields {
  readonly form = input.required<ReviewForm>();
  readonly shop = input.required<Shop>();
  readonly locked = input(false, { transform: booleanAttribute });

  protected readonly longest = longest;
  protected readonly sp_reward = inject(DatahelperProvider).getUiData(uiData.reviewReward);
}
