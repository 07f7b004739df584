import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { changedFields } from '@app/common/editing/changed-fields';
import { endDateWindow } from '@app/common/editing/end-dates';
import { Unsent } from '@app/common/editing/unsent';
import { UploadRoad } from '@app/common/editing/upload-road';
import { Finder } from '@app/common/openers/finder';
import { Page } from '@app/common/page/page';
import { Auditions } from '@app/common/records/auditions';
import { ApplyBar } from '@app/common/ui/apply-bar';
import { inBackground } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { IonContent } from '@ionic/angular/ion-content';
import { AuditionEditor } from './audition-editor';
import { AuditionForm } from './audition-form';

/** An agency changes its audition. */
@Component({
  selector: 'app-audi-modify',
  imports: [ApplyBar, AuditionEditor, IonContent],
  template: `
    <app-apply-bar
      heading="Modify_Audition" [missing]="form.missing()" [ready]="changed() && !road.sending()"
      (applied)="modifyAudition()" (closed)="close()"
    />
    <ion-content [scrollY]="scrolls()">
      <app-audition-editor [form]="form" [days]="days" [locked]="road.sending()" />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class AuditionModifyPage extends Page<'audi/modify'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly auditions = inject(Auditions);
  private readonly finder = inject(Finder);
  private readonly unsent = inject(Unsent);

  private readonly opening = this.record.data();
  private readonly editor = `audi/modify ${this.opening.idx}`;
  private readonly before = new AuditionForm(this.opening);
  protected readonly road = new UploadRoad('audition');
  protected readonly form = this.unsent.open(this.editor, () => new AuditionForm(this.opening));
  protected readonly days = endDateWindow(3);
  protected readonly changed = computed(() => stateOf(this.form) !== stateOf(this.before));

  protected async modifyAudition() {
    if (this.form.missing().length || !this.changed()) return;
    const before = this.edited(this.before, this.opening.photo);
    const names = await this.road.send({
      files: this.form.files(),
      command: ({ photo }) => this.httpSendProvider.send_audition_modify(changedFields(this.edited(this.form, photo), before)),
    });
    if (names) this.confirmAlert(names.photo);
  }

  private edited(form: AuditionForm, photo: string) {
    const acctid = this.datahelperProvider.getMyAcctId();
    return { idx: this.opening.idx, acctid, ...form.written(), photo };
  }

  private confirmAlert(photo: string) {
    const { setProfileRefreshFlg, setHomeRefreshFlg, setActiveRefreshFlg } = this.datahelperProvider;
    this.utilHelper.presentToast('Audition_Modified', 'middle');
    this.unsent.forget(this.editor);
    void this.close();
    for (const set of [setProfileRefreshFlg, setHomeRefreshFlg, setActiveRefreshFlg]) set(true);
    this.auditions.take({ ...this.record.data(), ...this.edited(this.form, photo) });
    // One that the office wanted changed goes back to it.
    void inBackground(() => this.finder.audition(this.opening.idx)).catch(() => undefined);
  }
}

const stateOf = (form: AuditionForm) => JSON.stringify([form.written(), form.photos()]);
