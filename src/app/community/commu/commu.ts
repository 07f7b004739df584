import { type AfterViewInit, ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Analytics } from '@app/common/analytics/analytics';
import { Gate } from '@app/common/gates/gate';
import { Page } from '@app/common/page/page';
import { MyStars } from '@app/common/people/my-stars';
import { notBlocked } from '@app/common/records/people';
import { Stories } from '@app/common/records/stories';
import type { StoryRow } from '@app/common/records/story';
import { SessionStart } from '@app/common/session/session-start';
import { StoryActions, type StoryPlace } from '@app/common/stories/story-actions';
import { StoryCard } from '@app/common/stories/story-card';
import { storyFeed } from '@app/common/stories/story-feed';
import { StoryList } from '@app/common/stories/story-list';
import { TrendingTags } from '../trending-tags';
import { Pull } from '@app/common/ui/pull';
import { Segments } from '@app/common/ui/segments';
import { SlideAway } from './slide-away';
import type { Lists } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { OneOf } from '@app/core/one-of';
import { communityMenu } from '@app/core/param/menus';
import { origins } from '@app/core/param/origins';
import { scopes } from '@app/core/param/param';
import { ParamsubProvider } from '@app/core/param/paramsub';
import { storyLists } from '@app/core/param/records/community';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { tick } from '@app/core/ui/touch-feedback';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { MenuController } from '@ionic/angular/menu-controller';

/** The lists of the tab, by the names that they are shown under. */
type Segment = 'Hot' | 'New' | 'My_Star';

