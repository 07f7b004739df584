import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Unsent } from '@app/common/editing/unsent';
import { type StoredNames, UploadRoad } from '@app/common/editing/upload-road';
import { Page } from '@app/common/page/page';
import { TrendingTags } from '@app/common/stories/trending-tags';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ListRecords } from '@app/core/api/list-records';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { ApplyBar } from '@app/common/ui/apply-bar';
import { IonContent } from '@ionic/angular/ion-content';
import { StoryEditor } from './story-editor';
import { StoryForm } from './story-form';

const editor = 'post/create';
/** Every new story belongs to one category. */
const genre = '1';
/** How long after a story the person may be asked for a rating. */
const pleased = 2000;

/** A person writes a new story. */
@Component({
  selector: 'app-post-create',
  imports: [ApplyBar, IonContent, StoryEditor],
  template: `
    <app-apply-bar
      heading="Create_Post" icon="send" [missing]="form.missing()" [ready]="!road.sending()"
      (applied)="createPost()" (closed)="close()"
    />
    <ion-content [scrollY]="scrolls()">
      <app-story-editor [form]="form" [suggestions]="trending.names()" [locked]="road.sending()" />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PostCreatePage extends Page<'post/create'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);
  private readonly unsent = inject(Unsent);
  private readonly editor = viewChild.required(StoryEditor);

  protected readonly trending = inject(TrendingTags);
  protected readonly road = new UploadRoad('post');
  protected readonly form = this.unsent.open(editor, () => new StoryForm(undefined, this.record.hashtag));
  private entered = false;

  constructor() {
    super();
    void this.trending.loadOnce();
  }

  /** The keyboard comes up with the page, but not again after a photo. */
  override ionViewDidEnter() {
    super.ionViewDidEnter();
    if (!this.entered) this.editor().focus();
    this.entered = true;
  }

  protected async createPost() {
    if (!this.form.ready()) return;
    const command = ({ photo }: StoredNames<'photo'>) => this.publish(this.story(photo));
    if (await this.road.send({ notice: 'Uploading', files: this.form.files(), command })) this.confirmAlert();
  }

  private story(photo: string) {
    const { getMyAcctId, getMyName, getCountryStr, getCountryCode } = this.datahelperProvider;
    const { content, hashtag, hidden, votestr, enddate } = this.form.written();
    return {
      acctid: getMyAcctId(),
      nicknm: getMyName(),
      content,
      photo,
      genre,
      hashtag,
      country: getCountryStr() || getCountryCode() || 'KR',
      hidden,
      posttype: votestr ? 2 : 1,
      questioncnt: votestr ? votestr.split(',').length : 0,
      votestr,
      enddate,
    };
  }

  private publish(story: ReturnType<typeof this.story>) {
    const { photo: _, ...written } = story;
    return this.unsent.sends.send(
      JSON.stringify(written),
      () => this.httpSendProvider.send_post_create(story),
      () => this.published(story),
    );
  }

  /** It is this person's newest story then. */
  private async published({ acctid, content, photo }: ReturnType<typeof this.story>) {
    const { lists } = await this.httpSendProvider.send_my_post_list(acctid, 0);
    const [newest] = ListRecords.PostRow.fromJson(lists).lists;
    return newest?.content === content && newest.photo === photo ? { result: 200 } : undefined;
  }

  private confirmAlert() {
    const { acct_type, getMyAcctId, getMyName, getCountryCode, setCommuRefreshFlg, setProfileRefreshFlg } =
      this.datahelperProvider;
    const acctid = getMyAcctId();
    this.utilHelper.presentToast('Post_Created', 'middle');
    setCommuRefreshFlg(genre);
    setProfileRefreshFlg(true);
    this.analytics.count('added_community_post', { nicknm: getMyName() });
    this.fcm.abrLog('community_post_add_done', acct_type(), getCountryCode(), acctid);
    void this.record.add_callback?.({ refresh: true });
    this.unsent.forget(editor);
    this.utilHelper.doPop();
    setTimeout(() => this.utilHelper.storeReviewCheck(1, acctid), pleased);
  }
}
