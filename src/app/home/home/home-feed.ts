import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LoadChain } from '@app/common/lists/load-chain';
import { shuffled } from '@app/common/lists/shuffled';
import { MyStars } from '@app/common/people/my-stars';
import { Entries } from '@app/common/records/entries';
import { notBlocked } from '@app/common/records/people';
import { claim } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { RecommendedPosts } from '@app/core/api/replies';
import { type Entry, recommended } from '@app/core/entry';
import type { Live } from '@app/core/live';
import type { AcctType } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Curation, ListedAudition } from '@app/core/audition';
import type { User } from '@app/core/user';
import { UtilHelper } from '@app/core/ui/util-helper';
import { HomeLists } from '../home-lists';
import { HomeBanners } from './home-banners';
import { HomeSession } from './home-session';

/** Nothing until the list has come for the first time. Its rows stay while newer ones are on their way. */
const list = <T>() => signal<readonly T[] | undefined>(undefined);

/** What home loads, one after another: who is here, then what they see first. */
@Injectable()
export class HomeFeed {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly banners = inject(HomeBanners);
  private readonly session = inject(HomeSession);
  private readonly stars = inject(MyStars);
  private readonly lists = inject(HomeLists);
  private readonly entries = inject(Entries);

  readonly chain = new LoadChain({
    session: () => this.session.begin(),
    banners: () => this.banners.load().catch(this.tell),
    blocks: () => this.is('usr', 'biz') && this.session.sendBlockList(),
    entries: () => this.sendRecommendClgpostList(),
    notices: () => this.is('usr', 'biz', 'host') && this.session.sendNoticeTabList(),
    mailbox: () => this.is('usr') && this.session.sendPostBoxList(),
    stars: () => this.stars.load(),
    artists: async () => this.artist_list.set(await this.lists.artists()),
    auditions: async () => this.new_audition_list.set(shuffled(await this.lists.auditions())),
    curations: () => this.sendCurationList().catch(this.tell),
  });

  readonly clg_list1 = list<Live<Entry>>();
  readonly clg_list2 = list<Live<Entry>>();
  readonly clg_titles = signal<NonNullable<RecommendedPosts['titles']>>([]);
  readonly artist_list = list<User>();
  readonly new_audition_list = list<ListedAudition>();
  readonly otherinfo_list = list<Curation>();

  constructor() {
    this.entries.deleted.pipe(takeUntilDestroyed()).subscribe((idx) => this.removeEntry(idx));
  }

  begin() {
    this.banners.welcome();
    return this.chain.start();
  }

  /** What a person sees again who pulls the page down. */
  refresh() {
    return this.chain.refresh('banners', 'entries', 'artists', 'auditions', 'curations');
  }

  /** A list has rows, or they are still on their way. */
  expects(rows: readonly unknown[] | undefined) {
    return rows ? rows.length > 0 : !this.chain.failed();
  }

  /** Loading has ended at one of these steps. */
  fails(...steps: ReturnType<typeof this.chain.failed>[]) {
    const failed = this.chain.failed();
    return !!failed && steps.includes(failed);
  }

  /** What lies further down is made when its first list has come, or when none will. */
  readonly isBelowDue = computed(() => !!this.artist_list() || !!this.chain.failed());

  private removeEntry(idx: number) {
    for (const entries of [this.clg_list1, this.clg_list2]) entries.update((rows) => rows?.filter((entry) => entry().idx !== idx));
  }

  private async sendRecommendClgpostList() {
    const { lists, titles = [] } = await this.httpSendProvider.send_recommend_clgpost_list(recommended.both, this.myacctid());
    const rows = lists.filter(notBlocked(this.datahelperProvider));
    const ofKind = (kind: number) =>
      shuffled(rows.filter(({ types }) => Number(types) === kind)).map((row) => this.entries.take(row));
    this.clg_titles.set(titles);
    this.clg_list1.set(ofKind(recommended.mostLoved));
    this.clg_list2.set(ofKind(recommended.newFaces));
    this.datahelperProvider.setClgpost1(this.clg_list1()!);
    this.datahelperProvider.setClgpost2(this.clg_list2()!);
  }

  private async sendCurationList() {
    this.otherinfo_list.set(shuffled(await this.lists.curations()));
  }

  private myacctid() {
    return this.datahelperProvider.getMyAcctId();
  }

  private is(...kinds: AcctType[]) {
    return kinds.includes(this.datahelperProvider.acct_type());
  }

  private readonly tell = (error: unknown) => {
    claim(error);
    this.utilHelper.presentToast('Network_Error', 'middle');
    throw error;
  };
}
