import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Editing } from '@app/common/editing/editing';
import { Editor } from '@app/common/editing/editor';
import { Page } from '@app/common/page/page';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { NoticeFields } from './notice-fields';
import { NoticeForm } from './notice-form';
import { Notices } from './notices';

/** An agency or a host posts a notice on its profile. */
@Component({
  selector: 'app-biz-noti-create',
  imports: [Editor, NoticeFields],
  template: `
    <app-editor heading="Create_Notice" [editing]="editing" [scrolls]="scrolls()" (closed)="close()">
      <app-notice-fields [form]="editing.form" [locked]="editing.locked()" />
    </app-editor>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class NoticeCreatePage extends Page<'biz/noti/create'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly notices = inject(Notices);
  private readonly analytics = inject(Analytics);
  private readonly acctid = this.datahelperProvider.getMyAcctId();
  private readonly accttype = this.datahelperProvider.acct_type() === 'host' ? 'host' : 'biz';

  protected readonly editing = new Editing({
    editor: 'biz/noti/create',
    folder: 'notice',
    form: () => new NoticeForm(),
    send: (notice) => this.httpSendProvider.send_notice_biz_create({ acctid: this.acctid, ...notice, accttype: this.accttype }),
    arrival: {
      list: async () => (await this.httpSendProvider.send_notice_biz_list(this.acctid)).lists,
      by: ['title', 'content', 'photo'],
      added: (notice) => this.notices.added.next(notice),
    },
    sent: () => this.confirmAlert(),
  });

  private confirmAlert() {
    this.utilHelper.presentToast('Biz_Notice_Created', 'middle');
    void this.close();
    this.analytics.count('added_biz_notice');
  }
}
