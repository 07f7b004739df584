import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { FeedEnd } from '@app/common/lists/feed-end';
import { NearRows } from '@app/common/lists/near-rows';
import type { OffsetFeed } from '@app/common/lists/offset-feed';
import { Stars } from '@app/common/shop-items/stars';
import { Slider } from '@app/common/slider/slider';
import { Avatar } from '@app/common/ui/avatar';
import { EmptyNote } from '@app/common/ui/empty-note';
import { OptionSheet } from '@app/common/ui/option-sheet';
import { Picture } from '@app/common/ui/picture';
import { When } from '@app/common/ui/when';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { ParamProvider } from '@app/core/param/param';
import { reported } from '@app/core/param/records/settings';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { ItemReview } from '@app/core/shop-item';
import { AppAssets } from '@app/core/static/app-assets';
import { questions } from '@app/core/ui/popup-kinds';
import { UtilHelper } from '@app/core/ui/util-helper';

/** What buyers say about an item. Long texts are folded until someone wants to read them. */
@Component({
  selector: 'app-item-reviews',
  imports: [Avatar, EmptyNote, FeedEnd, NearRows, Picture, Slider, Stars, TranslatePipe, When, WrittenIn],
  templateUrl: './reviews.html',
  styleUrl: './reviews.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemReviews {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly sheet = inject(OptionSheet);
  protected readonly ass = AppAssets;
  protected readonly isMember = this.datahelperProvider.isMember;

  readonly feed = input.required<OffsetFeed<ItemReview>>();
  /** Buyers of this shop give stars. */
  readonly rated = input.required<boolean>();
  /** Someone wants to see who wrote a review. */
  readonly writer = output<number>();

  protected readonly unfolded = signal<ReadonlySet<number>>(new Set());

  protected fold({ idx }: ItemReview) {
    this.unfolded.update((open) => new Set(open.has(idx) ? [...open].filter((one) => one !== idx) : [...open, idx]));
  }

  protected options(review: ItemReview) {
    const mine = this.datahelperProvider.isMe(review.acctid);
    void this.sheet.open(mine ? { DELETE: () => this.askToDelete(review) } : { REPORT: () => this.report(review) });
  }

  private async askToDelete({ idx }: ItemReview) {
    if (!(await this.utilHelper.agrees(questions.deletePost))) return;
    const isGone = !refused(await this.httpSendProvider.send_shop_review_delete(this.datahelperProvider.getMyAcctId(), idx));
    if (isGone) this.feed().remove(idx);
    this.utilHelper.presentToast(isGone ? 'Shop_Review_Deleted' : 'Order_State_Fail', 'middle');
  }

  private report(data: ItemReview) {
    return this.param.openPage('util/report', { tagtype: reported.story, data, prev_page: 'tab/commu' });
  }
}
