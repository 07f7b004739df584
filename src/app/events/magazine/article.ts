import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import type { EventName } from '@app/common/analytics/events';
import { Gate } from '@app/common/gates/gate';
import { VideoSlot } from '@app/common/media/video-slot';
import { Openers } from '@app/common/openers/openers';
import { Page } from '@app/common/page/page';
import { Liking } from '@app/common/records/liking';
import { Sharing } from '@app/common/share/sharing';
import type { Comment } from '@app/common/thread/comments';
import { Thread } from '@app/common/thread/thread';
import { ThreadField } from '@app/common/thread/thread-field';
import { ThreadList } from '@app/common/thread/thread-list';
import { Heart } from '@app/common/ui/heart';
import { PageBar } from '@app/common/ui/page-bar';
import { Picture } from '@app/common/ui/picture';
import { Video } from '@app/common/ui/video';
import { When } from '@app/common/ui/when';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { origins } from '@app/core/param/origins';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { bodyOf } from './body';

const here = 'util/magazine/view';
const liked = { flag: 'likeflg', on: 1, off: 0, count: 'likecnt' } as const;

/** One article: its pages and films, and what people say about it. */
@Component({
  selector: 'app-magazine-view',
  imports: [
    Heart, IonButton, IonContent, IonFooter, IonHeader, PageBar, Picture, ThreadField, ThreadList, TranslatePipe, Video, VideoSlot, When,
  ],
  templateUrl: './article.html',
  styleUrl: './article.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ArticlePage extends Page<typeof here> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly analytics = inject(Analytics);
  private readonly openers = inject(Openers);
  private readonly sharing = inject(Sharing);
  private readonly liking = inject(Liking);
  private readonly gate = inject(Gate);
  protected readonly ass = AppAssets;

  protected readonly article = this.record.data;
  protected readonly title = computed(() => this.param.inLanguage(this.article().title, this.article().title_en));
  protected readonly body = computed(() => bodyOf(this.article(), (korean, english) => this.param.inLanguage(korean, english)));

  protected readonly thread = new Thread({
    about: this.article,
    name: `article ${this.idx}`,
    load: async () => {
      return this.httpSendProvider.send_magazine_comment_list(this.idx, this.datahelperProvider.getMyAcctId());
    },
    create: (said) => this.httpSendProvider.send_magazine_comment_create({ idx: this.idx, ...said }),
    remove: (idx) => this.httpSendProvider.send_magazine_comment_delete(idx, this.datahelperProvider.getMyAcctId()),
    owner: () => 0,
    added: () => this.count(1, 'added_magazine_reply'),
    deleted: () => this.count(-1, 'deleted_magazine_reply'),
    counted: (commentcnt) => this.article.update((article) => ({ ...article, commentcnt })),
  });

  constructor() {
    super();
    void this.thread.load();
    this.analytics.count('enter_magazine_page', { idx: this.idx });
  }

  protected async sendMagazineLike() {
    if (!this.gate.member(origins.elsewhere, 'need_login_magazine_page')) return;
    await this.liking.turn(this.article, liked, {
      send: (like) => this.httpSendProvider.send_magazine_like(like),
      events: ['added_magazine_like', 'deleted_magazine_like'],
    });
  }

  /** Opens the profile of whoever wrote a comment. */
  protected async goUserHome({ acctid }: Comment) {
    if (!this.ui_didenter || !this.gate.member(origins.elsewhere, 'need_login_magazine_page')) return;
    const idx = Number(acctid);
    if (await this.openers.open('user', idx, { from: here })) this.analytics.count('click_magazine_userinfo', { idx });
  }

  protected doShareMagazine() {
    this.analytics.count('click_magazine_share', { idx: this.idx });
    void this.sharing.article(this.article());
  }

  private count(by: 1 | -1, event: EventName) {
    this.article.update((article) => ({ ...article, commentcnt: Number(article.commentcnt) + by }));
    this.analytics.count(event, { idx: this.idx });
  }

  private get idx() {
    return this.article().idx;
  }
}
