import { ChangeDetectionStrategy, Component, effect, inject, signal, untracked } from '@angular/core';
import { Page } from '@app/common/page/page';
import { Catalogues } from '@app/common/shop-items/catalogues';
import { StoreItems } from '@app/common/shop-items/shop-items';
import { onReturn } from '@app/common/ui/near-screen';
import { HttpSendProvider } from '@app/core/api/http-send';
import { inBackground } from '@app/core/api/turns';
import type { TextKey } from '@app/core/language/text-key';
import { orderState, type StoreOrder } from '@app/core/order';
import { openedFor } from '@app/core/param/records/shops';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { uiData } from '@app/core/session/page-memory';
import { type OrderFlag, orderSteps } from '@app/core/ui/popup-kinds';
import { ConfirmingNote } from '../checkout/confirming-note';
import { Payments } from '../checkout/payments';
import { store } from '../items/shops';
import { doCalAdd } from './calendar';
import { type Action, offered, type OrderView } from './order-card';
import type { OrderRow } from './order-list';
import { Orders } from './orders';
import { Parcels } from './parcels';
import { StoreOrderList } from './store-order-list';
import { isListed, isUnderWay, kindOf, storeFacts, storeLooks, storeState, type Touched } from './store-words';
import { BoughtItems } from './ways';

const { paid, ready, over, refunding, refundRefused, refunded } = orderState;

type Request = { text: TextKey; ask: OrderFlag; done: TextKey };

/** What a buyer may ask for, by the state of the order. */
const requests: Record<number, Request | undefined> = {
  [paid]: { text: 'Cash_Shop_Refund_Request', ask: orderSteps.cancelOrder, done: 'Cash_Shop_Refund_Request_Done' },
  [over]: { text: 'Cash_Shop_Refund_Request2', ask: orderSteps.wantMoneyBack, done: 'Cash_Shop_Refund_Request_Done2' },
  [refundRefused]: { text: 'Cash_Shop_Refund_Request3', ask: orderSteps.askAgain, done: 'Cash_Shop_Refund_Txt' },
};

/** What a user has bought in the store. */
@Component({
  selector: 'app-my-cash-buylist',
  imports: [ConfirmingNote, Orders],
  template: `
    <app-orders
      heading="My_Cash_Buy_List"
      [list]="orders"
      [isListed]="isListed"
      [describe]="describe"
      [captions]="['Cash_Shop_Using', 'Cash_Shop_Used', 'Cash_Shop_Canceled']"
      [scrolls]="scrolls()"
      (closed)="close()"
    >
      <app-confirming-note />
    </app-orders>
  `,
  styles: `
    app-confirming-note {
      margin: 0 var(--z-space-4) var(--z-space-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class MyCashBuylistPage extends Page<'cashshop/my-buylist'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly catalogues = inject(Catalogues);
  private readonly items = inject(StoreItems);
  private readonly bought = new BoughtItems(() => this.ui_didenter, store);
  private readonly parcels = new Parcels();
  private readonly myacctid = this.datahelperProvider.getMyAcctId();
  private readonly sp_reward = this.datahelperProvider.getUiData(uiData.reviewReward);
  protected readonly isListed = isListed;

  protected readonly orders = new StoreOrderList<StoreOrder>({
    load: async () => {
      const { lists: orders } = await this.httpSendProvider.send_cashshop_buy_history_for_user(this.myacctid);
      void this.learnKinds(orders);
      return orders;
    },
    counted: [[paid, ready], [over], [refunding, refundRefused, refunded]],
  });
  /** The kinds of the items, which the orders themselves don't tell. Until they are known, an order says a little less. */
  private readonly kinds = signal(new Map<number, number>());

  constructor() {
    super();
    this.param.cash_shop_new.set(0);
    void this.orders.more();
    const { confirmed } = inject(Payments);
    const before = confirmed();
    effect(() => {
      if (confirmed() !== before) untracked(() => void this.orders.restart());
    });
    onReturn(() => this.kinds().size || this.learnKinds(this.orders.rows().map(({ order }) => order())));
  }

  protected readonly describe = (row: OrderRow<StoreOrder>): OrderView => {
    const order = row.order();
    const { orderstate, shopid, refundcmt } = order;
    const shoptype = this.kinds().get(Number(shopid)) ?? kindOf(order);
    const view = this.bought.view(order);
    const touched = { doShipNum: () => this.parcels.doShipNum(order.shipnum), doCalAdd: () => doCalAdd(view.name, order) };
    return {
      ...view,
      state: storeState(orderstate, shoptype),
      facts: storeFacts(order, shoptype, touched),
      message: refundcmt,
      actions: this.actions(row, touched),
    };
  };

  private actions(row: OrderRow<StoreOrder>, touched: Touched): Action[] {
    const order = row.order();
    const { shopid, orderstate } = order;
    const request = requests[orderstate];
    return [
      ...storeLooks(order, touched),
      ...offered(
        isUnderWay(order) && { ...this.bought.review(shopid), wide: true, reward: this.sp_reward },
        { text: 'Shop_Q', does: () => this.bought.open(shopid, openedFor.asking), leads: true },
        this.bought.talk(shopid),
        request && { text: request.text, does: () => this.request(row, request), look: 'danger', wide: true },
      ),
    ];
  }

  private async request(row: OrderRow<StoreOrder>, { ask, done }: Request) {
    const { shopid, buyidx, pgidx, priceopt } = row.order();
    const isTaken = await this.orders.ask(row, { yesno_flag: ask }, (refundcmt) => ({
      send: () => this.httpSendProvider.send_cashshop_cancel_request(this.myacctid, shopid, priceopt[0], buyidx, pgidx, refundcmt),
      done,
      change: { orderstate: refunding, refundcmt },
    }));
    if (isTaken) this.items.change(shopid, { orderstate: refunding });
  }

  private learnKinds(orders: readonly StoreOrder[]) {
    const read = async () => new Map((await this.catalogues.storeItems()).map((item) => [item().idx, Number(item().shoptype)]));
    return inBackground(async () => {
      let kinds = await read();
      if (!orders.every(({ shopid }) => kinds.has(Number(shopid)))) {
        await this.catalogues.loadStore();
        kinds = await read();
      }
      this.kinds.set(kinds);
    });
  }
}
