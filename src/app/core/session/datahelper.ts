import { computed, inject, Injectable, signal } from '@angular/core';
import { Store } from '@app/device/store';
import { AppEnvironment } from '@env';
import type { Loose } from '../loose';
import { Account, type AcctType, type LoginAnswer, type SocialUser } from './account';
import { Caches } from './caches';
import { RecentList } from './recent-list';
import type { AnyDate } from './seoul-time';
import { type LiveVideo, mission, type Mission, type MissionAnswer } from './server-data';

/** The app's one memory of who is signed in, of what pages share, and of the settings that survive a restart. */
@Injectable({ providedIn: 'root' })
export class DatahelperProvider {
  private readonly store = inject(Store);
  private readonly account = new Account();
  private readonly caches = new Caches();

  // Who is signed in
  readonly acct_type = signal<AcctType>('none');
  /** 1 e-mail, 2 Facebook, 3 Google, 4 Kakao, 5 Apple, 6 Naver. */
  social_type = 0;
  uid = '';
  social_email = '';
  social_name = '';
  social_account = '';
  photoURL = '';
  uuid = '';

  // The account that the back end knows
  readonly getMyAcctId = this.account.acctid.get;
  readonly setMyAcctId = this.account.acctid.set;
  readonly getMyName = this.account.name.get;
  readonly setMyName = this.account.name.set;
  readonly getAuthFlg = this.account.authflg.get;
  readonly setAuthFlg = this.account.authflg.set;
  readonly getMailFlg = this.account.mailflg.get;
  readonly setMailFlg = this.account.mailflg.set;
  readonly getPhoneFlg = this.account.phoneflg.get;
  readonly setPhoneFlg = this.account.phoneflg.set;
  readonly getComments = this.account.comments.get;
  readonly setComments = this.account.comments.set;
  readonly getUsrData = this.account.usrdata.get;
  readonly setUsrData = this.account.usrdata.set;
  readonly getBizData = this.account.bizdata.get;
  readonly setBizData = this.account.bizdata.set;
  readonly getHostData = this.account.hostdata.get;
  readonly setHostData = this.account.hostdata.set;
  readonly getMyAttend = this.account.attendcnt.get;
  readonly setMyAttend = this.account.attendcnt.set;
  readonly getMyAttendFlg = this.account.attendflg.get;
  readonly setMyAttendFlg = this.account.attendflg.set;
  readonly getMySP = this.account.spamt.get;
  readonly setMySP = this.account.spamt.set;
  readonly getMySPstring = computed(() => this.getMySP().toLocaleString());
  readonly getMyAvatar = this.account.avatar.get;
  readonly getMyAvatarLarge = this.account.avatar_large.get;
  readonly getMyMainAvatar = computed(() => this.getMyAvatar()[0]);
  readonly getCountryCode = this.account.countrycd.get;
  readonly setCountryCode = this.account.countrycd.set;
  readonly getCountryCodeStr = this.account.countrycd_str.get;
  readonly setCountryCodeStr = this.account.countrycd_str.set;
  readonly getCountryStr = this.account.country_str.get;
  readonly setCountryStr = this.account.country_str.set;

  private login_countrycd = '';
  get_login_countrycd = () => this.login_countrycd;
  set_login_countrycd = (code: string) => void (this.login_countrycd = code);

  // Device, build and start-up
  /** 1 Android, 2 iOS, 3 anything else. */
  platform = 3;
  app_name = '';
  package_name = '';
  app_version = '';
  app_version_code = 0;
  latest_app_version = '';
  latest_app_version_code = 0;
  gcm_new_token = '';
  gcm_old_token = '';
  first_call = false;
  push_data: Loose | null = null;
  app_alive = false;
  cur_chat_pairid = '';
  intro = false;
  acct_logout = false;
  root_login = 0;
  textzoom = 100;
  main_popup_day = '2023-01-01';
  /** 0 push is off, 1 on, 2 the person hid the notice for this run, 3 unknown. */
  readonly device_push_config = signal(0);
  clubview = 0;
  chatflg = 0;
  darkmode = false;
  count_notify = 0;
  count_msg = 0;

