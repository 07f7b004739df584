import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { changedFields } from '@app/common/editing/changed-fields';
import { Editing, type Written } from '@app/common/editing/editing';
import { Editor } from '@app/common/editing/editor';
import { Page } from '@app/common/page/page';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { NoticeFields } from './notice-fields';
import { NoticeForm } from './notice-form';
import { Notices } from './notices';

/** An agency or a host changes its notice. */
@Component({
  selector: 'app-biz-noti-modify',
  imports: [Editor, NoticeFields],
  template: `
    <app-editor heading="Modify_Notice" [editing]="editing" [scrolls]="scrolls()" (closed)="close()">
      <app-notice-fields [form]="editing.form" [locked]="editing.locked()" />
    </app-editor>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class NoticeModifyPage extends Page<'biz/noti/modify'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly notices = inject(Notices);

  private readonly opening = this.record.data();
  private readonly owned = { idx: this.opening.idx, acctid: this.datahelperProvider.getMyAcctId() };

  protected readonly editing = new Editing({
    editor: `biz/noti/modify ${this.opening.idx}`,
    changes: { renew: async () => this.notices.added.next(this.opening) },
    folder: 'notice',
    form: () => new NoticeForm(this.opening),
    notice: 'Uploading',
    send: (notice, risked) => this.httpSendProvider.send_notice_biz_modify(changedFields(this.owned, notice, this.opening, risked)),
    sent: (notice) => this.confirmAlert(notice),
  });

  private confirmAlert(notice: Written<NoticeForm>) {
    this.utilHelper.presentToast('Biz_Notice_Modified', 'middle');
    void this.close();
    this.notices.take({ ...this.record.data(), ...notice });
  }
}
