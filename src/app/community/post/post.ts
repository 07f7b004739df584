import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import type { EventName } from '@app/common/analytics/events';
import { When } from '@app/common/ui/when';
import { Finder } from '@app/common/openers/finder';
import { MediaShow } from '@app/common/media/media-show';
import { Page } from '@app/common/page/page';
import { MyStars } from '@app/common/people/my-stars';
import { Poll, PollState } from '@app/common/stories/poll';
import { hashtags } from '@app/common/records/story';
import { StoryActions, type StoryPlace } from '@app/common/stories/story-actions';
import { StoryAuthor } from '@app/common/stories/story-author';
import { Thread } from '@app/common/thread/thread';
import { ThreadField } from '@app/common/thread/thread-field';
import { ThreadList } from '@app/common/thread/thread-list';
import { Heart } from '@app/common/ui/heart';
import { PageBar } from '@app/common/ui/page-bar';
import { busyWhile } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { storyKinds } from '@app/core/story';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';

/** One story with all that people say about it. */
@Component({
  selector: 'app-pages-post',
  imports: [
    Heart, IonButton, IonContent, IonFooter, IonHeader, MediaShow, PageBar, Poll, PollState, StoryAuthor, ThreadField, ThreadList,
    TranslatePipe, When, WrittenIn,
  ],
  templateUrl: './post.html',
  styleUrl: './post.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PostPage extends Page<'post'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);
  private readonly finder = inject(Finder);
  private readonly stars = inject(MyStars);
  protected readonly actions = inject(StoryActions);
  protected readonly ass = AppAssets;
  protected readonly kinds = storyKinds;

  /** The live record of whoever opened this page: what changes here shows there. */
  protected readonly story = this.record.data;
  protected readonly hashtags = computed(() => hashtags(this.story()));
  protected readonly mine = computed(() => this.datahelperProvider.isMe(this.story().acctid));
  protected readonly signedIn = this.datahelperProvider.isMember;

  protected readonly place: StoryPlace = {
    prev_page: 'post',
    ready: () => this.ui_didenter,
    ownOptions: (story, { MODIFY, DELETE }) => ({
      MODIFY,
      DELETE: async () => (await DELETE()) && this.close(),
      ...this.actions.translation(story),
    }),
  };

  protected readonly thread = new Thread({
    about: this.story,
    name: `story ${this.idx}`,
    load: () => this.httpSendProvider.send_comment_list(this.idx, this.myacctid()),
    create: (said) => this.httpSendProvider.send_comment_create({ idx: this.idx, ...said }),
    remove: (idx) => this.httpSendProvider.send_comment_delete(idx, this.myacctid()),
    owner: () => Number(this.story().acctid),
    added: () => this.added(),
    deleted: () => this.count(-1, 'deleted_community_reply'),
    counted: (reply) => this.story.update((story) => ({ ...story, reply })),
  });

  constructor() {
    super();
    void this.load();
  }

  /** What people say comes first; the rest only adds marks. */
  private async load() {
    await this.thread.load();
    if (this.story().hashtag === undefined) await busyWhile(this.finder.story(this.idx));
    if (this.prev !== 'landing') await this.stars.load();
  }

  private added() {
    this.count(1, 'added_community_reply');
    this.fcm.abrLog('community_reply', this.datahelperProvider.acct_type(), `community_post_id_${this.idx}`, this.myacctid());
  }

  private count(by: 1 | -1, event: EventName) {
    this.story.update((story) => ({ ...story, reply: story.reply + by }));
    this.analytics.count(event, { idx: this.idx });
  }

  protected goLikeList() {
    if (!this.ui_didenter) return;
    this.utilHelper.btnFeedback();
    void this.param.openPage('post/like', { postdata: this.story, prev_page: 'post' });
  }

  private get idx() {
    return this.story().idx;
  }

  private myacctid() {
    return this.datahelperProvider.getMyAcctId();
  }
}
