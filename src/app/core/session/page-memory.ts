import { signal } from '@angular/core';
import { AppEnvironment } from '@env';
import { mission, type Mission, type MissionAnswer } from '../mission';
import type { TalkRow } from '../talk/talk';
import { Caches } from './caches';
import { type DailyViewList, noViews, withView } from './daily-views';
import { DateTexts } from './date-texts';
import { RecentList } from './recent-list';
import { isAfter, seoulText } from './seoul-time';
import type { LiveVideo } from './live-video';

interface Followed {
  acctid: number;
}
interface Blocked {
  acctid: number;
  name: string;
  type?: string | number;
}

/** What the back end says that home and the shops show: whether the check-in and the popup are on, and what is given for what. */
export const uiData = { checkIn: 1, checkInReward: 2, reviewReward: 3, launchPopup: 4 } as const;

/** What pages leave for each other: requests to reload, loaded lists, marks of what was seen, and the server's switches. */
export class PageMemory extends DateTexts {
  private readonly caches = new Caches();
  protected readonly marks = {
    stars: new RecentList((star: Followed) => Number(star.acctid)),
    blocks: new RecentList((block: Blocked) => Number(block.acctid)),
    openedChallenges: new RecentList(
      (idx: number) => idx,
      (list) => this.settings.keep('clgpostview', list),
    ),
    seenStars: new RecentList(
      (star: { acctid: number; updateddate: string }) => star.acctid,
      (list) => this.settings.keep('readmystar', list),
    ),
    readTalks: new RecentList(
      (talk: { id: string; date: number; uid: string }) => talk.id,
      (list) => this.settings.keep('readchat', list),
    ),
  };
  protected views = noViews();

  // Flags by which a page asks a tab to reload
  home_refresh_flg = false;
  /** "-2" asks for nothing; any other value is the category to show. */
  commu_refresh_flg = '-2';
  chall_refresh_flg = false;
  profile_refresh_flg = false;
  mystar_refresh_flg = false;
  active_refresh_flg = false;
  getHomeRefreshFlg = () => this.home_refresh_flg;
  setHomeRefreshFlg = (flag: boolean) => void (this.home_refresh_flg = flag);
  getCommuRefreshFlg = () => this.commu_refresh_flg;
  setCommuRefreshFlg = (category: string) => void (this.commu_refresh_flg = category);
  getChallRefreshFlg = () => this.chall_refresh_flg;
  setChallRefreshFlg = (flag: boolean) => void (this.chall_refresh_flg = flag);
  getProfileRefreshFlg = () => this.profile_refresh_flg;
  setProfileRefreshFlg = (flag: boolean) => void (this.profile_refresh_flg = flag);
  getMyStarRefreshFlg = () => this.mystar_refresh_flg;
  setMyStarRefreshFlg = (flag: boolean) => void (this.mystar_refresh_flg = flag);
  setActiveRefreshFlg = (flag: boolean) => void (this.active_refresh_flg = flag);
  /** What everybody publishes is another choice now: home, the stories and the challenges load anew when they show next. */
  refreshFeeds() {
    this.setHomeRefreshFlg(true);
    this.setCommuRefreshFlg('-1');
    this.setChallRefreshFlg(true);
  }

  // Small things that pages share
  /** 0 push is off, 1 on, 2 the person hid the notice for this run, 3 unknown. */
  readonly device_push_config = signal(0);
  clubview = 0;
  chatflg = 0;
  darkmode = false;
  count_notify = 0;
  count_msg = 0;
  getClubView = () => this.clubview;
  getChatFlg = () => this.chatflg;
  setNotifyCount = (count: number) => void (this.count_notify = count);

