import { inject, Injectable, signal } from '@angular/core';
import { CallFailure } from '@app/core/api/calls';
import { Deed, Deeds } from '@app/core/api/deed';
import { HttpSendProvider } from '@app/core/api/http-send';
import { orderState } from '@app/core/order';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { onResume } from '@app/device/lifecycle';
import type { PaymentResult } from './gateway/gateway';

/** What is being paid. It is kept on the phone until it is settled, so it tells nothing of the buyer. */
export type Purchase = {
  shopid: number;
  priceoptidx: number;
  /** The order's numbers at the back end and at the gateway. */
  buyidx: number;
  pgidx: string;
  pgcost: number;
  spamt: number;
  /** The payment's number, once the gateway has taken the money. */
  pginfo?: string;
};

/** What was paid in the end; or the back end knows of no payment, or has given it back; or the buyer has left the gateway. */
type Ending = Purchase | 'refused' | 'left';

/** The gateway has taken the money, and nobody has heard yet that the order is paid. */
export class Unconfirmed extends CallFailure {
  constructor() {
    super('unreadable');
  }
}

const done = 200;
/** The only answer by which a buyer may pay anew. */
const unpaid = 402;

const name = 'payment';

/**
 * Payments of the store. Whoever has paid has an order, whatever the network does: what is open is settled when the network
 * or the buyer comes back, after a restart of the app, and before anything else is paid.
 */
@Injectable({ providedIn: 'root' })
export class Payments {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly deeds = inject(Deeds);

  /** What was left open and is an order now. */
  readonly confirmed = signal<Purchase | undefined>(undefined);
  private atGateway?: () => Promise<PaymentResult>;
  private settling?: Promise<Ending | undefined>;

  private readonly paying = new Deed<Purchase, Ending, undefined, Purchase>(name, {
    // Numbers by which the gateway and the back end know it, and nobody knows the buyer.
    keep: (purchase) => purchase,
    send: async (purchase, learn) => {
      const { merchant_uid, imp_success, imp_uid, error_msg, error_code } = await this.atGateway!();
      const named = { ...purchase, pgidx: String(merchant_uid ?? purchase.pgidx) };
      if (String(imp_success) !== 'true') return (await this.report(named, String(error_msg ?? error_code ?? ''))) ? named : 'left';
      const taken = { ...named, pginfo: String(imp_uid ?? '') };
      await learn(taken);
      return (await this.confirm(taken)) ? taken : 'refused';
    },
    // Nobody has heard from the gateway: the back end asks there, and then nothing more can be paid.
    find: async (purchase) => ((await this.confirm(purchase)) || (await this.report(purchase, '')) ? purchase : undefined),
    settled: (purchase, ending) => {
      if (!ending) return;
      this.confirmed.set(purchase);
      this.param.cash_shop_new.set(1);
      this.utilHelper.presentToastLong('Payment_Confirmed', 'middle');
    },
  });

  constructor() {
    const tryAgain = () => this.deeds.isOpen(name) && this.settle().catch(() => undefined);
    addEventListener('online', tryAgain);
    onResume(tryAgain);
  }

  /** Lets the buyer pay at the gateway, and brings the back end word of it. Fails with what has kept the gateway from opening. */
  async pay(purchase: Purchase, atGateway: () => Promise<PaymentResult>) {
    this.atGateway = atGateway;
    try {
      return (await this.paying.do(purchase))!;
    } finally {
      this.atGateway = undefined;
    }
  }

  /** Settles an earlier payment of which nobody knows how it ended. Answers it when it has become an order. */
  async settle(): Promise<Purchase | undefined> {
    if (this.atGateway) return undefined;
    const ending = await (this.settling ??= this.paying.settle().finally(() => (this.settling = undefined)));
    return typeof ending === 'object' ? ending : undefined;
  }

  /** Answers whether the order is paid, as often as it is asked. */
  private async confirm({ shopid, priceoptidx, pgidx, pgcost, spamt, pginfo = '', buyidx }: Purchase) {
    const me = this.datahelperProvider.getMyAcctId();
    const reply = await this.httpSendProvider
      .send_cashshop_pay_confirm(me, shopid, priceoptidx, pgidx, pgcost, spamt, pginfo, buyidx)
      .catch(() => undefined);
    if (reply?.myspamt !== undefined) this.datahelperProvider.setMySP(reply.myspamt);
    if (reply?.result !== done && reply?.result !== unpaid) throw new Unconfirmed();
    return reply.result === done;
  }

  /** The gateway knows of no payment. Answers whether the back end has found one there all the same. */
  private async report({ shopid, pgidx, buyidx }: Purchase, log: string) {
    const me = this.datahelperProvider.getMyAcctId();
    const reply = await this.httpSendProvider.send_cashshop_pay_state(me, shopid, pgidx, buyidx, log).catch(() => {
      throw new CallFailure('unreadable');
    });
    if (reply.myspamt !== undefined) this.datahelperProvider.setMySP(reply.myspamt);
    return reply.orderstate === orderState.paid;
  }
}
