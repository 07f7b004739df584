import { computed, inject, Injectable, signal } from '@angular/core';
import { appInfo } from '@app/device/app-info';
import { leavePush } from '@app/device/push';
import { zoomText } from '@app/device/text-zoom';
import { AppEnvironment } from '@env';
import type { OneOf } from '../one-of';
import { ParamProvider } from '../param/param';
import type { PushMessage } from '../push/push-message';
import type { SocialUser } from '../signin/social-user';
import { systems } from '../static/systems';
import { Account, type AcctType, type LoginAnswer, members } from './account';
import type { DailyViewList } from './daily-views';
import { PageMemory } from './page-memory';
import { seoulText } from './seoul-time';

/** What a push message or a link asks to open. */
export type PushTarget = Pick<PushMessage, 'type' | 'id'> & Partial<PushMessage>;

const seoulDay = () => seoulText(Date.now()).slice(0, 10);

/** What is stored about a person. */
const personalKeys = [
  'uid', 'acctid', 'nicknm', 'masterid', 'uuid', 'photofile', 'email', 'logintype', 'token', 'readchat', 'readmystar',
  'notifydate', 'social_name', 'clgpostview', 'countrycd', 'country', 'localtoggle', 'photoURL',
];
/** How the keys begin of which there is one for each draft or partner of a talk. */
const personalShelves = ['draft ', 'partner '];

/** The app's one memory of who is signed in, of what pages share, and of the settings that survive a restart. */
@Injectable({ providedIn: 'root' })
export class DatahelperProvider extends PageMemory {
  private readonly param = inject(ParamProvider);
  private readonly account = new Account();

  // Who is signed in
  readonly acct_type = signal<AcctType>('none');
  /** One of the `signInKinds`, or 0. */
  social_type = 0;
  uid = '';
  social_email = '';
  social_name = '';
  social_account = '';
  photoURL = '';
  uuid = '';

  readonly isMember = computed(() => members.includes(this.acct_type()));
  /** Agencies and hosts. */
  readonly isCompany = computed(() => ['biz', 'host'].includes(this.acct_type()));
  /** Whether an account is the own one; guests have none. */
  isMe = (acctid: number) => this.getMyAcctId() > 0 && Number(acctid) === this.getMyAcctId();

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
  /** 1 once today's check-in is done. The day ends at midnight in Seoul, also for an app that stays open. */
  readonly getMyAttendFlg = () => (this.attendday === seoulDay() ? this.account.attendflg.get() : 0);
  setMyAttendFlg = (flag?: number) => {
    this.attendday = seoulDay();
    this.account.attendflg.set(flag);
  };
  private attendday = '';
  readonly getMySP = this.account.spamt.get;
  readonly setMySP = this.account.spamt.set;
  readonly getMySPstring = computed(() => this.getMySP().toLocaleString());
  /** Takes the names of the account's photos, joined by ",". */
  setMyAvatar = (files: string) => this.account.photos.set(String(files ?? '').split(',').filter(Boolean));
  readonly getMyAvatar = computed(() => this.photosIn('s'));
  readonly getMyAvatarLarge = computed(() => this.photosIn('l'));
  readonly getMyMainAvatar = computed(() => this.getMyAvatar()[0] ?? '');
  readonly getCountryCode = this.account.countrycd.get;
  readonly setCountryCode = this.account.countrycd.set;
  readonly getCountryCodeStr = this.account.countrycd_str.get;
  readonly setCountryCodeStr = this.account.countrycd_str.set;
  readonly getCountryStr = this.account.country_str.get;
  readonly setCountryStr = this.account.country_str.set;
  /** Whose banners and challenges are shown. */
  getContentCountry = () => this.getCountryStr() || this.getCountryCode() || 'GLOBAL';
  /** Where what this person publishes comes from. */
  getAuthorCountry = () => this.getCountryStr() || this.getCountryCode() || 'KR';

  private login_countrycd = '';
  get_login_countrycd = () => this.login_countrycd;
  set_login_countrycd = (code: string) => void (this.login_countrycd = code);

  // Device, build and start-up
  platform: OneOf<typeof systems> = systems.other;
  app_name = '';
  package_name = '';
  app_version = '';
  app_version_code = 0;
  latest_app_version = '';
  latest_app_version_code = 0;
  /** A phone may have it later than its person, or get another one. */
  readonly gcm_new_token = signal('');
  gcm_old_token = '';
  first_call = false;
  push_data: PushTarget | null = null;
  app_alive = false;
  cur_chat_pairid = '';
  intro = false;
  acct_logout = false;
  root_login = 0;
  textzoom = 100;
  main_popup_day = '2023-01-01';

  getAppVersion = () => this.app_version;
  getPackageName = () => this.package_name;
  getTextZoom = () => this.textzoom;

  // Start
  /** Reads the settings that survive a restart. */
  async datahelpInit() {
    await Promise.all([
      this.restore('mainpopup', (day: string) => (this.main_popup_day = day)),
      this.restore('clgpostview', this.marks.openedChallenges.set),
      this.restore('notifydate', (date: string) => (this.date_notify = date)),
      this.restore('readchat', this.marks.readTalks.set),
      this.restore('readmystar', this.marks.seenStars.set),
      this.restore('reviewui', (done: boolean) => (this.reviewui = !!done)),
      this.restore('reviewcnt', (counters: number[]) => (this.reviewcnt = counters)),
      this.restore('textzoom', (percent: number) => (this.textzoom = Number(percent))),
      this.restore('viewcount', (views: DailyViewList) => (this.views = views)),
    ]);
    void zoomText(this.textzoom);
  }

