import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '@app/common/page/page';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import { applicationState, type Sale } from '@app/core/order';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { questions, type YesNoFlag } from '@app/core/ui/popup-kinds';
import type { Action, OrderView } from './order-card';
import { OrderList, type OrderRow } from './order-list';
import { Orders } from './orders';
import { pointsState, priceLine } from './points-words';
import { Buyers } from './ways';

const { applied, confirmed, used, cancelling, cancelled } = applicationState;

type Step = { text: TextKey; ask: YesNoFlag; to: number; done: TextKey };

/** What the host does next, by the state of an application. */
const steps: Record<number, Step | undefined> = {
  [applied]: { text: 'Buy_Request_Confirm', ask: questions.confirmApplication, to: confirmed, done: 'Order_State_3_Done' },
  [confirmed]: { text: 'Order_Done_Confirm', ask: questions.completeApplication, to: used, done: 'Order_State_4_Done' },
  [cancelling]: { text: 'Buy_Cancel_Request_Confirm', ask: questions.acceptCancelling, to: cancelled, done: 'Order_State_6_Done' },
};

/** Who has applied for a service of this host, and how far that is. */
@Component({
  selector: 'app-shop-buylist',
  imports: [Orders],
  template: `
    <app-orders
      heading="Buyer_List"
      empty="Buy_List_Null"
      searched
      [list]="sales"
      [describe]="describe"
      [scrolls]="scrolls()"
      (closed)="close()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ShopBuylistPage extends Page<'shop/buylist'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly buyers = new Buyers(() => this.ui_didenter);
  private readonly myacctid = this.datahelperProvider.getMyAcctId();

  protected readonly sales = new OrderList<Sale>({
    load: async () => (await this.httpSendProvider.send_shop_sell_list_for_host(this.myacctid, this.record.shopdata().idx)).lists,
  });

  constructor() {
    super();
    void this.sales.more();
  }

  protected readonly describe = (row: OrderRow<Sale>): OrderView => {
    const sale = row.order();
    const [, option, price] = sale.priceopt;
    return {
      ...this.buyers.view(sale),
      whole: true,
      state: pointsState(sale.orderstate),
      facts: [{ name: 'Opt_Nm', value: option }, priceLine(price)],
      actions: pointsState(sale.orderstate) ? this.actions(row) : [],
    };
  };

  private actions(row: OrderRow<Sale>): Action[] {
    const step = steps[row.order().orderstate];
    const talk = this.buyers.talk(row.order());
    return step ? [{ text: step.text, does: () => this.take(row, step), look: 'main' }, talk] : [talk];
  }

  private async take(row: OrderRow<Sale>, { ask, to, done }: Step) {
    if (!(await this.utilHelper.agrees(ask))) return;
    const { buyidx } = row.order();
    const send = () =>
      to === cancelled
        ? this.httpSendProvider.send_shop_order_cancel_for_host(this.myacctid, buyidx)
        : this.httpSendProvider.send_shop_order_confirm_for_host(this.myacctid, buyidx, to);
    await this.sales.advance(row, { send, done, change: { orderstate: to } });
  }
}
