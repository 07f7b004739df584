import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '@app/common/page/page';
import { HttpSendProvider } from '@app/core/api/http-send';
import { orderState, type StoreSale } from '@app/core/order';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { delivered, reserved } from '@app/core/shop-item';
import { doCalAdd } from './calendar';
import type { Action, OrderView } from './order-card';
import type { OrderRow } from './order-list';
import { Orders } from './orders';
import { Parcels } from './parcels';
import { StoreOrderList } from './store-order-list';
import { type HostStep, stepsOf } from './store-steps';
import { isListed, storeFacts, storeLooks, storeState, type Touched } from './store-words';
import { Buyers } from './ways';

const { booked, refunding, refundRefused, refunded } = orderState;

/** Who has bought an item of this host in the store, and what there is to do. */
@Component({
  selector: 'app-cash-shop-buylist',
  imports: [Orders],
  template: `
    <app-orders
      empty="Buy_List_Null"
      searched
      [heading]="shoptype === reserved ? 'Cash_Shop_Reserve_List2' : 'Cash_Shop_Buy_List2'"
      [list]="sales"
      [isListed]="isListed"
      [describe]="describe"
      [scrolls]="scrolls()"
      (closed)="close()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CashShopBuylistPage extends Page<'cashshop/buylist'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly buyers = new Buyers(() => this.ui_didenter);
  private readonly parcels = new Parcels();
  private readonly myacctid = this.datahelperProvider.getMyAcctId();
  protected readonly shoptype = Number(this.record.shopdata().shoptype);
  protected readonly reserved = reserved;
  protected readonly isListed = isListed;

  protected readonly sales = new StoreOrderList<StoreSale>({
    load: async () => (await this.httpSendProvider.send_cashshop_sell_list_for_host(this.myacctid, this.record.shopdata().idx)).lists,
  });

  constructor() {
    super();
    void this.sales.more();
  }

  protected readonly describe = (row: OrderRow<StoreSale>): OrderView => {
    const { pgcost: _, ...sale } = row.order();
    const event = this.param.inLanguage(`예약자: ${sale.nicknm}`, `Reserved: ${sale.nicknm}`);
    const touched = { doShipNum: () => this.parcels.doShipNum(sale.shipnum), doCalAdd: () => doCalAdd(event, sale) };
    return {
      ...this.buyers.view(sale),
      state: storeState(sale.orderstate, this.shoptype),
      facts: storeFacts(sale, this.shoptype, touched),
      message: sale.refundcmt,
      actions: this.actions(row, touched),
    };
  };

  private actions(row: OrderRow<StoreSale>, touched: Touched): Action[] {
    const order = row.order();
    const look = (to: number) => (to === refundRefused ? 'danger' : 'main');
    const steps = stepsOf(order, this.shoptype).map((step): Action => ({ text: step.text, does: () => this.take(row, step), look: look(step.to) }));
    const talk = this.buyers.talk(order);
    return [...storeLooks(order, touched), ...(order.orderstate === refunding ? [{ ...talk, wide: true } as const, ...steps] : [...steps, talk])];
  }

  private take(row: OrderRow<StoreSale>, { ask, to }: HostStep) {
    const { shoptype, myacctid } = this;
    const { buyidx, pgidx } = row.order();
    const done = storeState(to, shoptype)!.done!;
    const decide = (refundcmt: string) => ({
      send: () => this.httpSendProvider.send_cashshop_order_cancel_for_host(myacctid, buyidx, pgidx, to, refundcmt),
      done,
      change: { orderstate: to, refundcmt },
    });
    const goOn = (msg: string) => {
      // A reservation that is only accepted keeps the date that its buyer has asked for.
      const answer = to === booked || !msg ? {} : shoptype === delivered ? { shipnum: msg } : { reserved: msg };
      const { shipnum = '', reserved = '' } = answer;
      const send = () => this.httpSendProvider.send_cashshop_order_confirm_for_host(myacctid, buyidx, to, shipnum, reserved);
      return { send, done, change: { orderstate: to, ...answer } };
    };
    return this.sales.ask(row, { yesno_flag: ask, shoptype }, [refundRefused, refunded].includes(to) ? decide : goOn);
  }
}
