import {
  afterNextRender, ChangeDetectionStrategy, Component, effect, type ElementRef, inject, Injector, signal, viewChild,
} from '@angular/core';
import { AuditionCard } from '@app/common/cards/audition-card';
import { RowGhosts } from '@app/common/cards/row-ghosts';
import { NearRows } from '@app/common/lists/near-rows';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Page } from '@app/common/page/page';
import { faces } from '@app/common/records/pictures';
import { EmptyNote } from '@app/common/ui/empty-note';
import { PageBar } from '@app/common/ui/page-bar';
import { RetryRow } from '@app/common/ui/retry-row';
import { SearchField } from '@app/common/ui/search-field';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { HomeCards } from '../home-cards';
import { type Choice, FilterPanel } from './filter-panel/filter-panel';
import { FoundPeople } from './found-people';
import { KeywordFinder, searchers } from './keyword-finder';
import type { Person } from './person';
import { SearchSection } from './search-section';
import { Suggestions } from './suggestions/suggestions';

/** Finds performers, auditions and agencies by a word; agencies find performers by what they are, too. */
@Component({
  selector: 'app-keyword-search',
  imports: [
    AuditionCard, EmptyNote, FilterPanel, FoundPeople, IonButton, IonContent, IonHeader, NearRows, PageBar, RetryRow, RowGhosts,
    SearchField, SearchSection, Suggestions, TranslatePipe,
  ],
  providers: [KeywordFinder],
  templateUrl: './keyword-search.html',
  styleUrls: ['../lists-page.scss', './keyword-search.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class KeywordSearchPage extends Page {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly cards = inject(HomeCards);
  private readonly injector = inject(Injector);
  private readonly field = viewChild.required(SearchField);
  private readonly found = viewChild<ElementRef<Element>>('found');
  protected readonly finder = inject(KeywordFinder);
  protected readonly ass = AppAssets;
  protected readonly searchers = searchers;
  /** Found auditions count down however far their end is. */
  protected readonly always = Infinity;

  protected readonly filter = signal(false);
  /** The chips as they are now; the list keeps to those of its last run. */
  protected readonly chips = signal<Choice>({});
  private choice: Choice = {};
  protected readonly sort_artist_list = new OffsetFeed<Person>({
    load: (page) => this.findPerformers(page),
    key: ({ acctid }) => acctid,
  });

  constructor() {
    super();
    effect(() => this.sort_artist_list.empty() && this.utilHelper.presentToast('Search_Sort_Null', 'middle'));
  }

  protected sendSearchKeyword(text: string) {
    void this.finder.search(text);
    // Filter results stay above what is found.
    afterNextRender(() => this.found()?.nativeElement.scrollIntoView(), { injector: this.injector });
  }

  protected selectHashtag1(tag: string) {
    this.field().searchFor(tag);
  }

  protected filterBarClick() {
    this.utilHelper.btnFeedback();
    this.filter.update((open) => !open);
  }

  protected doFilterChange() {
    this.filter.set(false);
    void this.scrollToTop(0);
    void this.sort_artist_list.restart();
  }

  protected goUserHome(user: { acctid: number }) {
    if (this.ui_didenter) void this.cards.goUserHome(user);
  }

  protected goAuditionHome(audition: { idx: number }) {
    if (this.ui_didenter) void this.cards.goAuditionHome(audition, 'keyword/search');
  }

  protected goBizHome(agency: { acctid: number }) {
    if (this.ui_didenter) void this.cards.goBizHome(agency);
  }

  private async findPerformers(page: number) {
    if (!page) this.choice = this.chips();
    const { sex = 0, age = 0, cat = 0 } = this.choice;
    const { getMyAcctId, getDateStringAgo } = this.datahelperProvider;
    return (await this.httpSendProvider.send_search_filter_usr(getMyAcctId(), cat, age, sex, page)).lists.map(
      ({ acctid, nicknm, avatar, update }): Person => ({
        acctid, name: nicknm, face: faces(avatar)?.[0], seen: getDateStringAgo(update),
      }),
    );
  }
}
