import { inject, Injectable } from '@angular/core';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { ShopItems, StoreItems } from './shop-items';

/** All items of the store and of the points shop. Each comes as a whole, and is kept once somebody has loaded it. */
@Injectable({ providedIn: 'root' })
export class Catalogues {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly store = inject(StoreItems);
  private readonly shop = inject(ShopItems);

  async storeItems() {
    if (!this.datahelperProvider.getCashShopList().length) await this.loadStore();
    return this.datahelperProvider.getCashShopList();
  }

  async shopItems() {
    if (!this.datahelperProvider.getSpShopList().length) await this.loadShop();
    return this.datahelperProvider.getSpShopList();
  }

  async loadStore() {
    const { lists } = await this.httpSendProvider.send_cashshop_list(this.datahelperProvider.getMyAcctId());
    this.datahelperProvider.setCashShopList(lists.map((row) => this.store.take(row)));
  }

  async loadShop() {
    const { lists } = await this.httpSendProvider.send_shop_list(this.datahelperProvider.getMyAcctId());
    this.datahelperProvider.setSpShopList(lists.map((row) => this.shop.take(row)));
  }
}
