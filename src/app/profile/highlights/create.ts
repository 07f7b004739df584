import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Editing } from '@app/common/editing/editing';
import { Editor } from '@app/common/editing/editor';
import { Page } from '@app/common/page/page';
import { Highlights } from '@app/common/profiles/highlights';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { HighlightFields } from './highlight-fields';
import { HighlightForm } from './highlight-form';

/** A performer, an agency or a host adds a highlight to their profile. */
@Component({
  selector: 'app-highlight-add',
  imports: [Editor, HighlightFields],
  template: `
    <app-editor [heading]="heading()" [editing]="editing" [scrolls]="scrolls()" (closed)="close()">
      <app-highlight-fields [form]="editing.form" [locked]="editing.locked()" />
    </app-editor>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HighlightCreatePage extends Page<'highlight/add'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly highlights = inject(Highlights);
  private readonly analytics = inject(Analytics);
  private readonly acctid = this.datahelperProvider.getMyAcctId();

  protected readonly editing = new Editing({
    editor: 'highlight/add',
    folder: 'highlight',
    form: () => new HighlightForm(),
    notice: 'Uploading_4',
    send: (highlight) => this.httpSendProvider.send_highlight_create({ acctid: this.acctid, ...highlight }),
    arrival: {
      list: async () => (await this.httpSendProvider.send_highlight_list(this.acctid)).lists,
      by: ['imgdata'],
      added: (highlight) => this.highlights.added.next(highlight),
      correct: (idx, highlight) => this.httpSendProvider.send_highlight_modify({ idx, acctid: this.acctid, ...highlight }),
    },
    sent: () => this.confirmAlert(),
  });

  protected heading() {
    const kind = this.datahelperProvider.acct_type();
    if (kind === 'host') return 'Create_Highlight3';
    return kind === 'biz' ? 'Create_Highlight2' : 'Create_Highlight';
  }

  private confirmAlert() {
    this.utilHelper.presentToast('Highlight_Created', 'middle');
    this.analytics.count('added_story_post', { nicknm: this.datahelperProvider.getMyName() });
    void this.close();
  }
}
