import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { changedFields } from '@app/common/editing/changed-fields';
import { Editing, type Written } from '@app/common/editing/editing';
import { Editor } from '@app/common/editing/editor';
import { Finder } from '@app/common/openers/finder';
import { Page } from '@app/common/page/page';
import { applyEntryEdit } from '@app/common/records/entries';
import { asWritten } from '@app/common/translate';
import { HttpSendProvider } from '@app/core/api/http-send';
import { photos, video } from '@app/core/pictures';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { EntryFields } from './entry-fields';
import { EntryForm } from './entry-form';

/** The vote has begun. */
const notChanged = 347;

/** A performer changes their entry. */
@Component({
  selector: 'app-chall-modify',
  imports: [Editor, EntryFields],
  template: `
    <app-editor heading="Modify_Challenge" [editing]="editing" [scrolls]="scrolls()" (closed)="close()">
      <app-entry-fields [form]="editing.form" [challenge]="record.chall_data" [locked]="editing.locked()" />
    </app-editor>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class EntryModifyPage extends Page<'chall/modify'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly finder = inject(Finder);

  private readonly opening = asWritten(this.record.data(), 'content');
  private readonly owned = { idx: this.opening.idx, acctid: this.datahelperProvider.getMyAcctId() };

  protected readonly editing = new Editing({
    editor: `chall/modify ${this.opening.idx}`,
    changes: { renew: () => this.finder.entry(this.opening.idx) },
    folder: 'clgpost',
    form: () => new EntryForm(this.opening.type === video ? video : photos, this.opening),
    notice: 'Uploading_Fix3',
    send: (entry, risked) => {
      const { content, photo } = this.opening;
      return this.httpSendProvider.send_clg_post_modify(changedFields(this.owned, entry, { content, photo }, risked));
    },
    refusals: { [notChanged]: { why: 'Tour_Modify_Delete', leave: () => this.close() } },
    sent: (entry) => this.confirmAlert(entry),
  });

  private confirmAlert(entry: Written<EntryForm>) {
    this.utilHelper.presentToast('Challenge_Post_Modified', 'middle');
    void this.close();
    this.record.data.update((now) => applyEntryEdit(now, entry));
  }
}
