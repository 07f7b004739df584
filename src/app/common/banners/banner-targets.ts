import { inject, Injectable } from '@angular/core';
import { recommended } from '@app/core/entry';
import { ParamProvider } from '@app/core/param/param';
import { type Banner, landings } from '@app/core/param/records/popups';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { openWebPage } from '@app/core/ui/web-page';
import { NavController } from '@ionic/angular/nav-controller';
import { Analytics } from '../analytics/analytics';
import { Openers } from '../openers/openers';

/** All that banners open, and what reports call it. */
const targets = {
  webPage: 'link',
  challengeTab: 'chall',
  storyTab: 'commu',
  profileTab: 'profi',
  shopTab: 'shop',
  shop: 'shop',
  challenge: 'post',
  entries: 'post',
  recommended: 'post',
  audition: 'audit',
  notices: 'notic',
  missions: 'missi',
  magazine: 'magazine',
  article: 'magazine',
  storeItem: 'cashshop',
  votes: 'vote',
} as const;
type Target = keyof typeof targets;
type Open = (url: string, from: string) => unknown;
/** What banners open by their type. */
type ByType = Record<number, Target>;

/** The tabs that have banners. */
type Tab = 'home' | 'chall' | 'shop';
/** Shown in full, those of the store count among the challenges'. */
export type ShownPlace = Exclude<Tab, 'shop'>;

const everywhere: ByType = { 21: 'shopTab', 23: 'missions', 25: 'magazine', 27: 'article' };
const tapped: Record<Tab, ByType> = {
  home: {
    ...everywhere, 12: 'webPage', 13: 'challengeTab', 14: 'storyTab', 15: 'profileTab', 16: 'challenge', 17: 'audition',
    18: 'notices', 30: 'votes',
  },
  chall: { ...everywhere, 12: 'challenge', 13: 'recommended' },
  shop: { ...everywhere, 12: 'challenge', 13: 'recommended', 21: 'shop', 28: 'storeItem' },
};

/** Other banners are shown in full when they are tapped; this is where their button leads. */
const behindEverywhere: ByType = { 22: 'shopTab', 24: 'missions' };
const behind: Record<ShownPlace, ByType> = {
  home: {
    ...behindEverywhere, 2: 'webPage', 3: 'challengeTab', 4: 'storyTab', 5: 'profileTab', 6: 'entries', 7: 'audition', 8: 'notices',
  },
  chall: { ...behindEverywhere, 2: 'entries', 3: 'recommended', 29: 'storeItem' },
};
/** The kinds of recommended entries that a banner can lead to. */
const kinds: readonly number[] = [recommended.mostLoved, recommended.newFaces];
const isShownInFull = (type: number, tab: Tab) => type < 10 || [20, 22, 24].includes(type) || (type === 29 && tab === 'shop');
const counted = { home: 'click_home_banner', chall: 'click_challenge_banner', shop: 'click_shop_banner' } as const;

/** Opens what banners lead to: `targets.tap('chall', banner)`. */
@Injectable({ providedIn: 'root' })
export class BannerTargets {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly navigation = inject(NavController);
  private readonly utilHelper = inject(UtilHelper);
  private readonly analytics = inject(Analytics);
  private readonly openers = inject(Openers);
  private readonly param = inject(ParamProvider);

  private readonly ways: Partial<Record<Target, Open>> = {
    webPage: openWebPage,
    challengeTab: () => this.goTab('chall'),
    storyTab: () => this.goTab('commu'),
    profileTab: () => this.goTab('profile'),
    shopTab: () => this.goTab('spshop'),
    shop: () => this.navigation.navigateForward('/spshop2'),
    challenge: (idx, from) => this.openers.open('challenge', Number(idx), { from }),
    entries: (idx) => this.openers.open('entries', Number(idx), { from: 'tab/home' }),
    recommended: (kind, from) => kinds.includes(Number(kind)) && this.openers.open('recommended', Number(kind), { from }),
    audition: (idx, from) => this.openers.open('audition', Number(idx), { from }),
    notices: () => this.goPage('util/notice'),
    missions: () => this.datahelperProvider.getMissionData().active === 1 && this.goPage('mission-list'),
    magazine: () => this.goPage('util/magazine'),
    article: (idx) => this.openers.open('article', Number(idx), { from: 'util/magazine' }),
    storeItem: (idx) => this.openStoreItem(Number(idx)),
  };

  /** What a tap opens counts once the tab bar has settled. `own`: what the tab opens in its own way. */
  tap(tab: Tab, banner: Banner, own: Partial<Record<Target, Open>> = {}) {
    const type = Number(banner.type) || 0;
    if (isShownInFull(type, tab)) {
      const place = tab === 'home' ? 'home' : 'chall';
      this.openers.openBanner(banner, place === 'home' ? landings.homeBanner : landings.challengeBanner);
      return this.analytics.count(counted[place], { type });
    }
    if (!this.param.tab_ui_didenter) return;
    const target: Target | undefined = tapped[tab][type];
    if (target) this.open(tab, target, banner.url, own[target]);
    this.analytics.count(counted[tab], { type });
  }

  /** Where the button of a banner leads that is shown in full; nothing when it is only looked at. */
  behind(place: ShownPlace, { type, url }: Banner): Target | undefined {
    return url && url.toLowerCase() !== 'x' ? behind[place][Number(type)] : undefined;
  }

  open(tab: Tab, target: Target, url = '', open = this.ways[target]) {
    void open?.(url, tab === 'home' ? 'tab/home' : 'tab/chall');
    this.analytics.count(`click_${tab}_banner_${targets[target]}`, { url });
  }

  private async openStoreItem(idx: number) {
    if (await this.openers.open('storeItem', idx, { from: 'tab/cashshop' })) this.analytics.count('click_cash_shop_info', { idx });
  }

  private goPage(route: string) {
    this.utilHelper.btnFeedback();
    return this.navigation.navigateForward(`/${route}`);
  }

  private goTab(tab: string) {
    return this.navigation.navigateForward(`/tab/${tab}`, { animated: false });
  }
}
