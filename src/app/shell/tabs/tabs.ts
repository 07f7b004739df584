import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { quiet } from '@app/core/api/turns';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { AppAssets } from '@app/core/static/app-assets';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { TabStack } from './tab-stack';

/** When a tab page that shows again is told, so that its own drawing comes first. */
const settled = 240;

type Tab = 'home' | 'commu' | 'chall' | 'spshop' | 'cashshop' | 'profile';
type Look = { label: TextKey; icon: string; clicked: string };

const { home, home_clicked, community, community_clicked, challenge, challenge_clicked } = AppAssets;
const { shop, shop_clicked, cash_shop, cash_shop_clicked, profile, profile_clicked } = AppAssets;

const looks: Record<Tab, Look> = {
  home: { label: 'Home_Tab', icon: home, clicked: home_clicked },
  commu: { label: 'Commu_Tab', icon: community, clicked: community_clicked },
  chall: { label: 'Chall_Tab', icon: challenge, clicked: challenge_clicked },
  spshop: { label: 'Shop_Tab', icon: shop, clicked: shop_clicked },
  cashshop: { label: 'Cash_Shop_Tab', icon: cash_shop, clicked: cash_shop_clicked },
  profile: { label: 'Profile_Tab', icon: profile, clicked: profile_clicked },
};

const pictureAt = (address: string) => Object.assign(new Image(), { src: address });

/** The tab bar with its pages. It tells a page that it shows again, and that its own tab was tapped once more. */
@Component({
  selector: 'app-tabs',
  imports: [IonTabBar, IonTabButton, TabStack, TranslatePipe],
  templateUrl: './tabs.html',
  styleUrl: './tabs.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class TabsPage {
  protected readonly looks = looks;
  protected readonly url = signal<Tab>('home');
  protected readonly tabs = computed((): Tab[] => [
    'home', 'commu', 'chall', this.param.cash_shop_ui() ? 'cashshop' : 'spshop', 'profile',
  ]);

  private readonly param = inject(ParamProvider);
  private readonly util = inject(UtilHelperLite);
  private readonly router = inject(Router);

  /** Both signs of each tab: one may be chosen for the first time without a network. */
  protected signs: HTMLImageElement[] = [];

  private readonly refresh: Partial<Record<Tab, () => void>> = {
    home: this.param.callHomeTab,
    commu: this.param.callCommuTab,
    chall: this.param.callChallTab,
    profile: this.param.callProfileTab,
  };
  private readonly toTop: Partial<Record<Tab, () => void>> = {
    home: this.param.clickHomeTab,
    commu: this.param.clickCommuTab,
    chall: this.param.clickChallTab,
    profile: this.param.clickProfileTab,
  };

  constructor() {
    void quiet().then(() => (this.signs = Object.values(looks).flatMap(({ icon, clicked }) => [icon, clicked]).map(pictureAt)));
  }

  ionViewWillEnter() {
    this.param.tab_ui_didenter = this.param.mode() !== 'ios';
  }

  ionViewDidEnter() {
    this.settle(this.url());
  }

  protected changeTo(tab: string) {
    this.url.set(tab as Tab);
    this.settle(tab as Tab);
  }

  protected tap(tab: Tab) {
    this.util.btnFeedback(tick);
    if (this.router.url !== `/tab/${tab}`) return;
    const another = this.router.currentNavigation();
    // Whoever taps their own tab while another one is still on its way stays.
    if (another) another.abort();
    else this.toTop[tab]?.();
  }

  private settle(tab: Tab) {
    setTimeout(() => {
      this.param.tab_ui_didenter = true;
      this.refresh[tab]?.();
    }, settled);
  }
}
