import { computed, inject, Injectable, signal } from '@angular/core';
import { CallFailure, claim } from '@app/core/api/calls';
import { refused, type Reply } from '@app/core/api/command';
import { Deeds } from '@app/core/api/deeds';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { inTurn } from '@app/device/in-turn';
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
  /** Why the gateway has taken none. Without either, nobody has heard from it. */
  log?: string;
};

/** The order is paid; or the back end knows of no payment, or has given it back; or the buyer has left the gateway. */
type Ending = 'paid' | 'refused' | 'left';

/** The gateway may have taken the money, and nobody has heard yet that the order is paid. */
export class Unconfirmed extends CallFailure {
  constructor() {
    super('unreadable');
  }
}

type Try = { what: Purchase };

const done = 200;
/** The only answer by which a buyer may pay anew. */
const unpaid = 402;

const name = 'payment';

/** How long one tab waits for another that asks how payments ended. */
const patience = 30_000;
/** As long as something is open it is asked for again after so many milliseconds, and then less and less often. */
const soon = 5000;
const atLast = 60_000;

/**
 * Payments of the store. Whoever has paid has an order or hears that there is none, whatever the network does: what is open
 * is asked for until the back end knows, also after a restart of the app, and before anything else is paid.
 */
@Injectable({ providedIn: 'root' })
export class Payments {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly deeds = inject(Deeds);

  /** Whose money may have been taken for something that isn't an order yet. */
  private readonly waiting = signal<number | undefined>(undefined);
  readonly confirming = computed(() => this.waiting() === this.datahelperProvider.getMyAcctId());
  /** What was left open and is an order now. */
  readonly confirmed = signal<Purchase | undefined>(undefined);
  private settling?: Promise<readonly Purchase[]>;
  private pause = soon;
  private next?: ReturnType<typeof setTimeout>;

  constructor() {
    const tryAgain = () => {
      this.pause = soon;
      this.askAgain();
    };
    addEventListener('online', tryAgain);
    onResume(tryAgain);
  }

  /** Lets the buyer pay at the gateway, and brings the back end word of it. Fails with what has kept the gateway from opening. */
  async pay(purchase: Purchase, atGateway: () => Promise<PaymentResult>): Promise<{ ending: Ending; purchase: Purchase }> {
    const me = this.datahelperProvider.getMyAcctId();
    const key = await this.deeds.begin<Try>(this.deeds.placeOf(name), { what: purchase, lasts: true });
    const result = await atGateway().catch(async (failure) => {
      await this.deeds.forget(key);
      throw failure;
    });
    const heard = { ...purchase, ...wordOf(result) };
    await this.deeds.note<Try>(key, { what: heard });
    try {
      return { ending: await this.end(key, heard), purchase: heard };
    } catch (failure) {
      if (heard.log === undefined) this.waiting.set(me);
      this.askLater();
      throw failure;
    }
  }

  /**
   * Asks how earlier payments ended of which nobody knows, and tells the buyer. Answers those that are orders now; fails as
   * long as one may have been paid and isn't. What a buyer has left keeps them from nothing.
   */
  settle(): Promise<readonly Purchase[]> {
    const me = this.datahelperProvider.getMyAcctId();
    return (this.settling ??= inTurn(`settle ${name}`, patience, () => this.settleAll())
      .catch((failure) => {
        this.waiting.set(me);
        throw failure;
      })
      .finally(() => (this.settling = undefined)));
  }

  private async settleAll() {
    const paid: Purchase[] = [];
    let isOpen = false;
    let isUnknown = false;
    for (const { key, what, hasEnded } of await this.deeds.open<Try>(this.deeds.placeOf(name))) {
      // Its buyer is still paying, in this tab or in another one.
      if (!hasEnded && !hasWord(what)) continue;
      try {
        const ending = await this.end(key, what);
        if (ending === 'paid') paid.push(what);
        if (ending !== 'left') this.tell(what, ending);
      } catch (failure) {
        if (!(failure instanceof CallFailure)) throw failure;
        isOpen = true;
        isUnknown ||= what.log === undefined;
      }
    }
    if (isOpen) this.askLater();
    else this.pause = soon;
    if (isUnknown) throw new Unconfirmed();
    this.waiting.set(undefined);
    return paid;
  }

