import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { changedFields } from '@app/common/editing/changed-fields';
import { Editing, type Written } from '@app/common/editing/editing';
import { Editor } from '@app/common/editing/editor';
import { Finder } from '@app/common/openers/finder';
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
    <app-editor heading="Modify_Post" [editing]="confirming" [scrolls]="scrolls()" (closed)="close()">
      <app-story-editor [form]="editing.form" [locked]="editing.locked()" />
    </app-editor>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PostModifyPage extends Page<'post/modify'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly finder = inject(Finder);

  private readonly story = this.record.data;
  private readonly opening = asWritten(this.story(), 'content');
  private readonly owned = { idx: this.opening.idx, acctid: this.datahelperProvider.getMyAcctId() };

  protected readonly editing = new Editing({
    editor: `post/modify ${this.opening.idx}`,
    changes: { renew: () => this.finder.story(this.opening.idx) },
    folder: 'post',
    form: () => new StoryForm(this.opening),
    notice: 'Uploading_Fix',
    send: (story, risked) => this.httpSendProvider.send_post_modify(changedFields(this.owned, story, this.before(), risked)),
    sent: (story) => this.confirmAlert(story),
  });
  /** Without a change there is nothing to send. */
  protected readonly confirming = {
    form: this.editing.form,
    locked: this.editing.locked,
    giveUp: () => this.editing.giveUp(),
    send: () => (this.isUnchanged() ? this.close() : this.editing.send()),
  };

  private isUnchanged() {
    return !this.editing.unsettled() && stateOf(this.editing.form) === stateOf(new StoryForm(this.opening));
  }

  private before(): Written<StoryForm> {
    const { content, photo, hashtag, hidden, votestr, enddate } = this.opening;
    return {
      content, photo: photo ?? '', hashtag: hashtag ?? '', hidden: Number(hidden) || 1, votestr: votestr ?? '', enddate: enddate ?? '',
    };
  }

  private confirmAlert(edited: Written<StoryForm>) {
    this.utilHelper.presentToast('Post_Modified', 'middle');
    void this.close();
    this.story.update((story) => applyStoryEdit(story, { ...this.owned, ...edited }, this.datahelperProvider));
  }
}

const stateOf = (form: StoryForm) => JSON.stringify([form.written(), form.files()]);
