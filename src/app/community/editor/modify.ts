import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { changedFields } from '@app/common/editing/changed-fields';
import { Editor } from '@app/common/editing/editor';
import { Unsent } from '@app/common/editing/unsent';
import { type StoredNames, UploadRoad } from '@app/common/editing/upload-road';
import { Page } from '@app/common/page/page';
import { applyStoryEdit } from '@app/common/records/story';
import { asWritten } from '@app/common/translate';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { StoryEditor } from './story-editor';
import { StoryForm } from './story-form';

/** An author changes a story. */
@Component({
  selector: 'app-post-modify',
  imports: [Editor, StoryEditor],
  template: `
    <app-editor heading="Modify_Post" [editing]="editing" [scrolls]="scrolls()" (closed)="close()">
      <app-story-editor [form]="form" [locked]="road.sending()" />
    </app-editor>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PostModifyPage extends Page<'post/modify'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly unsent = inject(Unsent);

  private readonly story = this.record.data;
  private readonly opening = asWritten(this.story(), 'content');
  private readonly editor = `post/modify ${this.opening.idx}`;
  protected readonly road = new UploadRoad('post');
  protected readonly form = this.unsent.open(this.editor, () => new StoryForm(this.opening));
  protected readonly editing = { form: this.form, locked: this.road.sending, send: () => this.modifyPost() };

  private async modifyPost() {
    if (!this.form.ready()) return;
    if (this.isUnchanged()) return void this.close();
    const command = ({ photo }: StoredNames<'photo'>) =>
      this.httpSendProvider.send_post_modify(changedFields(this.edited(photo), this.before()));
    const names = await this.road.send({ notice: 'Uploading_Fix', files: this.form.files(), command });
    if (names) this.confirmAlert(names.photo);
  }

  private isUnchanged() {
    const opened = new StoryForm(this.opening);
    return JSON.stringify([this.form.written(), this.form.files()]) === JSON.stringify([opened.written(), opened.files()]);
  }

  private edited(photo: string) {
    return { idx: this.opening.idx, acctid: this.datahelperProvider.getMyAcctId(), ...this.form.written(), photo };
  }

  private before() {
    const { idx, content, photo, hashtag, hidden, votestr, enddate } = this.opening;
    const acctid = this.datahelperProvider.getMyAcctId();
    return {
      idx, acctid, content, photo: photo ?? '', hashtag: hashtag ?? '', hidden: Number(hidden) || 1, votestr: votestr ?? '',
      enddate: enddate ?? '',
    };
  }

  private confirmAlert(photo: string) {
    this.utilHelper.presentToast('Post_Modified', 'middle');
    this.unsent.forget(this.editor);
    this.utilHelper.doPop();
    this.story.update((story) => applyStoryEdit(story, this.edited(photo), this.datahelperProvider));
  }
}
