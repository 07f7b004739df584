import { type AfterViewInit, ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BannerStage } from '@app/common/banners/banner-stage';
import { AuditionCard } from '@app/common/cards/audition-card';
import { VideoSlot } from '@app/common/media/video-slot';
import { Page } from '@app/common/page/page';
import { Auditions } from '@app/common/records/auditions';
import { laterFiles } from '@app/common/ui/later-files';
import { Pull } from '@app/common/ui/pull';
import { Picture } from '@app/common/ui/picture';
import { RetryRow } from '@app/common/ui/retry-row';
import { endAhead } from '@app/core/api/answered-ahead';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { type Language, launchPopup } from '@app/core/param/param';
import { homeLists } from '@app/core/param/records/home';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { uiData } from '@app/core/session/page-memory';
import { AppAssets } from '@app/core/static/app-assets';
import { launchChoices } from '@app/core/ui/popup-kinds';
import { Settings } from '@app/device/settings';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { merge } from 'rxjs';
import { ArtistStage } from './artist-stage/artist-stage';
import { HomeBanners } from './home-banners';
import { HomeEntries } from './home-entries';
import { HomeFeed } from './home-feed';
import { HomeSession } from './home-session';
import { EntryCards } from './entry-cards/entry-cards';

const shown = 2;

const [all, singer, actor, model, creator, dancer] = AppAssets.category_list;

/** Where everybody arrives: what is on, who is new, and the way to everything else. */
@Component({
  selector: 'app-pages-home',
  imports: [
    ArtistStage, AuditionCard, BannerStage, EntryCards, IonButton, IonContent, IonRefresher, IonRefresherContent, Picture,
    Pull, RetryRow, TranslatePipe, VideoSlot, WrittenIn,
  ],
  providers: [HomeEntries, HomeFeed, HomeSession],
  templateUrl: './home.html',
  styleUrl: './home.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HomePage extends Page implements AfterViewInit {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly settings = inject(Settings);
  private readonly liveVideo = viewChild(VideoSlot);
  protected readonly banners = inject(HomeBanners);
  protected readonly feed = inject(HomeFeed);
  protected readonly session = inject(HomeSession);
  protected readonly go = inject(HomeEntries);
  protected readonly ass = AppAssets;
  protected readonly lists = homeLists;
  protected readonly categories = [singer, actor, model, creator, dancer, all];

  /** Check-in, missions and the mailbox are for people. */
  protected readonly person = computed(() => !this.datahelperProvider.isCompany());
  protected readonly daily_ui = this.datahelperProvider.getUiData(uiData.checkIn);
  protected readonly live_ui = this.datahelperProvider.getLiveData();
  protected readonly mission_data = this.datahelperProvider.getMissionData();

  protected readonly auditions = computed(() => this.feed.new_audition_list()?.slice(0, shown) ?? []);
  /** They stand in where few auditions are on. */
  protected readonly curations = computed(() =>
    this.auditions().length < shown ? (this.feed.otherinfo_list()?.slice(0, shown) ?? []) : [],
  );

  constructor() {
    super();
    const { added, deleted } = inject(Auditions);
    merge(added, deleted).pipe(takeUntilDestroyed()).subscribe(() => this.datahelperProvider.setHomeRefreshFlg(true));
  }

  ngAfterViewInit() {
    this.param.tab_home_callback = () => this.homeTabRefresh();
    this.param.tab_home_callback2 = () => this.homeTabClick();
    if (this.param.election_link) {
      this.param.election_link = false;
      return this.go.goOhterLoad();
    }
    if (this.banners.invites()) void this.invite();
    else this.onHomeLoad();
  }

  ionViewDidLeave() {
    this.liveVideo()?.stop();
  }

  private async invite() {
    const answer = await this.utilHelper.openPopup('homeLaunch', {});
    if (answer?.flg === launchChoices.open) return void this.go.onOtherLoad();
    if (answer?.flg === launchChoices.notToday) this.settings.keep('mainpopup', this.banners.today());
    // It comes again at the next start, and what follows waits for it.
    else endAhead();
    this.onHomeLoad();
  }

  private onHomeLoad() {
    // Back from the vote list, to which the popup may have led.
    if (this.param.home_main_ui === launchPopup.waits) this.param.home_main_ui = launchPopup.isOver;
    this.param.cash_shop_ui.set(this.param.locale_ui() === 'ko');
    void this.feed.begin();
  }

  protected readonly refresh = () => this.feed.refresh();

  protected readonly film = laterFiles(() => import('@app/common/media/video-slot'));
  private readonly below = laterFiles(() =>
    Promise.all([
      import('@ionic/angular/ion-refresher'), import('@ionic/angular/ion-refresher-content'), import('@app/common/ui/pull'),
      import('./artist-stage/artist-stage'), import('@app/common/cards/audition-card'), import('@app/common/ui/picture'),
      import('@ionic/angular/ion-button'), import('@app/core/language/written-in'),
    ]),
  );

  /** What lies further down is made when its list comes, or when none will: a slow phone then shows the top sooner. */
  protected due(rows: readonly unknown[] | undefined) {
    return (!!rows || !!this.feed.chain.failed()) && this.below();
  }

  /** A list has rows, or they are still on their way. */
  protected expected(rows: readonly unknown[] | undefined) {
    return rows ? rows.length > 0 : !this.feed.chain.failed();
  }

  /** Loading has ended at one of these steps. */
  protected fails(...steps: ReturnType<typeof this.feed.chain.failed>[]) {
    const failed = this.feed.chain.failed();
    return !!failed && steps.includes(failed);
  }

  /** The back end's title of a row of entries, in the two languages that it has; a single letter is none. */
  protected title(row: 0 | 1) {
    const [korean = '', english = ''] = this.feed.clg_titles()[row] ?? [];
    const titles: Partial<Record<Language, string[]>> = { ko: [korean], en: [english, korean] };
    return titles[this.param.locale_ui()]?.find((title) => title.length > 1);
  }

  /** Something that home shows has changed on another page. */
  private homeTabRefresh() {
    if (!this.session.launch() || !this.datahelperProvider.getHomeRefreshFlg()) return;
    this.datahelperProvider.setHomeRefreshFlg(false);
    void this.feed.chain.start('banners');
  }

  private homeTabClick() {
    if (this.session.launch()) void this.scrollToTop();
  }
}
