import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { RowGhosts } from '@app/common/cards/row-ghosts';
import { LoadChain } from '@app/common/lists/load-chain';
import { Page } from '@app/common/page/page';
import { preparedAudition } from '@app/common/records/auditions';
import { notBlocked } from '@app/common/records/people';
import { EmptyNote } from '@app/common/ui/empty-note';
import { PageBar } from '@app/common/ui/page-bar';
import { RetryRow } from '@app/common/ui/retry-row';
import { claim } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { RecordOf } from '@app/core/api/layout';
import type { AuditionGenreRow } from '@app/core/api/rows';
import type { Curation, ListedAudition } from '@app/core/audition';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { AuditionList } from '../auditions/audition-list';
import { EndedAuditions } from '../auditions/ended-auditions';
import { endedFeed } from '../auditions/ended-feed';
import { HomeCards } from '../home-cards';
import { HomeLists } from '../home-lists';

/** The auditions of one category: in progress, held elsewhere, and over. */
@Component({
  selector: 'app-category-search',
  imports: [AuditionList, EmptyNote, EndedAuditions, IonContent, IonHeader, PageBar, RetryRow, RowGhosts, TranslatePipe],
  templateUrl: './category-search.html',
  styleUrl: '../lists-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CategorySearchPage extends Page<'category/search'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly lists = inject(HomeLists);
  protected readonly cards = inject(HomeCards);

  protected readonly category = this.record.category;
  private readonly myacctid = this.datahelperProvider.getMyAcctId();

  /** Nothing while they are on their way. */
  protected readonly cat_audition_list = signal<readonly ListedAudition[] | undefined>(undefined);
  protected readonly otherinfo_list = signal<readonly Curation[]>([]);
  protected readonly audition_end_list = endedFeed(async (page) =>
    this.rows(await this.httpSendProvider.send_audition_end_genre_list(this.myacctid, page, this.category.idx)),
  );

  protected readonly chain = new LoadChain({
    auditions: () => this.getCatAuditionList(),
    curations: () => this.sendCurationList(),
    ended: () => this.audition_end_list.restart(),
  });

  constructor() {
    super();
    void this.chain.start();
  }

  protected goAuditionHome(audition: { idx: number }) {
    if (this.ui_didenter) void this.cards.goAuditionHome(audition);
  }

  private async getCatAuditionList() {
    const rows = await this.httpSendProvider.send_audition_genre_list(String(this.category.idx), this.myacctid);
    const auditions = this.rows(rows).filter(notBlocked(this.datahelperProvider));
    this.cat_audition_list.set(auditions.map((audition) => preparedAudition(audition, this.datahelperProvider)));
  }

  private async sendCurationList() {
    try {
      this.otherinfo_list.set(await this.lists.curations(this.category.idx));
    } catch (error) {
      claim(error);
      this.utilHelper.presentToast('Network_Error', 'middle');
      throw error;
    }
  }

  /** The rows of a category don't name it. */
  private rows(rows: readonly RecordOf<typeof AuditionGenreRow>[]) {
    return rows.map((row) => ({ ...row, genre: this.category.idx }));
  }
}
