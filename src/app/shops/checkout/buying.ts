import { effect, inject, signal, untracked } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Finder } from '@app/common/openers/finder';
import { SessionStart } from '@app/common/session/session-start';
import { CallFailure, claim } from '@app/core/api/calls';
import { isDone } from '@app/core/api/command';
import type { OrderReply } from '@app/core/api/replies';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import { orderState } from '@app/core/order';
import { ParamProvider } from '@app/core/param/param';
import type { Payment } from '@app/core/param/records/shops';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { wait } from '@app/device/wait';
import { AppEnvironment } from '@env';
import { NavController } from '@ionic/angular/nav-controller';
import { refusals } from '../orders/refusals';
import { PAYMENT_GATEWAY } from './gateway/gateway';
import { paymentRequest, titleOptions } from './gateway/request';
import type { OrderForm } from './order-form';
import { Payments, type Purchase } from './payments';

type Buyer = ReturnType<OrderForm['buyer']>;

/** What the buyer reads when a try ends without an order, and what is counted. */
type Failure = { text?: TextKey; event?: 'try_payment_cancel' | 'try_payment_error' };
const notOrdered: Failure = { text: 'Cash_Payment_Fail' };
const priceChanged: Failure = { text: 'Price_Changed' };
const notOpened: Failure = { text: 'Cash_Payment_Fail', event: 'try_payment_error' };
/** The page says for itself that a payment is being confirmed. */
const notConfirmed: Failure = { event: 'try_payment_error' };
const returned: Failure = { text: 'Payment_Returned', event: 'try_payment_error' };
const left: Failure = { event: 'try_payment_cancel' };
/** The buyer knows already, or has gone on. */
const stopped: Failure = {};

/** How long a failure stands before the buyer may try again. */
const pause = 500;

/** The road from a buyer's tap to the receipt: an order, the payment for it, and the word that it is paid. */
export class Buying {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly navigation = inject(NavController);
  private readonly param = inject(ParamProvider);
  private readonly analytics = inject(Analytics);
  private readonly payments = inject(Payments);
  private readonly finder = inject(Finder);
  private readonly session = inject(SessionStart);
  private readonly gateway = inject(PAYMENT_GATEWAY);

  /** From the tap until the buyer may try again. */
  readonly busy = signal(false);
  private last?: { purchase: Purchase; buyer: Buyer };

  /** `isHere` says whether the buyer is still on this page. */
  constructor(private readonly record: Payment, private readonly form: OrderForm, private readonly isHere: () => boolean) {
    const { length } = this.payments.confirmed();
    const isSame = ({ shopid, priceoptidx }: Purchase) => shopid === record.shopdata().idx && priceoptidx === record.optpriceidx;
    // An earlier payment for what is bought here is an order by now: nothing is paid again.
    effect(() => {
      const same = this.payments.confirmed().slice(length).find(isSame);
      if (same && !this.busy()) untracked(() => this.welcome(same));
    });
  }

  async tryPayment() {
    if (this.busy()) return;
    this.busy.set(true);
    const failure = await this.buy();
    if (!failure) return;
    if (failure.event) this.count(failure.event);
    await wait(pause);
    if (failure.text) this.utilHelper.presentToastLong(failure.text, 'middle');
    await this.utilHelper.loadingEnd();
    this.busy.set(false);
  }

  /** Answers what has gone wrong, if anything has. */
  private async buy(): Promise<Failure | undefined> {
    const buyer = this.form.buyer();
    const [spamt, pgcost] = [this.form.spamt(), this.form.pgcost()];
    const settling = this.payments.settleAll().catch(() => undefined);
    await this.utilHelper.loadingProgress2();
    const earlier = await settling;
    if (!earlier) return notConfirmed;
    // They have just read how it has ended, and decide anew.
    if (earlier.length) return stopped;

    const order = await this.order(buyer, spamt);
    if (!order) return notOrdered;
    if (!isDone(order) || (order.pgcost ?? pgcost) !== pgcost) return this.refusal(order, pgcost);
    if (!this.isHere()) return stopped;

    const pgidx = `T-${this.httpSendProvider.randomUpperString(3)}${Date.now()}`;
    const { shopdata, optpriceidx } = this.record;
    // A back end that goes on with the order of the last try doesn't name it again.
    const buyidx = Number(order.buyidx ?? this.last?.purchase.buyidx ?? 0);
    const purchase = { shopid: shopdata().idx, priceoptidx: optpriceidx, buyidx, pgidx, pgcost, spamt };
    this.last = { purchase, buyer };
    try {
      const paid = await this.payments.pay(purchase, () => this.atGateway(buyer, purchase));
      if (paid.ending === 'unpaid') return left;
      return paid.ending === 'returned' ? returned : this.welcome(paid);
    } catch (failure) {
      return failure instanceof CallFailure ? notConfirmed : notOpened;
    }
  }

  private async order({ realnm, address, zipcode, phone, reserved }: Buyer, spamt: number) {
    const { idx, shoptype } = this.record.shopdata();
    // What was asked for in between, and failed, was nothing that the buyer did.
    this.httpSendProvider.askAgain();
    const asked = this.httpSendProvider.send_cashshop_pay_request(
      this.datahelperProvider.getMyAcctId(), idx, this.record.optpriceidx, realnm, address, zipcode, phone, reserved, Number(shoptype), spamt,
    );
    this.count('try_payment');
    return asked.catch(claim);
  }

  /** Why there is no order. The page learns what the item costs by now, and how many star pieces are left. */
  private async refusal({ result = 0, pgcost }: OrderReply, agreed: number): Promise<Failure> {
    const learning = [this.finder.storeItem(this.record.shopdata().idx), this.session.begin()];
    await Promise.all(learning.map((one: Promise<unknown>) => one.catch((failure) => claim(failure, 'nobody'))));
    if (refusals[result]) return { text: refusals[result] };
    return [pgcost ?? agreed, this.form.pgcost()].every((cost) => cost === agreed) ? notOrdered : priceChanged;
  }

  private async atGateway(buyer: Buyer, { pgidx, pgcost }: Purchase) {
    const language = this.param.locale_ui();
    const data = paymentRequest(this.record.shopdata(), language, this.form.method()!, buyer, pgidx, pgcost);
    const gateway = await this.gateway();
    return gateway.payment({ userCode: AppEnvironment.payment.merchant, titleOptions: titleOptions(language), data });
  }

  /** The receipt stands over the page from which the buyer came. */
  private async welcome({ buyidx, pgidx, pgcost, spamt }: Purchase): Promise<undefined> {
    const { title, title_en, shoptype } = this.record.shopdata();
    const { purchase, buyer } = this.last ?? {};
    this.busy.set(true);
    this.record.shopdata.update((item) => ({ ...item, orderstate: orderState.paid }));
    this.param.cash_shop_new.set(1);
    this.count('try_payment_success', pgidx);
    await this.utilHelper.loadingEnd();
    if (this.isHere()) await this.navigation.pop();
    // Of an order that was begun in an earlier visit the buyer has been told already.
    if (purchase?.buyidx !== buyidx) return;
    const payment_data = { ...buyer, title: this.param.locale_ui() === 'ko' ? title : title_en, pgidx, pgcost, spamt };
    void this.utilHelper.openPopup('receipt', { payment_flag: Number(shoptype), payment_data });
  }

  private count(event: 'try_payment' | `try_payment_${'success' | 'cancel' | 'error'}`, pgidx = this.last?.purchase.pgidx) {
    this.analytics.count(event, { shopidx: this.record.shopdata().idx, ...(event !== 'try_payment' && { pgidx }) });
  }
}
