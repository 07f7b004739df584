import { type AfterViewInit, ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { BannerStage } from '@app/common/banners/banner-stage';
import { BannerTargets } from '@app/common/banners/banner-targets';
import { Gate } from '@app/common/gates/gate';
import { LoadChain } from '@app/common/lists/load-chain';
import { Openers } from '@app/common/openers/openers';
import { Page } from '@app/common/page/page';
import { preparedBanner } from '@app/common/records/banners';
import { SessionStart } from '@app/common/session/session-start';
import { Catalogues } from '@app/common/shop-items/catalogues';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { origins } from '@app/core/param/origins';
import type { Banner } from '@app/core/param/records/popups';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { ShopItem } from '@app/core/shop-item';
import { AppAssets } from '@app/core/static/app-assets';
import { sortable } from '@app/core/ui/popup-kinds';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { ItemList } from '../items/item-list';
import { Sorting } from '../items/sorting';

/** The category that stands for all. */
const everything = 0;

/** What hosts sell for money, by categories, below the store's banners. */
@Component({
  selector: 'app-cash-shop',
  imports: [BannerStage, IonContent, IonHeader, ItemList, TranslatePipe],
  templateUrl: './store-tab.html',
  styleUrls: ['../../common/ui/tab-head.scss', './store-tab.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class StoreTabPage extends Page implements AfterViewInit {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly catalogues = inject(Catalogues);
  private readonly analytics = inject(Analytics);
  private readonly openers = inject(Openers);
  private readonly session = inject(SessionStart);
  private readonly gate = inject(Gate);
  protected readonly targets = inject(BannerTargets);
  protected readonly ass = AppAssets;

  /** They buy nothing here. */
  protected readonly isCompany = this.datahelperProvider.isCompany;
  /** Nothing until they have come. */
  protected readonly banners = signal<readonly Banner[] | undefined>(undefined);
  protected readonly category = signal<number>(everything);
  protected readonly sorting = new Sorting(sortable.store, this.datahelperProvider.getCashShopList);
  protected readonly items = this.sorting.items;
  protected readonly shown = computed(() => {
    const category = this.category();
    return category === everything ? this.items() : this.items().filter((item) => Number(item().category) === category);
  });
  protected readonly chain = new LoadChain({
    // The store is there without them too.
    banners: () => this.loadBanners().catch(() => this.banners.set([])),
    items: () => this.catalogues.loadStore(),
  });

  ngAfterViewInit() {
    void this.chain.start();
    this.analytics.enter('cash_shop');
  }

  private async loadBanners() {
    const country = await this.session.country();
    const { lists } = await this.httpSendProvider.send_cashshop_banner_list(this.datahelperProvider.getMyAcctId(), country);
    this.banners.set(lists.map(preparedBanner));
  }

  protected async goCashShopHome({ idx }: ShopItem) {
    if (!this.param.tab_ui_didenter) return;
    if (await this.openers.open('storeItem', idx, { from: 'tab/cashshop' })) this.analytics.count('click_cash_shop_info', { idx });
  }

  protected goMyBuylist() {
    if (!this.param.tab_ui_didenter || !this.gate.user(origins.elsewhere, 'need_login_shop_page_history')) return;
    this.utilHelper.btnFeedback();
    this.analytics.count('click_shop_history');
    void this.param.openPage('cashshop/my-buylist', { prev_page: 'tab/shop' });
  }
}