  /** Reads who was signed in last time. */
  async loadIdentity() {
    await Promise.all([
      this.restore('acct_type', this.acct_type.set),
      this.restore('masterid', (uid: string) => (this.uid = uid)),
      this.restore('logintype', (kind: number) => (this.social_type = Number(kind))),
      this.restore('email', (email: string) => (this.social_email = email)),
      this.restore('social_name', (name: string) => (this.social_name = name)),
      this.restore('uuid', (uuid: string) => (this.uuid = uuid)),
      this.restore('countrycd', this.setCountryCodeStr),
      this.restore('country', this.setCountryCode),
      this.restore('photoURL', (address: string) => (this.photoURL = address)),
      this.restore('photofile', this.setMyAvatar),
      this.restore('localtoggle', (choice: number) => this.param.getLocalToggle(choice)),
      this.restore('nicknm', this.setMyName),
      this.restore('acctid', this.setMyAcctId),
    ]);
  }

  async initAppVersion() {
    const app = await appInfo();
    if (!app) return;
    this.app_name = app.name;
    this.package_name = app.id;
    this.app_version = app.version;
    this.app_version_code = Number(app.build);
  }

  // Sign-in and sign-out
  /** Takes over a person from a sign-in. Anyone else who was signed in is forgotten first. */
  async setSocialData(user: SocialUser, kind: number) {
    const { accttype, userId, email, name, photoURL } = user;
    const forgotten = this.uid && this.uid !== userId && this.resetFactory();
    this.social_type = kind;
    this.acct_type.set(accttype);
    this.uid = userId ?? '';
    this.social_email = email ?? '';
    this.social_name = name ?? '';
    this.photoURL = photoURL ?? '';
    const settings = { logintype: kind, acct_type: accttype, masterid: userId, email, social_name: name, photoURL };
    // All at once, so that a sign-out right after it comes last.
    await Promise.all([forgotten, ...Object.entries(settings).map(([key, value]) => this.settings.set(key, value))]);
  }

  async setAcctTypeFromLocal(kind: AcctType) {
    this.acct_type.set(kind);
    await this.settings.set('acct_type', kind);
  }

  /** Takes over what the login command answers about the own account. */
  applyLogin(answer: LoginAnswer) {
    const kind = this.acct_type();
    const [name, photos = ''] = kind === 'usr' ? [answer.nicknm, answer.avatar] : [answer.name, answer.photo];
    this.gcm_old_token = answer.pushkey ?? '';
    this.setMyAcctId(answer.acctid);
    this.setMyName(name);
    this.setMyAvatar(photos);
    this.settings.keep('photofile', photos);
    this.setAuthFlg(answer.authflg);
    this.setPhoneFlg(Number(answer.phoneflg ?? 0));
    this.setMySP(answer.spamt);
    this.setMyAttend(answer.attendcnt);
    this.setMyAttendFlg(answer.attendflg);
    this.setComments(answer.comments);
    if (answer.countrycd) this.setCountryCode(answer.countrycd);
    if (kind === 'usr' && answer.country) this.setCountryStr(answer.country);
    // The next start begins with it.
    this.settings.keep('country', this.getContentCountry());
    if (kind === 'usr') this.setUsrData(answer);
    if (kind === 'biz') this.setBizData(answer);
    if (kind === 'host') this.setHostData(answer);
  }

  /** Forgets the person who leaves: on screen at once, then on the phone. */
  async resetFactory() {
    this.acct_type.set('none');
    this.uid = this.social_email = this.social_name = this.photoURL = '';
    this.gcm_old_token = this.date_notify = '';
    this.account.clear();
    this.forgetPages();
    this.param.clearBadges();
    this.param.forgetRecords();
    this.param.local_toggle_flg = false;
    leavePush();
    await Promise.all([...personalKeys.map((key) => this.settings.remove(key)), ...personalShelves.map((shelf) => this.settings.clear(shelf))]);
  }

  // Settings that survive a restart
  async setIntro() {
    this.intro = true;
    this.settings.keep('intro', true);
  }
  async setTextZoom(percent: number) {
    this.textzoom = percent;
    this.settings.keep('textzoom', percent);
  }
  localToggleSave = async (choice: number) => this.settings.keep('localtoggle', choice);
  async setCountryCodeStrSave(code: string) {
    this.setCountryCodeStr(code);
    this.settings.keep('countrycd', code);
  }

  private reviewui = false;
  private reviewcnt: readonly number[] = Array(8).fill(0);
  getStoreReviewUi = () => this.reviewui;
  async setStoreReviewUi(done: boolean) {
    this.reviewui = done;
    await this.settings.set('reviewui', done);
  }
  getStoreReviewCnt = () => this.reviewcnt;
  async setStoreReviewCnt(counters: readonly number[]) {
    this.reviewcnt = counters;
    await this.settings.set('reviewcnt', counters);
  }

  b64toBlob(text: string, type = '') {
    const letters = atob(text);
    const bytes = new Uint8Array(letters.length);
    for (let k = 0; k < letters.length; k++) bytes[k] = letters.charCodeAt(k);
    return new Blob([bytes], { type });
  }

  private photosIn(size: 's' | 'l') {
    const folder = this.isCompany() ? 'biz' : 'usr';
    return this.account.photos.get().map((file) => AppEnvironment[`url_profile_${folder}_${size}`] + file);
  }

  private async restore<T>(key: string, take: (value: T) => unknown) {
    const value = await this.settings.get<T>(key);
    if (value !== null) take(value);
  }
}
