import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, signal, viewChild } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Drafts } from '@app/common/editing/drafts';
import { type StoredNames, UploadRoad } from '@app/common/editing/upload-road';
import { TextArea } from '@app/common/forms/text-area';
import { Loading } from '@app/common/lists/loading';
import { MediaField } from '@app/common/media/media-field';
import type { ClipRules } from '@app/common/media/pick';
import { Page } from '@app/common/page/page';
import { Talents } from '@app/common/people/talents';
import { HighlightGrid } from '@app/common/profiles/highlight-grid';
import { highlightFeed } from '@app/common/profiles/highlights';
import { ProfileHead } from '@app/common/profiles/profile-head';
import { ProfileSheet } from '@app/common/profiles/profile-sheet';
import { PageBar } from '@app/common/ui/page-bar';
import { RetryRow } from '@app/common/ui/retry-row';
import { oneAtATime } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { clipFrames, clipLengths } from '@app/core/param/records/media';
import { FcmProvider } from '@app/core/push/fcm';
import { approved } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { Auditioning } from '../audition/auditioning';
import { Mission } from '../mission';
import { Application, longestText } from './application';

/** A performer applies to an audition: the profile as the agency will read it, and an answer to each mission. */
@Component({
  selector: 'app-audi-apply',
  imports: [
    HighlightGrid, IonButton, IonContent, IonFooter, IonHeader, MediaField, Mission, PageBar, ProfileHead, ProfileSheet, RetryRow,
    TextArea, TranslatePipe, WrittenIn,
  ],
  templateUrl: './apply.html',
  styleUrls: ['../application.scss', './apply.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class AuditionApplyPage extends Page<'audi/apply'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly talents = inject(Talents);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);
  private readonly drafts = inject(Drafts);
  private readonly auditioning = inject(Auditioning);
  private readonly busy = signal(false);
  private readonly missions = viewChild<ElementRef<HTMLElement>>('missions');
  private readonly sheet = viewChild<ProfileSheet, ElementRef<HTMLElement>>(ProfileSheet, { read: ElementRef });

  protected readonly user = this.record.data;
  /** Its agency may still change what it asks for. */
  protected readonly audition = this.record.auditiondata;
  private readonly editor = `audi/apply ${this.audition().idx}`;
  protected readonly form = this.drafts.open(this.editor, () => new Application());
  protected readonly road = new UploadRoad('mission');
  /** Without it nothing can be sent: agencies would read an empty profile. */
  protected readonly talent = new Loading();

  protected readonly owner = { usrdata: this.user() };
  protected readonly highlights = highlightFeed(() => this.user().acctid, 'oldest');
  protected readonly ready = () => this.ui_didenter;
  /** 10 seconds to 3 minutes, in any of the frames. */
  protected readonly clip: ClipRules = { trimflg: clipLengths.mission, cropflg: clipFrames.all };
  protected readonly longestText = longestText;
  protected readonly isEditing = this.form.isChanging;
  protected readonly percent = computed(() =>
    this.road.sending() && this.form.video() ? this.httpSendProvider.upload_percent() : undefined,
  );

  constructor() {
    super();
    void this.load();
  }

  protected async load() {
    await this.talent.run(async (ask) => ((await ask(() => this.talents.learn(this.user))) ? 'ended' : 'failed'));
    if (this.isEditing() && this.talent.state() === 'ended') this.form.change(this.user());
    await this.highlights.restart();
  }

  /** The profile itself stays as it is. */
  protected goUsrProfileModify() {
    if (!this.ui_didenter || this.isEditing() || this.talent.state() !== 'ended') return;
    this.form.change(this.user());
    this.utilHelper.presentToast('Apply_Modify_Start', 'bottom');
    setTimeout(() => this.sheet()?.nativeElement.querySelector('app-text-area')?.scrollIntoView({ behavior: 'smooth', block: 'center' }));
  }

  protected doApplyAudition() {
    return oneAtATime(this.busy, async () => {
      if (this.lacks() || !(await this.auditioning.isStillOpen(this.audition)) || this.lacks()) return;
      // The reply to an earlier try got lost, and an application can't be changed: its performer can take it back on the audition's page.
      if (this.auditioning.hasApplied(this.audition)) {
        this.utilHelper.presentToastLong('Apply_Before', 'middle');
        return void this.close();
      }
      const { photos, video } = this.form;
      const files = { mission1: { video: video() }, mission2: { photos: photos() } };
      const command = (names: StoredNames<'mission1' | 'mission2'>) => this.apply(names);
      if (await this.road.send({ notice: 'Uploading_2', files, command })) this.confirmAlert();
    });
  }

  /** Tells the performer what is missing, if something is. */
  private lacks() {
    const missing = this.missing();
    if (!missing) return false;
    this.utilHelper.presentToast(missing, 'middle');
    this.missions()?.nativeElement.scrollIntoView({ behavior: 'smooth' });
    return true;
  }

  private missing(): TextKey | undefined {
    const { mission1, mission2, mission3 } = this.audition();
    const { video, photos, words } = this.form;
    if (this.datahelperProvider.getAuthFlg() !== approved) return 'Need_Profile_Info';
    if (mission1 && !video()) return 'Need_Mission1';
    if (mission2 && !photos().length) return 'Need_Mission2';
    return mission3 && !words.valid() ? 'Need_Mission3' : undefined;
  }

  private apply(names: StoredNames<'mission1' | 'mission2'>) {
    const { getMyAcctId, getMyName } = this.datahelperProvider;
    const { idx } = this.audition();
    return this.httpSendProvider.send_audition_join({
      idx, acctid: getMyAcctId(), nicknm: getMyName(), ...names, mission3: this.form.words.value(), ...this.form.profile(this.user()),
    });
  }

  private confirmAlert() {
    const [acctid, { idx }] = [this.datahelperProvider.getMyAcctId(), this.audition()];
    this.utilHelper.presentToast('Audition_Applied', 'middle');
    this.drafts.forget(this.editor);
    void this.close();
    this.analytics.count('added_audition_apply', { idx });
    this.fcm.abrLog('audition_apply_done', 'usr', `audition_id_${idx}`, acctid);
    void this.record.modify_callback?.({ result: 200 });
  }
}
