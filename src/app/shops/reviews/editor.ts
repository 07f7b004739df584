import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Editing, type Written } from '@app/common/editing/editing';
import { Editor } from '@app/common/editing/editor';
import { Page } from '@app/common/page/page';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { shopOf } from '../items/shops';
import { ReviewFields } from './review-fields';
import { ReviewForm } from './review-form';

/** A buyer reviews an item of either shop. */
@Component({
  selector: 'app-review-create',
  imports: [Editor, ReviewFields],
  template: `
    <app-editor [heading]="shop.reviews.heading" [editing]="editing" [scrolls]="scrolls()" (closed)="close()">
      <app-review-fields [form]="editing.form" [shop]="shop" [locked]="editing.locked()" />
    </app-editor>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ReviewCreatePage extends Page<'review/create' | 'cashreview/create'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  protected readonly shop = shopOf(inject(Router).url);
  private readonly items = inject(this.shop.items);
  private readonly item = this.record.data;
  private readonly acctid = this.datahelperProvider.getMyAcctId();

  protected readonly editing = new Editing({
    editor: `${this.shop.reviews.page} ${this.item().idx}`,
    folder: 'post',
    form: () => new ReviewForm(),
    notice: 'Uploading_5',
    send: (review) => this.send(review),
    arrival: {
      list: () => this.mine(),
      by: ['comment', 'photo'],
      added: () => this.added(),
    },
    sent: () => this.confirmAlert(),
  });

  private send({ comment, photo, rating }: Written<ReviewForm>) {
    const review = { idx: this.item().idx, acctid: this.acctid, nicknm: this.datahelperProvider.getMyName(), comment, photo, rating };
    return this.shop.reviews.create(this.httpSendProvider, review);
  }

  /** What this person has written about the item before. */
  private async mine() {
    const reviews = await this.shop.reviews.list(this.httpSendProvider, this.acctid, this.item().idx, 0);
    return reviews.filter(({ acctid }) => Number(acctid) === this.acctid);
  }

  private added() {
    this.datahelperProvider.setCommuRefreshFlg('-1');
    this.item.update((item) => ({ ...item, reviewcnt2: (item.reviewcnt2 ?? 0) + 1 }));
    this.items.reviewed.next(this.item().idx);
  }

  private confirmAlert() {
    this.utilHelper.presentToast('Review_Created', 'middle');
    void this.close();
  }
}
