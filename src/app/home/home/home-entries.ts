import { inject, Injectable } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { BannerTargets } from '@app/common/banners/banner-targets';
import { Gate } from '@app/common/gates/gate';
import type { TextKey } from '@app/core/language/text-key';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Curation } from '@app/core/audition';
import type { OneOf } from '@app/core/one-of';
import { origins } from '@app/core/param/origins';
import { modes } from '@app/core/param/records/challenges';
import { homeLists } from '@app/core/param/records/home';
import { UtilHelper } from '@app/core/ui/util-helper';
import { NavController } from '@ionic/angular/nav-controller';
import { HomeCards } from '../home-cards';
import type { Banner } from './home-banners';
import { HomeFeed } from './home-feed';
import { HomeSession } from './home-session';

type Category = { idx: number; title: TextKey; image: string; image2: string };

const here = 'tab/home';

/** Everything that home leads to. Taps count once the tab bar has settled and it is known who is here. */
@Injectable()
export class HomeEntries {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly navigation = inject(NavController);
  private readonly banners = inject(BannerTargets);
  private readonly session = inject(HomeSession);
  private readonly param = inject(ParamProvider);
  private readonly cards = inject(HomeCards);
  private readonly feed = inject(HomeFeed);
  private readonly gate = inject(Gate);
  private readonly analytics = inject(Analytics);

  // Banners

  goHomeBanner(banner: Banner) {
    this.banners.tap('home', banner, {
      audition: (idx) => this.goAuditionHome({ idx: Number(idx) }),
      missions: () => this.goMissionList(),
      votes: () => this.goOhterLoad(),
    });
  }

  // Cards

  goAuditionHome(audition: { idx: number }) {
    if (this.ready()) void this.cards.goAuditionHome(audition);
  }

  goUserHome(user: { acctid: number }) {
    if (this.ready()) void this.cards.goUserHome(user);
  }

  readonly goCurationHome = (curation: Curation) => this.cards.goCurationHome(curation);

  /** `row`: the first or the second row of entries; `index`: the entry's place in it. */
  goClgPostDetail(row: 1 | 2, index: number) {
    if (!this.param.tab_ui_didenter) return;
    const entries = this.feed[`clg_list${row}`]() ?? [];
    const { clgidx, clgtitle } = entries[index]();
    const challenge_data = { idx: Number(clgidx), clgtitle };
    this.param.pick_tooltip_ui = true;
    this.utilHelper.btnFeedback();
    void this.param.openPage('chall', {
      data: entries[index], challenge_post_list: entries, index, challenge_data, flg: modes.list, prev: here,
    });
    this.analytics.count(row === 1 ? 'click_home_challenge_post' : 'click_home_chall_post_2nd', { idx: challenge_data.idx });
  }

  // The top bar

  /** What it finds is the same for everybody, so it doesn't wait for the sign-in. */
  searchBarClick() {
    if (!this.param.tab_ui_didenter) return;
    void this.param.openPage('keyword/search', { prev: here, auditionlist: [], artistlist: this.feed.artist_list() ?? [] });
    this.analytics.count('click_home_search');
  }

  mailBarClick() {
    if (!this.ready() || !this.gate.user(origins.home, 'need_login_home_page_mailbox')) return;
    void this.param.openPage('mailbox', { ...this.param.mailbox, prev_page: here });
    this.analytics.count('click_home_mailbox');
  }

  notifyBarClick() {
    if (!this.ready() || !this.gate.member(origins.home, 'need_login_home_page_notify')) return;
    void this.navigation.navigateForward('/notify');
    this.analytics.count('click_home_notify');
  }

  // Lists

  goCategorySearch(category: Category) {
    if (!this.ready()) return;
    void this.param.openPage('category/search', { category, prev: here });
    this.analytics.count('click_home_audition_category');
  }

  goHomeMore(flg: OneOf<typeof homeLists>) {
    if (!this.ready()) return;
    const { new_audition_list, artist_list, otherinfo_list } = this.feed;
    void this.param.openPage('home/more', {
      flg, audi_data1: [], audi_data2: new_audition_list(), user_data: artist_list() ?? [], other_data: otherinfo_list() ?? [],
    });
    this.analytics.count(flg === homeLists.artists ? 'click_home_more_userinfo' : 'click_home_more_audition');
  }

  // Events

  goDailyCheck() {
    if (!this.gate.user(origins.home, 'need_login_home_page_attendance')) return;
    this.utilHelper.btnFeedback();
    void this.utilHelper.openPopup('checkIn', {});
    this.analytics.count('click_home_attendance', { nicknm: this.datahelperProvider.getMyName() });
  }

  goMissionList() {
    const { getMissionData, getMyName, getCountryCode, getMyAcctId } = this.datahelperProvider;
    if (!this.param.tab_ui_didenter || getMissionData().active !== 1) return;
    void this.goPage('mission-list');
    this.analytics.count('click_home_mission', getMyAcctId() ? { nicknm: getMyName() } : { country: getCountryCode() || 'null' });
  }

  /** The vote list takes the place of home. Closed, it opens a new one. */
  goOhterLoad() {
    setTimeout(() => {
      void this.onOtherLoad();
      this.analytics.count('click_vote_popup');
    }, 300);
  }

  readonly onOtherLoad = () => this.navigation.navigateRoot('/util/votelist', { replaceUrl: true });

  private ready() {
    return this.param.tab_ui_didenter && this.session.launch();
  }

  private goPage(route: string) {
    this.utilHelper.btnFeedback();
    return this.navigation.navigateForward(`/${route}`);
  }
}
