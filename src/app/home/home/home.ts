import { type AfterViewInit, ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BannerStage } from '@app/common/banners/banner-stage';
import { Page } from '@app/common/page/page';
import { Auditions } from '@app/common/records/auditions';
import { Later } from '@app/common/ui/later';
import { RetryRow } from '@app/common/ui/retry-row';
import { endAhead } from '@app/core/api/answered-ahead';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { type Language, launchPopup } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { uiData } from '@app/core/session/page-memory';
import { AppAssets } from '@app/core/static/app-assets';
import { launchChoices } from '@app/core/ui/popup-kinds';
import { Settings } from '@app/device/settings';
import { IonContent } from '@ionic/angular/ion-content';
import { merge } from 'rxjs';
import { HomeBanners } from './home-banners';
import { HomeEntries } from './home-entries';
import { HomeFeed } from './home-feed';
import { HomeSession } from './home-session';
import { EntryCards } from './entry-cards/entry-cards';

/** Where everybody arrives: what is on, who is new, and the way to everything else. */
@Component({
  selector: 'app-pages-home',
  imports: [BannerStage, EntryCards, IonContent, Later, RetryRow, TranslatePipe],
  providers: [HomeEntries, HomeFeed, HomeSession],
  templateUrl: './home.html',
  styleUrl: './home.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HomePage extends Page implements AfterViewInit {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly settings = inject(Settings);
  protected readonly banners = inject(HomeBanners);
  protected readonly feed = inject(HomeFeed);
  protected readonly session = inject(HomeSession);
  protected readonly go = inject(HomeEntries);
  protected readonly ass = AppAssets;

  /** Check-in, missions and the mailbox are for people. */
  protected readonly person = computed(() => !this.datahelperProvider.isCompany());
  protected readonly daily_ui = this.datahelperProvider.getUiData(uiData.checkIn);
  protected readonly live_ui = this.datahelperProvider.getLiveData();
  protected readonly mission_data = this.datahelperProvider.getMissionData();

  /** What isn't seen at once comes later: a slow phone then shows the top sooner. */
  protected readonly below = () => import('./below/below');
  protected readonly refresher = () => import('./home-refresher');
  protected readonly liveVideo = () => import('./live-video');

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