  private tell(purchase: Purchase, ending: Ending) {
    if (ending === 'paid') {
      this.confirmed.set(purchase);
      this.param.cash_shop_new.set(1);
    }
    this.utilHelper.presentToastLong(ending === 'paid' ? 'Payment_Confirmed' : 'Payment_Returned', 'middle');
  }

  private askLater() {
    clearTimeout(this.next);
    this.next = setTimeout(() => this.askAgain(), this.pause);
    this.pause = Math.min(2 * this.pause, atLast);
  }

  /** Asks now, for whoever wants to know. */
  askAgain() {
    if (navigator.onLine && this.deeds.isOpen(name)) this.settle().catch(() => undefined);
  }

  /** Asks how it ended, and fails while nobody knows. */
  private async end(key: string, purchase: Purchase): Promise<Ending> {
    const { pginfo, log } = purchase;
    let ending: Ending;
    if (log !== undefined) {
      // Whoever closes the gateway's screen may have paid a moment before.
      await this.report(purchase);
      ending = (await this.confirm(purchase)) ? 'paid' : 'left';
    } else if (await this.confirm(purchase)) {
      ending = 'paid';
    } else if (pginfo !== undefined) {
      ending = 'refused';
    } else {
      // Nobody has heard from the gateway. Once that is reported nothing more can be paid, and the next answer is the last one.
      if (refused(await this.report(purchase))) throw new Unconfirmed();
      ending = (await this.confirm(purchase)) ? 'paid' : 'refused';
    }
    await this.deeds.forget(key);
    return ending;
  }

  /** Answers whether the order is paid, as often as it is asked. */
  private async confirm({ shopid, priceoptidx, pgidx, pgcost, spamt, pginfo = '', buyidx }: Purchase) {
    const http = this.httpSendProvider;
    const send = (me: number) => http.send_cashshop_pay_confirm(me, shopid, priceoptidx, pgidx, pgcost, spamt, pginfo, buyidx);
    const reply = await this.ask(send).catch(() => undefined);
    if (reply?.result !== done && reply?.result !== unpaid) throw new Unconfirmed();
    return reply.result === done;
  }

  /** Says that the gateway has taken nothing, as far as anybody here knows. */
  private report({ shopid, pgidx, buyidx, log = '' }: Purchase) {
    return this.ask((me) => this.httpSendProvider.send_cashshop_pay_state(me, shopid, pgidx, buyidx, log));
  }

  /** The page says how a payment stands, and nobody needs to hear more of what is asked for again. */
  private async ask<T extends Reply<{ myspamt?: number }>>(send: (me: number) => Promise<T>) {
    const { getMyAcctId, setMySP } = this.datahelperProvider;
    const me = getMyAcctId();
    const reply = await send(me).catch((failure) => {
      claim(failure, 'nobody');
      throw failure;
    });
    if (me !== getMyAcctId()) throw new CallFailure('left');
    if (!reply) throw new CallFailure('unreadable');
    if (reply.myspamt !== undefined) setMySP(reply.myspamt);
    return reply;
  }
}

/** What the gateway says of a payment. */
const wordOf = ({ merchant_uid, imp_success, imp_uid, error_msg, error_code }: PaymentResult): Partial<Purchase> => ({
  ...(merchant_uid !== undefined && { pgidx: String(merchant_uid) }),
  ...(String(imp_success) === 'true' ? { pginfo: String(imp_uid ?? '') } : { log: String(error_msg ?? error_code ?? '') }),
});

/** Whether the gateway has said anything of it. */
const hasWord = ({ pginfo, log }: Purchase) => pginfo !== undefined || log !== undefined;
