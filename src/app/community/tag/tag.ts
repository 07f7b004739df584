import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '@app/common/page/page';
import { notBlocked } from '@app/common/records/people';
import { StoryActions, type StoryPlace } from '@app/common/stories/story-actions';
import { storyFeed } from '@app/common/stories/story-feed';
import { StoryList } from '@app/common/stories/story-list';
import { PageBar } from '@app/common/ui/page-bar';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

const route = 'hashtag/post';

/** The stories that carry one tag. */
@Component({
  selector: 'app-hashtag-post',
  imports: [IonButton, IonContent, IonHeader, PageBar, StoryList, TranslatePipe],
  templateUrl: './tag.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HashtagPostPage extends Page<'hashtag/post'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly actions = inject(StoryActions);
  protected readonly ass = AppAssets;

  private readonly hashtag = this.record.hashtag;
  protected readonly label = () => this.hashtag && `#${this.hashtag}`;
  protected readonly place: StoryPlace = { prev_page: route, ready: () => this.ui_didenter };
  protected readonly post_list = storyFeed({
    load: async (page) => {
      const { getMyAcctId } = this.datahelperProvider;
      return (await this.httpSendProvider.send_post_hashtag_list(getMyAcctId(), page, this.hashtag)).lists;
    },
    keep: notBlocked(this.datahelperProvider),
    gains: () => true,
    cap: AppAssets.MAX_MORE_CNT,
  });

  constructor() {
    super();
    void this.post_list.more();
  }

  protected createBarClick() {
    if (this.ui_didenter) this.actions.write({ prev: route, hashtag: this.hashtag });
  }
}
