import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { changedFields } from '@app/common/editing/changed-fields';
import { Editing, type Written } from '@app/common/editing/editing';
import { endDateWindow } from '@app/common/editing/end-dates';
import { Finder } from '@app/common/openers/finder';
import { Page } from '@app/common/page/page';
import { Auditions } from '@app/common/records/auditions';
import { ApplyBar } from '@app/common/ui/apply-bar';
import { HttpSendProvider } from '@app/core/api/http-send';
import { inBackground } from '@app/core/api/turns';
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
      heading="Modify_Audition" [missing]="editing.form.missing()" [ready]="(changed() || editing.unsettled()) && !editing.locked()"
      (applied)="editing.send()" (closed)="editing.giveUp(); close()"
    />
    <ion-content [scrollY]="scrolls()">
      <app-audition-editor [form]="editing.form" [days]="days" [locked]="editing.locked()" />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class AuditionModifyPage extends Page<'audi/modify'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly auditions = inject(Auditions);
  private readonly finder = inject(Finder);

  private readonly opening = this.record.data();
  private readonly owned = { idx: this.opening.idx, acctid: this.datahelperProvider.getMyAcctId() };
  private readonly before = new AuditionForm(this.opening);

  protected readonly days = endDateWindow(3);
  protected readonly editing = new Editing({
    editor: `audi/modify ${this.opening.idx}`,
    changes: { renew: () => this.finder.audition(this.opening.idx) },
    folder: 'audition',
    form: () => new AuditionForm(this.opening),
    send: (audition, risked) => {
      const before = { ...this.before.written(), photo: this.opening.photo };
      return this.httpSendProvider.send_audition_modify(changedFields(this.owned, audition, before, risked));
    },
    sent: (audition) => this.confirmAlert(audition),
  });
  protected readonly changed = computed(() => stateOf(this.editing.form) !== stateOf(this.before));

  private confirmAlert(audition: Written<AuditionForm>) {
    this.utilHelper.presentToast('Audition_Modified', 'middle');
    void this.close();
    this.datahelperProvider.setHomeRefreshFlg(true);
    this.datahelperProvider.setProfileRefreshFlg(true);
    this.auditions.take({ ...this.record.data(), ...this.owned, ...audition });
    // One that the office wanted changed goes back to it.
    void inBackground(() => this.finder.audition(this.opening.idx));
  }
}

const stateOf = (form: AuditionForm) => JSON.stringify([form.written(), form.photos()]);
