import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Editing, type Written } from '@app/common/editing/editing';
import { Editor } from '@app/common/editing/editor';
import { Page } from '@app/common/page/page';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import { pageOf } from '@app/core/param/pages';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { pointsShop, store } from '../items/shops';
import { ReviewFields } from './review-fields';
import { ReviewForm } from './review-form';

/** A buyer reviews an item of either shop. */
@Component({
  selector: 'app-review-create',
  imports: [Editor, ReviewFields],
  template: `
    <app-editor [heading]="inStore ? 'Cash_Shop_Review_Create' : 'Create_Review'" [editing]="editing" [scrolls]="scrolls()" (closed)="close()">
      <app-review-fields [form]="editing.form" [inStore]="inStore" [locked]="editing.locked()" />
    </app-editor>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ReviewCreatePage extends Page<'review/create' | 'cashreview/create'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  protected readonly inStore = pageOf(inject(Router).url) === '/cashreview/create';
  private readonly shop = this.inStore ? store : pointsShop;
  private readonly items = inject(this.shop.items);
  private readonly item = this.record.data;
  private readonly acctid = this.datahelperProvider.getMyAcctId();

  protected readonly editing = new Editing({
    editor: `${this.shop.reviewPage} ${this.item().idx}`,
    folder: 'post',
    form: () => new ReviewForm(),
    notice: 'Uploading_5',
    send: (review) => this.send(review),
    arrival: {
      list: () => this.mine(),
      by: ['comment', 'photo'],
      undo: async ({ idx }) => !refused(await this.httpSendProvider.send_shop_review_delete(this.acctid, idx)),
    },
    sent: () => this.confirmAlert(),
  });

  private send({ comment, photo, rating }: Written<ReviewForm>) {
    const review = { idx: this.item().idx, acctid: this.acctid, nicknm: this.datahelperProvider.getMyName(), comment, photo };
    return this.inStore
      ? this.httpSendProvider.send_cashshop_review_create({ ...review, rating })
      : this.httpSendProvider.send_shop_review_create(review);
  }

  /** What this person has written about the item before. */
  private async mine() {
    const reviews = await this.shop.reviews(this.httpSendProvider, this.acctid, this.item().idx, 0);
    return reviews.filter(({ acctid }) => Number(acctid) === this.acctid);
  }

  private confirmAlert() {
    this.utilHelper.presentToast('Review_Created', 'middle');
    this.datahelperProvider.setCommuRefreshFlg('-1');
    this.item.update((item) => ({ ...item, reviewcnt2: (item.reviewcnt2 ?? 0) + 1 }));
    this.items.reviewed.next(this.item().idx);
    void this.close();
  }
}
