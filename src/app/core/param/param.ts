import { inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { wait } from '@app/device/wait';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import type { OneOf } from '../one-of';
import type { PushMessage } from '../push/push-message';
import { selectionTables } from '../static/selection';
import { entered } from '../ui/closing';
import type { Origin } from './origins';
import { firstRecords, pageOf, type PageRecord, type PageRecords, type PageRoute, pages } from './pages';
import type { ChallengeInfo } from './records/challenges';
import { type LandingModal, landings } from './records/popups';
import { callSlot, type Slot } from './slot';

type SelectionTables = ReturnType<typeof selectionTables>;
type Refresh = Slot<{ flag: true }>;
type PushRefresh = Slot<{ flag: true; res: PushMessage }>;
type MenuChoice = Slot<{ type: number }>;
/** Those of pages that are closed and made anew. */
type PageSlot = 'notify_callback' | 'mailbox_callback' | 'chatpush_callback' | 'chatpush_callback2';
/** What the phone's back button does: what the route says, nothing, or what the page on the screen says. */
export const backButton = { followsRoute: 1, isDead: 3, asksPage: 5 } as const;
/** Whose stories and entries are shown: those of the own country, or all. */
export const scopes = { ownCountry: 1, everywhere: 2 } as const;
/** Why a phone can't run the app. */
export const blockReasons = { oldAndroid: 4, oldIos: 5 } as const;
/** Home's popup comes once a run, and not to whoever comes back from the elections, where it may have led. */
export const launchPopup = { mayCome: 0, isOver: 1, waits: 2 } as const;
/** How a page comes in: `{ animated: false }`. */
type Look = Parameters<NavController['navigateForward']>[1];

/** The languages of the interface. */
export type Language = 'ko' | 'en' | 'ja' | 'zh' | 'es';

/** What pages share: the app's flags, the badges, the page records and the slots through which pages are called. */
@Injectable({ providedIn: 'root' })
export class ParamProvider {
  private readonly menus = inject(MenuController);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavController);

  constructor() {
    Object.assign(this, firstRecords(), selectionTables());
  }

  // Flags that templates read
  readonly mode = signal<'md' | 'ios'>('md');
  readonly locale_ui = signal<Language>('ko');
  /** The fourth tab is the store (Korean) or the points shop. */
  readonly cash_shop_ui = signal(false);
  readonly cash_shop_new = signal(0);
  /** The start-up road has shown its first page. */
  readonly appinit = signal(false);
  readonly local_toggle = signal<number>(scopes.everywhere);
  readonly guest_login_close = signal(false);

  // Flags that only code reads
  local_toggle_flg = false;
  ios_ver = 12;
  android_ver = 6;
  block_reason: OneOf<typeof blockReasons> | 0 = 0;
  tab_ui_didenter = false;
  back_btn_flg: OneOf<typeof backButton> = backButton.followsRoute;
  /** Where a guest was asked to sign in, until there is an account. */
  signup_type: Origin | 0 = 0;
  /** Where a guest was asked to sign in; they go on there. */
  guest_page = '';
  /** The sign-in button that was pressed. */
  social_type = 0;
  pick_tooltip_ui = false;
  home_main_ui: OneOf<typeof launchPopup> = launchPopup.mayCome;
  election_link = false;

  /** 1 and more shows a new-mark; the two refresh fields ask a page to reload its list. */
  readonly new_badge = {
    chat_all: signal(0),
    notify_all: signal(0),
    mail_all: signal(0),
    notify_refresh: signal(0),
    mail_refresh: signal(0),
  };

  clearBadges() {
    for (const badge of Object.values(this.new_badge)) badge.set(0);
  }

  /** Whoever comes next can't go forward to a page that the one before has left, such as somebody's application. */
  forgetRecords() {
    Object.assign(this, firstRecords());
  }

  // What popups read
  landing_modal: LandingModal = { flag: landings.nothing, data: null };
  chall_info: ChallengeInfo = { data: { idx: 0 } };

  // Slots: functions of the page that registered last, and the ways to call them
  tab_home_callback?: Refresh;
  tab_home_callback2?: Refresh;
  tab_commu_callback?: Refresh;
  tab_commu_callback2?: Refresh;
  tab_chall_callback?: Refresh;
  tab_chall_callback2?: Refresh;
  tab_profile_callback?: Refresh;
  tab_profile_callback2?: Refresh;
  notify_callback?: Refresh;
  mailbox_callback?: Refresh;
  review_callback?: PushRefresh;
  chatpush_callback?: PushRefresh;
  chatpush_callback2?: PushRefresh;
  click_back_btn?: Refresh;
  menu_callback?: MenuChoice;
  menu_callback2?: MenuChoice;

  /** Registers what a page answers. The function that it gets empties its slots, unless another page has filled them since. */
  fill(slots: Partial<Pick<ParamProvider, PageSlot>>) {
    Object.assign(this, slots);
    return () => {
      for (const slot of Object.keys(slots) as PageSlot[]) if (this[slot] === slots[slot]) this[slot] = undefined;
    };
  }

  callHomeTab = () => callSlot(this.tab_home_callback, { flag: true }, 'tab callback err');
  clickHomeTab = () => callSlot(this.tab_home_callback2, { flag: true }, 'tab callback err');
  callCommuTab = () => callSlot(this.tab_commu_callback, { flag: true }, 'tab callback err');
  clickCommuTab = () => callSlot(this.tab_commu_callback2, { flag: true }, 'tab callback err');
  callChallTab = () => callSlot(this.tab_chall_callback, { flag: true }, 'tab callback err');
  clickChallTab = () => callSlot(this.tab_chall_callback2, { flag: true }, 'tab callback err');
  callProfileTab = () => callSlot(this.tab_profile_callback, { flag: true }, 'tab callback err');
  clickProfileTab = () => callSlot(this.tab_profile_callback2, { flag: true }, 'tab callback err');
  callNotify = () => callSlot(this.notify_callback, { flag: true }, 'notify_callback err');
  callMailbox = () => callSlot(this.mailbox_callback, { flag: true }, 'mailbox_callback err');
  callReview = (res: PushMessage) => callSlot(this.review_callback, { flag: true, res }, 'review_callback err');
  callChatPush = (res: PushMessage) => callSlot(this.chatpush_callback, { flag: true, res }, 'chatpush_callback err');
  callChatPush2 = (res: PushMessage) => callSlot(this.chatpush_callback2, { flag: true, res }, 'chatpush_callback err');
  clickBackBtn = () => callSlot(this.click_back_btn, { flag: true }, 'click_back_btn err');

  async onMenuOption(type: number) {
    void this.closeMenu();
    await this.menu_callback?.({ type });
  }

  async onMenuOption2(type: number) {
    void this.closeMenu();
    await this.menu_callback2?.({ type });
  }

  /** Closes the side menu that is open. One that still moves takes no notice. */
  async closeMenu() {
    while (await this.menus.isAnimating()) await wait(50);
    await this.menus.close();
  }

  /** Whether a page stands in the stack already. The root, which holds the stack, says so. */
  isOpen: (page: string) => boolean = () => false;
  private instances = 0;
  /** Pages that are on their way, or there but still moving in: until then the one below can be tapped. */
  private readonly coming = new Map<PageRoute, 'on its way' | 'there'>();

  /** What the page of an address was opened with last. */
  recordAt(url: string): PageRecord<PageRoute> | undefined {
    const page = pages[pageOf(url).slice(1) as PageRoute] as (typeof pages)[PageRoute] | undefined;
    return page && this[page.name];
  }

  /** What the page of an address is opened with the next time. */
  keepRecord(url: string, record: PageRecord<PageRoute>) {
    Object.assign(this, { [pages[pageOf(url).slice(1) as PageRoute].name]: record });
  }

  /** Remembers the page of now: the answer tells later whether the person is still there, or has gone elsewhere meanwhile. */
  stay() {
    const { url } = this.router;
    return () => this.router.url === url;
  }

  /**
   * Hands over the page record and goes there. One that stands in the stack already would come back with what it showed:
   * it opens once more, under an address of its own. Whoever taps twice while it comes opens it once.
   */
  async openPage<R extends PageRoute>(route: R, record: PageRecord<R>, look: Look = {}) {
    const page = `/${route}`;
    const coming = this.coming.get(route);
    if (coming === 'on its way' || (coming && pageOf(this.router.url) === page)) return false;
    this.coming.set(route, 'on its way');
    const movedIn = entered();
    Object.assign(this, { [pages[route].name]: record });
    try {
      return await this.navigation.navigateForward(this.isOpen(page) ? `${page};n=${++this.instances}` : page, look);
    } finally {
      this.coming.set(route, 'there');
      void movedIn.then(() => this.coming.delete(route));
    }
  }

  /** What comes in Korean and in English: everybody else sees the English one, and the Korean one where there is no other. */
  inLanguage<T>(korean: T, english: T) {
    return this.locale_ui() === 'ko' ? korean : english || korean;
  }

  /** A date in Seoul; people who read other languages are told so. */
  seoulDate(date = '') {
    return this.inLanguage(date, `${date}\u00a0(UTC+9)`);
  }

  /** A phone that doesn't tell its version counts as too old. */
  setIosVer = (version?: string) => void (this.ios_ver = major(version || '12.0'));
  setAndroidVer = (version?: string) => void (this.android_ver = major(version || '6.0'));

  /** Takes over the stored choice between the own country and all countries. */
  getLocalToggle(choice: number) {
    this.local_toggle.set(choice);
    this.local_toggle_flg = true;
  }
}

/** One field for each page record, and one for each choice list. */
export interface ParamProvider extends PageRecords, SelectionTables {}

const major = (version: string) => Number(version.split('.')[0]);
