import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Editing, type Written } from '@app/common/editing/editing';
import { Editor } from '@app/common/editing/editor';
import { Page } from '@app/common/page/page';
import { Stories } from '@app/common/records/stories';
import { HttpSendProvider } from '@app/core/api/http-send';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { storyKinds } from '@app/core/story';
import { moments } from '@app/core/ui/store-review';
import { TrendingTags } from '../trending-tags';
import { StoryEditor } from './story-editor';
import { StoryForm } from './story-form';

/** Every new story belongs to one category. */
const genre = '1';
/** A person writes a new story. */
@Component({
  selector: 'app-post-create',
  imports: [Editor, StoryEditor],
  template: `
    <app-editor heading="Create_Post" [editing]="editing" [scrolls]="scrolls()" (closed)="close()">
      <app-story-editor [form]="editing.form" [suggestions]="trending.names()" [locked]="editing.locked()" />
    </app-editor>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PostCreatePage extends Page<'post/create'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly stories = inject(Stories);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);
  private readonly fields = viewChild.required(StoryEditor);
  private readonly acctid = this.datahelperProvider.getMyAcctId();
  private readonly nicknm = this.datahelperProvider.getMyName();

  protected readonly trending = inject(TrendingTags);
  protected readonly editing = new Editing({
    editor: 'post/create',
    folder: 'post',
    form: () => new StoryForm(),
    begin: (story) => story.beginWith(this.record.hashtag),
    notice: 'Uploading',
    send: (story) => this.httpSendProvider.send_post_create(this.published(story)),
    arrival: {
      list: async () => (await this.httpSendProvider.send_my_post_list(this.acctid, 0)).lists,
      by: ['content', 'photo'],
      added: (story) => this.stories.added.next(story),
    },
    sent: () => this.confirmAlert(),
  });
  private entered = false;

  constructor() {
    super();
    this.trending.follow();
  }

  /** The keyboard comes up with the page, but not again after a photo. */
  override ionViewDidEnter() {
    super.ionViewDidEnter();
    if (!this.entered) void this.fields().focus();
    this.entered = true;
  }

  private published(story: Written<StoryForm>) {
    const { acctid, nicknm } = this;
    const options = story.votestr ? story.votestr.split(',') : [];
    const poll = { posttype: options.length ? storyKinds.poll : storyKinds.words, questioncnt: options.length };
    return { acctid, nicknm, genre, country: this.datahelperProvider.getAuthorCountry(), ...poll, ...story };
  }

  private confirmAlert() {
    const { acct_type, getCountryCode } = this.datahelperProvider;
    const { acctid, nicknm } = this;
    this.utilHelper.presentToast('Post_Created', 'middle');
    this.analytics.count('added_community_post', { nicknm });
    this.fcm.abrLog('community_post_add_done', acct_type(), getCountryCode(), acctid);
    void this.close();
    this.utilHelper.gladOf(moments.post, acctid);
  }
}
