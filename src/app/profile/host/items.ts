import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FeedEnd } from '@app/common/lists/feed-end';
import { NearRows } from '@app/common/lists/near-rows';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Openers } from '@app/common/openers/openers';
import { preparedShopItem } from '@app/common/records/shop-items';
import { EmptyNote } from '@app/common/ui/empty-note';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ListRecords } from '@app/core/api/list-records';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { ItemCard, type ItemOnCard } from './item-card';

/** What this host offers in the store and in the points shop. */
@Component({
  selector: 'app-host-items',
  imports: [EmptyNote, FeedEnd, ItemCard, NearRows, TranslatePipe],
  template: `
    @for (shop of shops; track shop.kind) {
      @if (shop.items.rows().length) {
        <h2>{{ shop.heading | translate }}</h2>
        <div>
          <app-item-card *appNear="let item of shop.items.rows(); key: 'idx'" [item]="item" (open)="show(shop.kind, item.idx)" />
        </div>
      } @else if (shop.items.state() !== 'ended') {
        <app-feed-end [feed]="shop.items" />
      }
    }
    @if (empty()) {
      <app-empty-note [text]="'Shop_List_Null' | translate" />
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--z-space-5);
    }

    h2 {
      margin: 0 0 var(--z-space-3);
      font-size: var(--z-type-xl);
    }

    div {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--z-space-5) var(--z-space-3);
      margin-bottom: var(--z-space-8);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HostItems {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly param = inject(ParamProvider);
  private readonly openers = inject(Openers);

  protected readonly shops = [
    { kind: 'storeItem', heading: 'Cash_Shop_Tab', items: this.own(() => this.storeItems()) },
    { kind: 'shopItem', heading: 'Shop_Tab', items: this.own(() => this.shopItems()) },
  ] as const;
  protected readonly empty = computed(() => this.shops.every(({ items }) => items.empty()));

  protected show(kind: 'shopItem' | 'storeItem', idx: number) {
    if (this.param.tab_ui_didenter) void this.openers.open(kind, idx, { from: 'tab/profile' });
  }

  private own(all: () => Promise<readonly ItemOnCard[]>) {
    return new OffsetFeed({
      load: async () => (await all()).filter(({ hostid }) => this.datahelperProvider.isMe(hostid)),
      key: ({ idx }) => idx,
      pageSize: Infinity,
    });
  }

  // The tabs of both shops know all items already once they have been open.

  private async storeItems() {
    const { getCashShopList, setCashShopList, getMyAcctId } = this.datahelperProvider;
    if (!getCashShopList().length) {
      const { lists } = await this.httpSendProvider.send_cashshop_list(getMyAcctId());
      setCashShopList(ListRecords.CashShopRow.fromJson(lists).lists.map(preparedShopItem));
    }
    return getCashShopList();
  }

  private async shopItems() {
    const { getSpShopList, setSpShopList, getMyAcctId } = this.datahelperProvider;
    if (!getSpShopList().length) {
      const { lists } = await this.httpSendProvider.send_shop_list(getMyAcctId());
      setSpShopList(ListRecords.ShopRow.fromJson(lists).lists.map(preparedShopItem));
    }
    return getSpShopList();
  }
}
