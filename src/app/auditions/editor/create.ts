import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { dateSet } from '@app/common/editing/end-dates';
import { Unsent } from '@app/common/editing/unsent';
import { UploadRoad } from '@app/common/editing/upload-road';
import { Page } from '@app/common/page/page';
import { ApplyBar } from '@app/common/ui/apply-bar';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ListRecords } from '@app/core/api/list-records';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { IonContent } from '@ionic/angular/ion-content';
import { AuditionEditor } from './audition-editor';
import { AuditionForm } from './audition-form';

const editor = 'audi/create';

/** An agency posts a new audition. */
@Component({
  selector: 'app-audi-create',
  imports: [ApplyBar, AuditionEditor, IonContent],
  template: `
    <app-apply-bar
      heading="Create_Audition" icon="send" [missing]="form.missing()" [ready]="!road.sending()"
      (applied)="createAudition()" (closed)="close()"
    />
    <ion-content [scrollY]="scrolls()">
      <app-audition-editor [form]="form" [days]="days" [locked]="road.sending()" />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class AuditionCreatePage extends Page<'audi/create'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly fcm = inject(FcmProvider);
  private readonly unsent = inject(Unsent);

  protected readonly road = new UploadRoad('audition');
  protected readonly form = this.unsent.open(editor, () => new AuditionForm());
  protected readonly days = dateSet();

  protected async createAudition() {
    if (this.form.missing().length) return;
    const files = { photo: { photos: this.form.photos() } };
    if (await this.road.send({ files, command: ({ photo }) => this.post(this.audition(photo)) })) this.confirmAlert();
  }

  private audition(photo: string) {
    const { title, genre, ...texts } = this.form.written();
    return { acctid: this.datahelperProvider.getMyAcctId(), title, genre, photo, ...texts };
  }

  private post(audition: ReturnType<typeof this.audition>) {
    const { photo: _, ...written } = audition;
    return this.unsent.sends.send(
      JSON.stringify(written),
      () => this.httpSendProvider.send_audition_create(audition),
      () => this.posted(audition),
    );
  }

  /** It is this agency's newest audition then. */
  private async posted({ acctid, title, photo }: ReturnType<typeof this.audition>) {
    const [newest] = ListRecords.ActiveAuditionRow.fromJson(await this.httpSendProvider.send_audition_active_list(acctid)).lists;
    return newest?.title === title && newest.photo === photo ? { result: 200 } : undefined;
  }

  private confirmAlert() {
    const { getMyAcctId, setProfileRefreshFlg, setHomeRefreshFlg, setActiveRefreshFlg } = this.datahelperProvider;
    this.utilHelper.presentToast('Audition_Created', 'middle');
    for (const set of [setProfileRefreshFlg, setHomeRefreshFlg, setActiveRefreshFlg]) set(true);
    this.unsent.forget(editor);
    void this.close();
    this.fcm.fireLog('added_biz_audition', { acctid: getMyAcctId() });
  }
}
