import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { PersonRow } from '@app/common/cards/person-row';
import { RowGhosts } from '@app/common/cards/row-ghosts';
import { Gate } from '@app/common/gates/gate';
import { ListSection } from '@app/common/lists/list-section';
import { LoadChain } from '@app/common/lists/load-chain';
import { NearRows } from '@app/common/lists/near-rows';
import { Openers } from '@app/common/openers/openers';
import { Page } from '@app/common/page/page';
import { EmptyNote } from '@app/common/ui/empty-note';
import { PageBar } from '@app/common/ui/page-bar';
import { RetryRow } from '@app/common/ui/retry-row';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { origins } from '@app/core/param/origins';
import { homeLists } from '@app/core/param/records/home';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { User } from '@app/core/user';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { AuditionList } from '../auditions/audition-list';
import { EndedAuditions } from '../auditions/ended-auditions';
import { endedFeed } from '../auditions/ended-feed';
import { HomeCards } from '../home-cards';
import { HomeLists } from '../home-lists';

const titles: Record<number, TextKey> = { [homeLists.auditions]: 'New_Audition_List', [homeLists.artists]: 'New_Artist_List' };

/** All that home shows a part of: its auditions, with those that are over, or its artists. */
@Component({
  selector: 'app-home-more',
  imports: [
    AuditionList, EmptyNote, EndedAuditions, IonContent, IonHeader, ListSection, NearRows, PageBar, PersonRow, RetryRow, RowGhosts,
    TranslatePipe,
  ],
  templateUrl: './more.html',
  styleUrl: '../lists-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HomeMorePage extends Page<'home/more'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly openers = inject(Openers);
  private readonly gate = inject(Gate);
  private readonly lists = inject(HomeLists);
  protected readonly cards = inject(HomeCards);

  protected readonly shown = homeLists;
  protected readonly flg = this.record.flg;
  protected readonly title = titles[this.flg] ?? '';
  /** Nothing while home's list is missing: then this page loads it. */
  protected readonly audition_list = signal(this.record.audi_data2);
  protected readonly otherinfo_list = this.record.other_data ?? [];
  protected readonly artist_list = this.record.user_data ?? [];
  protected readonly audition_end_list = endedFeed(async (page) => {
    return this.httpSendProvider.send_audition_end_list(this.datahelperProvider.getMyAcctId(), page);
  });

  protected readonly chain = new LoadChain({
    auditions: async () => this.audition_list() ?? this.audition_list.set(await this.lists.auditions()),
    ended: () => this.audition_end_list.more(),
  });

  constructor() {
    super();
    if (this.flg === homeLists.auditions) void this.chain.start();
  }

  protected goAuditionHome(audition: { idx: number }) {
    if (this.ui_didenter) void this.cards.goAuditionHome(audition);
  }

  protected goUserHome({ acctid }: User) {
    if (this.ui_didenter && this.gate.member(origins.home)) void this.openers.open('user', acctid, { from: 'tab/home' });
  }
}
