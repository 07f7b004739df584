import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { changedFields } from '@app/common/editing/changed-fields';
import { Editing, type Written } from '@app/common/editing/editing';
import { Editor } from '@app/common/editing/editor';
import { Page } from '@app/common/page/page';
import { Highlights } from '@app/common/profiles/highlights';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { HighlightFields } from './highlight-fields';
import { HighlightForm } from './highlight-form';

/** The owner of a highlight changes it. */
@Component({
  selector: 'app-highlight-modify',
  imports: [Editor, HighlightFields],
  template: `
    <app-editor heading="Modify_Highlight" [editing]="editing" [scrolls]="scrolls()" (closed)="close()">
      <app-highlight-fields [form]="editing.form" [locked]="editing.locked()" />
    </app-editor>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HighlightModifyPage extends Page<'highlight/modify'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly highlights = inject(Highlights);

  private readonly opening = this.record.data();
  private readonly owned = { idx: this.opening.idx, acctid: this.datahelperProvider.getMyAcctId() };

  protected readonly editing = new Editing({
    editor: `highlight/modify ${this.opening.idx}`,
    changes: { renew: async () => this.highlights.added.next(this.opening) },
    folder: 'highlight',
    form: () => new HighlightForm(this.opening),
    notice: 'Uploading_Fix4',
    send: (highlight, risked) => this.httpSendProvider.send_highlight_modify(changedFields(this.owned, highlight, this.opening, risked)),
    sent: (highlight) => this.confirmAlert(highlight),
  });

  private confirmAlert(highlight: Written<HighlightForm>) {
    this.utilHelper.presentToast('Highlight_Modified', 'middle');
    void this.close();
    this.highlights.take({ ...this.record.data(), ...highlight });
  }
}