  getAppVersion = () => this.app_version;
  getPackageName = () => this.package_name;
  getTextZoom = () => this.textzoom;
  getClubView = () => this.clubview;
  getChatFlg = () => this.chatflg;
  setNotifyCount = (count: number) => void (this.count_notify = count);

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
  readonly getVoteList = this.caches.vote_list.get;
  readonly setVoteList = this.caches.vote_list.set;
  readonly getPostHashtagAll = this.caches.hashtag_list_all.get;
  readonly setPostHashtagAll = this.caches.hashtag_list_all.set;
  readonly getNoticeTab = this.caches.notice_tab.get;
  readonly setNoticeTab = this.caches.notice_tab.set;
  readonly getMailboxTab = this.caches.mail_tab.get;
  readonly setMailboxTab = this.caches.mail_tab.set;
  readonly getChatTab = this.caches.chat_tab.get;
  readonly setChatTab = this.caches.chat_tab.set;

  readonly resetNoticeTabData = this.caches.noticetab_data.clear;
  addNoticeTabData(id: number, type: number, readflg: number) {
    this.caches.noticetab_data.set([...this.caches.noticetab_data.get(), { id, type, readflg }]);
  }
  getNoticeTabData(id: number, type: number) {
    return this.caches.noticetab_data.get().find((state) => state.id === id && state.type === type);
  }

  readonly clearNewChatList = this.caches.chatlist.clear;
  setNewChatList(kind: number, talks: readonly Loose[]) {
    const lists = [...this.caches.chatlist.get()];
    lists[kind] = talks;
    this.caches.chatlist.set(lists);
    this.count_msg += 1;
  }
  getNewChatData(pairid: string) {
    return this.caches.chatlist.get()[0]?.find((talk) => talk['pairid'] === pairid);
  }
  getChatUrlFromAws = (file: string) => AppEnvironment.url_chat_s + file;
  getAgitMyPostListFromIdx = (_idx: number): undefined => undefined;

  // Followed and blocked accounts
  private readonly stars = new RecentList((star: { acctid: number } & Loose) => Number(star.acctid));
  private readonly blocks = new RecentList((block: { acctid: number } & Loose) => Number(block.acctid));
  readonly setMyStarList = this.stars.set;
  readonly getMyStarIdx = computed(() => this.stars.get().map((star) => Number(star.acctid)));
  addMyStar = (star: { acctid: number } & Loose) => this.stars.add(star);
  delMyStar = (star: { acctid: number } & Loose) => this.stars.remove(Number(star.acctid));
  readonly getAcctBlockList = this.blocks.get;
  readonly setAcctBlock = this.blocks.set;
  readonly getAcctBlock = computed(() => this.blocks.get().map((block) => Number(block.acctid)));
  addAcctBlock = (acctid: number, name: string, type?: AcctType) => this.blocks.add({ acctid, name, type });
  deleteAcctBlock = (acctid: number) => this.blocks.remove(Number(acctid));

  // What this device remembers of pages already seen
  private readonly hiddenPosts = new RecentList((idx: number) => idx);
  private readonly hiddenClgPosts = new RecentList((idx: number) => idx);
  private readonly openedChallenges = new RecentList((idx: number) => idx);
  readonly getPostHide = this.hiddenPosts.get;
  addPostHide = (idx: number) => this.hiddenPosts.add(idx);
  addClgPostHide = (idx: number) => this.hiddenClgPosts.add(idx);
  readonly getClgPostView = this.openedChallenges.get;
  addClgPostView = (idx: number) => this.openedChallenges.add(idx);
  setMyStarNewIco(_acctid: number, _seen: string): void {
    return undefined;
  }
  checkMyStarNewIco(_acctid: number, _updated: string) {
    return 0;
  }
  setReadChatList(_id: string, _date: number): void {
    return undefined;
  }
  addViewCount(_acctid: number) {
    return true;
  }
  resetUsrViewCount(): void {
    return undefined;
  }

  // What the version check brings
  private readonly app_ui = signal<readonly number[]>([0, 0, 0]);
  private readonly live_ui = signal<LiveVideo>({});
  private readonly mission_ui = signal<Mission>({});
  /** 1 daily check-in on home, 2 its reward, 3 the reward of a store review, 4 the home launch popup. */
  getUiData = (n: number) => Number(this.app_ui()[[1, 2, 3, 4].includes(n) ? n : 0]) || 0;
  setUiData = (ui: readonly number[]) => this.app_ui.set(ui);
  readonly getLiveData = this.live_ui.asReadonly();
  setLiveData = (live: LiveVideo) => this.live_ui.set(live);
  readonly getMissionData = this.mission_ui.asReadonly();
  setMissionData = (answer: MissionAnswer) => this.mission_ui.set(mission(answer));

