import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { PersonRow } from '@app/common/cards/person-row';
import { RowGhosts } from '@app/common/cards/row-ghosts';
import { ListNote } from '@app/common/lists/list-note';
import { named, NameSearch } from '@app/common/lists/name-search';
import { NearRows } from '@app/common/lists/near-rows';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Page } from '@app/common/page/page';
import { faces } from '@app/common/records/pictures';
import { EmptyNote } from '@app/common/ui/empty-note';
import { PageBar } from '@app/common/ui/page-bar';
import { When } from '@app/common/ui/when';
import { claim, oneAtATime } from '@app/core/api/calls';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { ApplicantRow } from '@app/core/api/replies';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { preparedApplicant } from './prepared-applicant';

/** Who has applied to an agency's audition, the latest first. */
@Component({
  selector: 'app-audi-applylist',
  imports: [EmptyNote, IonContent, IonHeader, ListNote, NameSearch, NearRows, PageBar, PersonRow, RowGhosts, TranslatePipe, When],
  templateUrl: './applicants.html',
  styleUrl: './applicants.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ApplicantsPage extends Page<'audi/applylist'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly audition = this.record.auditiondata;
  private readonly opening = signal(false);
  protected readonly faces = faces;
  protected readonly ass = AppAssets;

  protected readonly applicants = new OffsetFeed<ApplicantRow>({
    load: async () => {
      const rows = await this.httpSendProvider.send_audition_member_list(this.audition().idx, this.datahelperProvider.getMyAcctId());
      return [...rows].sort((one, other) => String(other.date).localeCompare(String(one.date)));
    },
    key: ({ acctid }) => acctid,
    pageSize: Infinity,
  });
  protected readonly search = signal('');
  protected readonly found = computed(() => this.applicants.rows().filter(named(this.search())));

  constructor() {
    super();
    void this.applicants.more();
  }

  protected goApplyDetail({ acctid }: ApplicantRow) {
    return oneAtATime(this.opening, async () => {
      if (!this.isHere()) return;
      const { idx } = this.audition();
      const application = await this.httpSendProvider
        .send_audition_member_info(idx, this.datahelperProvider.getMyAcctId(), acctid)
        .catch(claim);
      if (!this.isHere()) return;
      if (!application) return this.utilHelper.presentToast('Network_Error', 'middle');
      if (refused(application)) {
        // Taken back meanwhile.
        this.applicants.remove(acctid);
        return this.utilHelper.presentToast('Audition_Apply_Canceled', 'middle');
      }
      this.utilHelper.btnFeedback();
      const data = preparedApplicant(application, this.datahelperProvider);
      await this.param.openPage('audi/applylist/detail', { data, auditiondata: this.audition, prev: 'audi/applylist' });
    });
  }
}
