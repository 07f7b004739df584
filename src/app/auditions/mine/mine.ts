import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AuditionCard } from '@app/common/cards/audition-card';
import { RowGhosts } from '@app/common/cards/row-ghosts';
import { countOf } from '@app/common/lists/count-of';
import { ListNote } from '@app/common/lists/list-note';
import { NearRows } from '@app/common/lists/near-rows';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Openers } from '@app/common/openers/openers';
import { Page } from '@app/common/page/page';
import { Auditions, preparedAudition } from '@app/common/records/auditions';
import { PageBar } from '@app/common/ui/page-bar';
import { Segments } from '@app/common/ui/segments';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { RecordOf } from '@app/core/api/layout';
import type { MyAuditionRow } from '@app/core/api/rows';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

type Row = RecordOf<typeof MyAuditionRow>;

/** The auditions that performers have applied for or keep in mind, or those that an agency is running. */
@Component({
  selector: 'app-scrap-audition',
  imports: [AuditionCard, IonContent, IonHeader, ListNote, NearRows, PageBar, RowGhosts, Segments, TranslatePipe],
  templateUrl: './mine.html',
  styleUrl: './mine.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class MyAuditionsPage extends Page {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly openers = inject(Openers);

  protected readonly isAgency = this.datahelperProvider.acct_type() === 'biz';
  protected readonly segment = signal<'Apply_Audition_List' | 'Scrap_Audition_List'>('Apply_Audition_List');

  protected readonly my_audition_list = this.listOf((me) => (this.isAgency ? this.running(me) : this.applied(me)));
  protected readonly scarp_audition_list = this.listOf((me) => this.kept(me));
  protected readonly shown = computed(() =>
    this.segment() === 'Apply_Audition_List' ? this.my_audition_list : this.scarp_audition_list,
  );
  protected readonly count = this.isAgency ? countOf(this.my_audition_list) : countOf(this.my_audition_list, this.scarp_audition_list);

  constructor() {
    super();
    void this.my_audition_list.more();
    if (!this.isAgency) void this.scarp_audition_list.more();
    inject(Auditions).deleted.pipe(takeUntilDestroyed()).subscribe((idx) => this.my_audition_list.remove(idx));
  }

  protected goAuditionHome({ idx }: Row) {
    if (this.ui_didenter) void this.openers.open('audition', idx, { from: 'tab/activ' });
  }

  private listOf(load: (me: number) => Promise<Row[]>) {
    const prepared = (row: Row) => preparedAudition(row, this.datahelperProvider);
    return new OffsetFeed({
      load: async () => (await load(this.datahelperProvider.getMyAcctId())).map(prepared),
      key: ({ idx }) => idx,
      pageSize: Infinity,
    });
  }

  private async applied(me: number) {
    return this.httpSendProvider.send_audition_applicant_list(me);
  }

  private async kept(me: number) {
    return this.httpSendProvider.send_usr_scrap_list_audition(me);
  }

  private async running(me: number) {
    const rows = await this.httpSendProvider.send_audition_active_list(me);
    return rows.map((row) => ({ ...row, name: this.datahelperProvider.getMyName() }));
  }
}