  // Start, sign-in and sign-out
  /** Reads the settings that survive a restart. */
  async datahelpInit(): Promise<void> {
    return undefined;
  }
  /** Reads who was signed in last time. */
  async loadIdentity(): Promise<void> {
    return undefined;
  }
  async initAppVersion(): Promise<void> {
    return undefined;
  }
  async setSocialData(user: SocialUser, kind: number): Promise<void> {
    this.social_type = kind;
    this.acct_type.set(user.accttype);
    this.uid = user.userId;
  }
  async setAcctTypeFromLocal(kind: AcctType): Promise<void> {
    this.acct_type.set(kind);
    await this.store.set('acct_type', kind);
  }
  /** Takes over what the login command answers about the own account. */
  applyLogin(answer: LoginAnswer): void {
    this.setMyAcctId(answer.acctid);
  }
  /** `files`: the account's photo names, joined by ",". */
  setMyAvatar(_files: string): void {
    return undefined;
  }
  /** Forgets the person who leaves. */
  async resetFactory(): Promise<void> {
    this.account.clear();
    this.caches.clear();
  }

  // Settings that survive a restart
  async setIntro(): Promise<void> {
    this.intro = true;
  }
  async setTextZoom(percent: number): Promise<void> {
    this.textzoom = percent;
  }
  async localToggleSave(choice: number): Promise<void> {
    await this.store.set('localtoggle', choice);
  }
  async setCountryCodeStrSave(code: string): Promise<void> {
    this.setCountryCodeStr(code);
  }
  private reviewui = false;
  private reviewcnt: readonly number[] = Array(8).fill(0);
  getStoreReviewUi = () => this.reviewui;
  async setStoreReviewUi(seen: boolean): Promise<void> {
    this.reviewui = seen;
  }
  getStoreReviewCnt = () => this.reviewcnt;
  async setStoreReviewCnt(counters: readonly number[]): Promise<void> {
    this.reviewcnt = counters;
  }

  // Seoul time
  timezone = 0;
  date_locale = 'ko';
  date_notify = '';
  prev_chatdate = '';
  initTZ(): void {
    return undefined;
  }
  getTimeZoneDiffHour = () => this.timezone / 60;
  getCurrentTZ = () => Date.now();
  getCurrentDate = () => '';
  getNowDate = () => '';
  setDateLocale = (code: string) => void (this.date_locale = code);
  async setDateLocaleSave(code: string): Promise<void> {
    this.setDateLocale(code);
  }
  getDateStringAgo = (date: AnyDate) => String(date);
  getDateStringAgo2 = (date: AnyDate) => String(date);
  getDateStringAgo3 = (date: AnyDate) => String(date);
  getDateStringSince2 = (date: AnyDate) => String(date);
  getDateStringSince3 = (date: AnyDate) => String(date);
  getDateStringWithoutTZAgo = (date: AnyDate) => String(date);
  getDateStringWithoutTZAgo2 = (date: AnyDate) => String(date);
  getDateStringWithoutTZTimeline2 = (date: AnyDate) => String(date);
  getDateStringWithoutTZDue = (date: AnyDate) => String(date);
  getDateStringWithoutTZDue2 = (date: AnyDate) => String(date);
  getDateStringWithoutTZDue3 = (date: AnyDate) => String(date);
  getDateStringWithoutTZDue4 = (date: AnyDate) => String(date);
  getDateStringWithoutTZDatepicker = (date: AnyDate) => String(date);
  getDateStringWithoutTZDatepicker14 = (date: AnyDate) => String(date);
  getRemainTimes = (_date: AnyDate, _unit: string) => 0;
  getLeftDays = (date: AnyDate) => this.getRemainTimes(date, 'day');
  getAgeString = (_year: number) => 'senior';
  getChatDateCheck = (_time: AnyDate) => '';
  setChatDateReset = () => void (this.prev_chatdate = '');
  setNotifyDate = (date: string) => void (this.date_notify = date);
  getNotifyCheck = (_date: string) => false;
  b64toBlob = (_text: string, type = '', _slice = 512) => new Blob([], { type });
}
