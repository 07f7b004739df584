import { NgTemplateOutlet } from '@angular/common';
import { type AfterViewInit, ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Analytics } from '@app/common/analytics/analytics';
import { Gate } from '@app/common/gates/gate';
import { ListSection } from '@app/common/lists/list-section';
import { LoadChain } from '@app/common/lists/load-chain';
import { Openers } from '@app/common/openers/openers';
import { Page } from '@app/common/page/page';
import { Catalogues } from '@app/common/shop-items/catalogues';
import { PageBar } from '@app/common/ui/page-bar';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { origins } from '@app/core/param/origins';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { ShopItem } from '@app/core/shop-item';
import { AppAssets } from '@app/core/static/app-assets';
import { sortable } from '@app/core/ui/popup-kinds';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { ItemList } from '../items/item-list';
import { Sorting } from '../items/sorting';
import { ProductLog } from './product-log';

/** What hosts offer for star pieces: a tab, or a page above the store. */
@Component({
  selector: 'app-sp-shop',
  imports: [IonContent, IonHeader, ItemList, ListSection, NgTemplateOutlet, PageBar, TranslatePipe],
  templateUrl: './points-list.html',
  styleUrls: ['../../common/ui/tab-head.scss', './points-list.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PointsListPage extends Page implements AfterViewInit {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly catalogues = inject(Catalogues);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);
  private readonly log = inject(ProductLog);
  private readonly gate = inject(Gate);
  protected readonly openers = inject(Openers);
  protected readonly ass = AppAssets;

  protected readonly isTab = inject(Router).url.startsWith('/tab/');
  /** They buy nothing here. */
  protected readonly isCompany = this.datahelperProvider.isCompany;
  protected readonly sorting = new Sorting(sortable.pointsShop, this.datahelperProvider.getSpShopList);
  protected readonly chain = new LoadChain({ items: () => this.catalogues.loadShop() });

  ngAfterViewInit() {
    void this.chain.start();
    const { acct_type, getCountryCode, getMyAcctId } = this.datahelperProvider;
    this.analytics.enter('shop');
    this.fcm.abrLog('shop_tab_enter', acct_type(), getCountryCode() || 'null', getMyAcctId());
  }

  protected async goShopHome({ idx }: ShopItem) {
    if (!this.param.tab_ui_didenter || !(await this.openers.open('shopItem', idx, { from: 'tab/shop' }))) return;
    this.analytics.count('click_shop_info', { idx });
    this.log.note('shop_info_view', idx);
  }

  protected goMyBuylist() {
    if (!this.param.tab_ui_didenter || !this.gate.user(origins.elsewhere, 'need_login_shop_page_history')) return;
    this.utilHelper.btnFeedback();
    this.analytics.count('click_shop_history');
    void this.param.openPage('my-buylist', { prev_page: 'tab/shop' });
  }
}