  // Lists that several pages show
  readonly getChallList = this.caches.chall_list.get;
  readonly setChallList = this.caches.chall_list.set;
  readonly getClgpost1 = this.caches.clgpost1.get;
  readonly setClgpost1 = this.caches.clgpost1.set;
  readonly getClgpost2 = this.caches.clgpost2.get;
  readonly setClgpost2 = this.caches.clgpost2.set;
  readonly getSpShopList = this.caches.shop_list.get;
  readonly setSpShopList = this.caches.shop_list.set;
  readonly getCashShopList = this.caches.cash_shop_list.get;
  readonly setCashShopList = this.caches.cash_shop_list.set;
  readonly getMagazine = this.caches.magazine_data.get;
  readonly setMagazine = this.caches.magazine_data.set;
  readonly getPostHashtagAll = this.caches.hashtag_list_all.get;
  readonly setPostHashtagAll = this.caches.hashtag_list_all.set;
  readonly getNoticeTab = this.caches.notice_tab.get;
  readonly setNoticeTab = this.caches.notice_tab.set;
  readonly getMailboxTab = this.caches.mail_tab.get;
  readonly setMailboxTab = this.caches.mail_tab.set;
  readonly getChatTab = this.caches.chat_tab.get;
  readonly setChatTab = this.caches.chat_tab.set;

  readonly clearNewChatList = this.caches.chat_tab.clear;
  /** There is one kind of talks, 0: those between two people. */
  setNewChatList(kind: number, talks: readonly TalkRow[]) {
    if (kind === 0) this.setChatTab(talks);
    this.count_msg += 1;
  }
  getNewChatData(pairid: string) {
    return this.getChatTab().find(({ id }) => id === pairid);
  }
  getChatUrlFromAws = (file: string) => AppEnvironment.url_chat_s + file;

  // Followed and blocked accounts
  readonly setMyStarList = this.marks.stars.set;
  readonly getMyStarIdx = this.marks.stars.keys;
  addMyStar = (star: Followed) => this.marks.stars.add(star);
  delMyStar = (star: Followed) => this.marks.stars.remove(Number(star.acctid));
  readonly setAcctBlock = this.marks.blocks.set;
  readonly getAcctBlockList = this.marks.blocks.get;
  readonly getAcctBlock = this.marks.blocks.keys;
  addAcctBlock = (acctid: number, name: string, type?: string) => this.marks.blocks.add({ acctid, name, type });
  deleteAcctBlock = (acctid: number) => this.marks.blocks.remove(Number(acctid));

  // What was seen on this device
  readonly getClgPostView = this.marks.openedChallenges.get;
  addClgPostView = (idx: number) => this.marks.openedChallenges.add(idx);
  setReadChatList = (id: string, date: number) => this.marks.readTalks.add({ id, date, uid: '' });

  /** `seen`: a time on this device's clock. It is kept in Seoul time, like the updates that it is compared with. */
  setMyStarNewIco(acctid: number, seen: string) {
    this.marks.seenStars.add({ acctid, updateddate: seoulText(seen) });
  }
  /** 0 when the star's update is still to be seen. */
  checkMyStarNewIco(acctid: number, updated: string) {
    const seen = this.marks.seenStars.get().filter((star) => star.acctid === acctid);
    return seen.filter(({ updateddate }) => !isAfter(updated, updateddate)).length;
  }

  /** Whether the view of a profile is to be counted: once a day for each. */
  addViewCount(acctid: number) {
    const views = withView(this.views, Number(acctid));
    if (views) this.setViews(views);
    return !!views;
  }
  resetUsrViewCount = () => this.setViews(noViews());
  private setViews(views: DailyViewList) {
    this.views = views;
    this.settings.keep('viewcount', views);
  }

  // What the version check brings
  private readonly app_ui = signal<readonly number[]>([0, 0, 0]);
  private readonly live_ui = signal<LiveVideo>({});
  private readonly mission_ui = signal<Mission>({});
  getUiData = (n: number) => Number(this.app_ui()[Object.values<number>(uiData).includes(n) ? n : 0]) || 0;
  setUiData = (ui: readonly number[]) => this.app_ui.set(ui);
  readonly getLiveData = this.live_ui.asReadonly();
  setLiveData = (live: LiveVideo) => this.live_ui.set(live);
  readonly getMissionData = this.mission_ui.asReadonly();
  setMissionData = (answer: MissionAnswer) => this.mission_ui.set(mission(answer));
  /** What the campaign's page has learnt since then. */
  addMissionData = (news: MissionAnswer) => this.mission_ui.update((known) => ({ ...known, ...mission(news) }));

  protected forgetPages() {
    this.caches.clear();
    for (const list of Object.values(this.marks)) list.clear();
  }
}
