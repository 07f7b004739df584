import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Page } from '@app/common/page/page';
import { ShopItems } from '@app/common/shop-items/shop-items';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { OneOf } from '@app/core/one-of';
import { applicationState, type Order } from '@app/core/order';
import { openedFor } from '@app/core/param/records/shops';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { questions } from '@app/core/ui/popup-kinds';
import { pointsShop } from '../items/shops';
import { ItemApplications } from '../points/item-applications';
import type { Action, OrderView } from './order-card';
import { OrderList, type OrderRow } from './order-list';
import { Orders } from './orders';
import { pointsState, priceLine } from './points-words';
import { BoughtItems } from './ways';

const { applied, confirmed, used, cancelling, cancelled } = applicationState;

/** What a user has applied for with star pieces. */
@Component({
  selector: 'app-my-buylist',
  imports: [Orders],
  template: `
    <app-orders
      heading="My_Buy_List"
      [list]="orders"
      [describe]="describe"
      [captions]="['Shop_Using', 'Shop_Used', 'Shop_Canceled']"
      [scrolls]="scrolls()"
      (closed)="close()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class MyBuylistPage extends Page<'my-buylist'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly items = inject(ShopItems);
  private readonly bought = new BoughtItems(() => this.ui_didenter, pointsShop);
  private readonly myacctid = this.datahelperProvider.getMyAcctId();

  protected readonly orders = new OrderList<Order>({
    load: async () => (await this.httpSendProvider.send_shop_buy_history_for_user(this.myacctid)).lists,
    counted: [[applied, confirmed], [used], [cancelling, cancelled]],
  });

  constructor() {
    super();
    void this.orders.more();
    inject(ItemApplications).applied.pipe(takeUntilDestroyed()).subscribe(() => void this.orders.restart());
  }

  protected readonly describe = (row: OrderRow<Order>): OrderView => {
    const order = row.order();
    const { orderstate, shopid, priceopt: [, option, price] } = order;
    return {
      ...this.bought.view(order),
      open: () => this.goShopHome(shopid),
      whole: true,
      state: pointsState(orderstate),
      facts: [{ name: 'Shop_Option', value: option }, priceLine(price)],
      actions: this.actions(row),
    };
  };

  private actions(row: OrderRow<Order>): Action[] {
    const { orderstate, shopid } = row.order();
    if (orderstate === used) return [this.bought.review(shopid)];
    const contact: Action[] = [
      { text: 'Shop_Q', does: () => this.goShopHome(shopid, openedFor.asking), leads: true },
      this.bought.talk(shopid),
    ];
    if (orderstate === cancelling) return contact;
    return [applied, confirmed].includes(orderstate)
      ? [...contact, { text: 'Shop_Buy_Cancel', does: () => this.doOrderRequest(row), look: 'danger', wide: true }]
      : [];
  }

  /** Whoever has come from the page of this very item goes back to it. */
  private goShopHome(shopid: number, flg: OneOf<typeof openedFor> = openedFor.reading) {
    if (this.record.data?.().idx !== Number(shopid)) void this.bought.open(shopid, flg);
    else if (this.ui_didenter) void this.close();
  }

  private async doOrderRequest(row: OrderRow<Order>) {
    if (!(await this.utilHelper.agrees(questions.cancelApplying))) return;
    const { shopid, buyidx, priceopt } = row.order();
    const isTaken = await this.orders.advance(row, {
      send: () => this.httpSendProvider.send_shop_cancel_request(this.myacctid, shopid, priceopt[0], buyidx),
      done: 'Shop_Buy_Cancel_Request',
      change: { orderstate: cancelling },
    });
    if (isTaken) this.items.change(shopid, { orderstate: cancelling });
  }
}
