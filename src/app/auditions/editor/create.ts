import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Editing } from '@app/common/editing/editing';
import { Editor } from '@app/common/editing/editor';
import { dateSet } from '@app/common/editing/end-dates';
import { Page } from '@app/common/page/page';
import { Auditions } from '@app/common/records/auditions';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AuditionEditor } from './audition-editor';
import { AuditionForm } from './audition-form';

/** An agency posts a new audition. */
@Component({
  selector: 'app-audi-create',
  imports: [AuditionEditor, Editor],
  template: `
    <app-editor heading="Create_Audition" [editing]="editing" [scrolls]="scrolls()" (closed)="close()">
      <app-audition-editor [form]="editing.form" [days]="days" [locked]="editing.locked()" />
    </app-editor>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class AuditionCreatePage extends Page<'audi/create'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly auditions = inject(Auditions);
  private readonly analytics = inject(Analytics);

  private readonly acctid = this.datahelperProvider.getMyAcctId();

  protected readonly days = dateSet();
  protected readonly editing = new Editing({
    editor: 'audi/create',
    folder: 'audition',
    form: () => new AuditionForm(),
    send: (audition) => this.httpSendProvider.send_audition_create({ acctid: this.acctid, ...audition }),
    arrival: {
      list: () => this.httpSendProvider.send_audition_active_list(this.acctid),
      by: ['title', 'photo'],
      added: (audition) => this.auditions.added.next(audition),
    },
    sent: () => this.confirmAlert(),
  });

  constructor() {
    super();
    // One that was begun on another day.
    const { enddate } = this.editing.form.texts;
    if (enddate.value() < this.days.first) enddate.value.set('');
  }

  private confirmAlert() {
    this.utilHelper.presentToast('Audition_Created', 'middle');
    void this.close();
    this.analytics.count('added_biz_audition');
  }
}
