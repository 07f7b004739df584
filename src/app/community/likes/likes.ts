import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { PersonRow } from '@app/common/cards/person-row';
import { NearRows } from '@app/common/lists/near-rows';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Openers } from '@app/common/openers/openers';
import { Page } from '@app/common/page/page';
import { faces } from '@app/common/records/pictures';
import { EmptyNote } from '@app/common/ui/empty-note';
import { PageBar } from '@app/common/ui/page-bar';
import { RetryRow } from '@app/common/ui/retry-row';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ListRecords } from '@app/core/api/list-records';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

/** An author sees who liked a story. */
@Component({
  selector: 'app-post-likelist',
  imports: [EmptyNote, IonContent, IonHeader, NearRows, PageBar, PersonRow, RetryRow, TranslatePipe],
  templateUrl: './likes.html',
  styleUrl: './likes.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PostLikePage extends Page<'post/like'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly openers = inject(Openers);
  protected readonly ass = AppAssets;

  /** The count that the story had when it was opened; the list doesn't change it. */
  protected readonly post = this.record.postdata();
  /** They come in one go. */
  protected readonly likers = new OffsetFeed({
    load: async () => {
      const { lists } = await this.httpSendProvider.send_post_like_list(this.post.idx, this.datahelperProvider.getMyAcctId());
      return ListRecords.LikerRow.fromJson(lists).lists;
    },
    key: ({ acctid }) => acctid,
    pageSize: Infinity,
  });
  protected readonly biz_count = computed(() => Math.max(0, this.post.like - this.likers.rows().length));
  protected readonly faces = faces;

  constructor() {
    super();
    void this.likers.more();
  }

  protected goUserHome(acctid: number) {
    if (!this.ui_didenter) return;
    this.utilHelper.btnFeedback(2);
    void this.openers.openUser(Number(acctid), 'tab/home');
  }
}