/** Where performers talk: what is hot, what is new, and what one's own stars tell. */
@Component({
  selector: 'app-commu',
  imports: [
    IonButton, IonContent, IonHeader, IonRefresher, IonRefresherContent, Pull, Segments, SlideAway, StoryCard, StoryList, TranslatePipe,
  ],
  templateUrl: './commu.html',
  styleUrls: ['../../common/ui/tab-head.scss', './commu.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CommuPage extends Page implements AfterViewInit {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly session = inject(SessionStart);
  private readonly paramsub = inject(ParamsubProvider);
  private readonly menus = inject(MenuController);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);
  private readonly gate = inject(Gate);
  private readonly stars = inject(MyStars);
  private readonly actions = inject(StoryActions);
  private readonly trending = inject(TrendingTags);
  protected readonly ass = AppAssets;
  protected readonly storyLists = storyLists;
  private readonly notBlocked = notBlocked(this.datahelperProvider);

  protected readonly pageflg = signal<Segment>('Hot');
  protected readonly segments = computed((): Segment[] =>
    this.datahelperProvider.acct_type() === 'usr' ? ['Hot', 'New', 'My_Star'] : ['Hot', 'New'],
  );

  private readonly lists: Record<Segment, (page: number) => Promise<Lists<StoryRow>>> = {
    Hot: (page) => this.httpSendProvider.send_post_hot_list(this.myacctid(), page),
    New: (page) => this.httpSendProvider.send_post_genre_list('-1', this.myacctid(), page, this.country()),
    My_Star: (page) => this.httpSendProvider.send_post_feed_list(this.myacctid(), page),
  };
  /** One list for all segments: what belongs to another one is dropped when it arrives late. */
  protected readonly post_list = storyFeed({
    load: async (page) => (await this.lists[this.pageflg()](page)).lists,
    keep: (story) => this.pageflg() === 'My_Star' || this.notBlocked(story),
    cap: AppAssets.MAX_TAB_CNT,
  });
  /** What the team pins above the hot list; it comes in one go. */
  protected readonly fixed_post_list = storyFeed({
    load: async () =>
      (await this.httpSendProvider.send_post_fixed_list(this.myacctid())).lists,
    keep: (story) => this.notBlocked(story),
    pageSize: Infinity,
  });

  protected readonly place: StoryPlace = { prev_page: 'tab/commu', ready: () => this.param.tab_ui_didenter };
  private initload = false;

  constructor() {
    super();
    inject(Stories).added.pipe(takeUntilDestroyed()).subscribe(() => this.datahelperProvider.setCommuRefreshFlg('-1'));
  }

  ngAfterViewInit() {
    const { acct_type, getMyAcctId, getCountryCode, setCommuRefreshFlg } = this.datahelperProvider;
    this.param.menu_callback2 = ({ type }) => this.choose(type);
    this.param.tab_commu_callback = () => this.commuTabRefresh();
    this.param.tab_commu_callback2 = () => this.commuTabClick();
    setCommuRefreshFlg('-2');
    void this.load();

    const [kind, country] = [acct_type(), getCountryCode() || 'null'];
    this.analytics.enter('community');
    this.fcm.abrLog('community_tab_enter', kind, country, getMyAcctId());
  }

  /** One after another, and what fails holds nothing up. The tags come last: the next pages offer them, not this one. */
  private async load() {
    await this.session.chooseScope();
    await this.stars.load();
    await this.fixed_post_list.restart();
    await this.post_list.more();
    this.initload = true;
    await this.trending.load();
  }

  protected show(segment: Segment) {
    this.pageflg.set(segment);
    void this.scrollToTop(0);
    void this.post_list.restart(`${segment} ${this.country()}`);
  }

  protected readonly doRefresh = async () => {
    if (this.fixed_post_list.state() === 'failed') await this.fixed_post_list.more();
    await this.post_list.refresh();
  };

  /** Another page has made a story, or changed what this person may see. */
  private commuTabRefresh() {
    if (this.fixed_post_list.state() === 'failed') void this.fixed_post_list.more();
    if (!this.initload || this.datahelperProvider.getCommuRefreshFlg() === '-2') return;
    this.datahelperProvider.setCommuRefreshFlg('-2');
    this.show('New');
    void this.fixed_post_list.restart();
  }

  protected commuTabClick() {
    void this.scrollToTop();
  }

  protected createBarClick() {
    if (this.param.tab_ui_didenter) this.actions.write({ prev: 'tab/commu' });
  }

  /** Whoever has no stars yet finds performers to follow. */
  protected findStars() {
    this.utilHelper.btnFeedback(tick);
    void this.param.openPage('keyword/search', { prev: 'tab/commu' });
  }

  protected searchBarClick(flag: OneOf<typeof storyLists>) {
    if (!this.param.tab_ui_didenter) return;
    this.utilHelper.btnFeedback();
    if (flag === storyLists.own && !this.gate.user(origins.elsewhere)) return;
    void this.param.openPage('keyword/post', { flag, prev: 'tab/commu' });
    this.analytics.count(flag === storyLists.search ? 'click_community_search' : 'click_community_mypost');
  }

  protected selectHashtag(hashtag: string) {
    if (!this.param.tab_ui_didenter) return;
    this.utilHelper.btnFeedback();
    void this.param.openPage('hashtag/post', { hashtag, prev: 'tab/home' });
    this.analytics.count('click_community_keyword', { keyword: hashtag });
  }

  protected async openMenu() {
    this.utilHelper.btnFeedback();
    await this.paramsub.callMenuReload();
    await this.menus.open('commumenu');
  }

  private choose(type: number) {
    if (type === communityMenu.ownStories) this.searchBarClick(storyLists.own);
    if (type === communityMenu.search) this.searchBarClick(storyLists.search);
    if (type === communityMenu.ownCountry) this.localToggle(scopes.ownCountry);
    if (type === communityMenu.everywhere) this.localToggle(scopes.everywhere);
  }

  /** Shows the new stories of the own country, or of all. */
  private localToggle(scope: number) {
    if (scope === this.param.local_toggle()) return;
    this.param.getLocalToggle(scope);
    void this.datahelperProvider.localToggleSave(scope);
    this.show('New');
    this.analytics.count('click_community_toggle', { country: this.country() });
  }

  private country() {
    return this.param.local_toggle() === scopes.everywhere ? 'GLOBAL' : this.datahelperProvider.getContentCountry();
  }

  private myacctid() {
    return this.datahelperProvider.getMyAcctId();
  }
}
