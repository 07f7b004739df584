import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LoadChain } from '@app/common/lists/load-chain';
import { shuffled } from '@app/common/lists/shuffled';
import { MyStars } from '@app/common/people/my-stars';
import { preparedBanner } from '@app/common/records/banners';
import { Entries } from '@app/common/records/entries';
import { notBlocked } from '@app/common/records/people';
import { loadAhead } from '@app/core/api/ahead';
import { claim } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { RecordOf } from '@app/core/api/layout';
import type { RecommendedPosts } from '@app/core/api/replies';
import type { BannerRow } from '@app/core/api/rows';
import { type Entry, recommended } from '@app/core/entry';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import type { AcctType } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Curation, ListedAudition } from '@app/core/audition';
import type { User } from '@app/core/user';
import { UtilHelper } from '@app/core/ui/util-helper';
import { HomeLists } from '../home-lists';
import { HomeSession } from './home-session';

export type Banner = ReturnType<typeof preparedBanner<RecordOf<typeof BannerRow>>>;

/** Nothing until the list has come for the first time. Its rows stay while newer ones are on their way. */
const list = <T>() => signal<readonly T[] | undefined>(undefined);

/** What home loads, one after another: who is here, then what they see first. */
@Injectable()
export class HomeFeed {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly session = inject(HomeSession);
  private readonly stars = inject(MyStars);
  private readonly lists = inject(HomeLists);
  private readonly entries = inject(Entries);

  readonly chain = new LoadChain({
    session: () => this.session.begin(),
    banners: () => this.sendBanners().catch(this.tell),
    blocks: () => this.is('usr', 'biz') && this.session.sendBlockList(),
    entries: () => this.sendRecommendClgpostList(),
    notices: () => this.is('usr', 'biz', 'host') && this.session.sendNoticeTabList(),
    mailbox: () => this.is('usr') && this.session.sendPostBoxList(),
    stars: () => this.stars.load(),
    artists: async () => this.artist_list.set(await this.lists.artists()),
    auditions: async () => this.new_audition_list.set(shuffled(await this.lists.auditions())),
    curations: () => this.sendCurationList().catch(this.tell),
  });

  readonly home_banner = list<Banner>();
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
    this.welcomed = this.welcome();
    return this.chain.start();
  }

  /** What a person sees again who pulls the page down. */
  refresh() {
    return this.chain.refresh('banners', 'entries', 'artists', 'auditions', 'curations');
  }

  private removeEntry(idx: number) {
    for (const entries of [this.clg_list1, this.clg_list2]) entries.update((rows) => rows?.filter((entry) => entry().idx !== idx));
  }

  /** The country whose banners members have found before it was known who they are. */
  private welcomed?: Promise<string | undefined>;

  /** Whoever comes back is where they were last time, and sees its banners at once. */
  private async welcome() {
    const { getCountryCode, getContentCountry } = this.datahelperProvider;
    if (!getCountryCode() || this.home_banner()) return undefined;
    const country = getContentCountry();
    return this.sendBannerList(country).then(() => country, (failure) => claim(failure, 'nobody'));
  }

  private async sendBanners() {
    const country = this.datahelperProvider.getContentCountry();
    const welcomed = await this.welcomed;
    this.welcomed = undefined;
    if (country !== welcomed) await this.sendBannerList(country);
  }

  private async sendBannerList(country: string) {
    const { lists } = await this.httpSendProvider.send_banner_list(country);
    const banners = lists.map(preparedBanner);
    // The first picture is on its way while its place is still being made.
    const [first] = banners;
    if (first) loadAhead(this.param.inLanguage(first.imageX, first.imageX_en)?.[0] ?? '');
    this.home_banner.set(banners);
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
