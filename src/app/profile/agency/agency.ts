import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Openers } from '@app/common/openers/openers';
import { HighlightGrid } from '@app/common/profiles/highlight-grid';
import { highlightFeed } from '@app/common/profiles/highlights';
import { ProfileHead } from '@app/common/profiles/profile-head';
import { Segments } from '@app/common/ui/segments';
import type { Audition } from '@app/core/audition';
import type { Agency as AgencyRecord } from '@app/core/company';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import { newAudition } from '@app/core/param/records/auditions';
import { approved, mailVerified } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonButton } from '@ionic/angular/ion-button';
import { CompanyEditor } from '../company/company-editor';
import { CompanyFacts } from '../company/facts';
import { CompanyNotices } from '../company/notices';
import { noticeFeed } from '../notices/notices';
import { AgencyAuditions, agencyAuditions } from './agency-auditions';

/** What a profile shows below its head, by the names of the segments. */
const segments = ['Biz_Info', 'Audition', 'Notice'] as const;

/** An agency's profile: one's own and everybody else's. The tag holds what the page offers under the name. */
@Component({
  selector: 'app-agency',
  imports: [AgencyAuditions, CompanyFacts, CompanyNotices, HighlightGrid, IonButton, ProfileHead, Segments, TranslatePipe],
  templateUrl: './agency.html',
  styleUrl: '../company/company.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Agency {
  private readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly openers = inject(Openers);
  private readonly editor = inject(CompanyEditor);
  private readonly analytics = inject(Analytics);

  readonly agency = input.required<Live<AgencyRecord>>();
  /** The route of the page. */
  readonly from = input.required<'tab/profile' | 'profile/biz'>();
  /** Whether taps that open something count yet. */
  readonly ready = input.required<() => boolean>();

  private readonly acctid = computed(() => Number(this.agency()().acctid));
  protected readonly mine = computed(() => this.datahelperProvider.isMe(this.acctid()));

  protected readonly segments = segments;
  protected readonly segment = signal<(typeof segments)[number]>('Biz_Info');
  protected readonly highlights = highlightFeed(this.acctid);
  protected readonly auditions = agencyAuditions(this.acctid);
  protected readonly notices = noticeFeed(this.acctid);

  async load() {
    const { open, ended } = this.auditions;
    const lists = [open, this.notices, this.highlights, ...(ended.state() === 'ended' ? [ended] : [])];
    await Promise.all(lists.map((list) => list.restart()));
  }

  protected goAuditionHome(audition: Live<Audition>) {
    if (this.ready()()) void this.openers.open('audition', audition().idx, { from: this.from(), as: 'audi2' });
  }

  /** Posting an audition takes a proven address and an approved profile. */
  protected createAudition() {
    if (!this.ready()()) return;
    const { getMailFlg, getAuthFlg } = this.datahelperProvider;
    if (getMailFlg() !== mailVerified) return this.utilHelper.presentToast('Need_Biz_Mail_Verify', 'middle');
    if (getAuthFlg() !== approved) return this.utilHelper.presentToast('Need_Biz_Profile_Info', 'middle');
    void this.param.openPage('audi/create', { ...newAudition, bizdata: this.agency()(), prev: this.from() });
    this.analytics.count('click_biz_audition');
  }

  protected goBizProfileModify() {
    if (this.ready()()) void this.editor.agency(this.agency(), this.from());
  }
}
