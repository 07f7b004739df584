import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Drafts } from '@app/common/editing/drafts';
import { CallFailure, claim } from '@app/core/api/calls';
import type { Reply } from '@app/core/api/command';
import { Deeds, type Open } from '@app/core/api/deeds';
import { HttpSendProvider } from '@app/core/api/http-send';
import { moneyBack, unpaid } from '@app/core/order';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { onResume } from '@app/device/lifecycle';
import { cancelled, type PaymentResult } from './gateway/gateway';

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
  /** What the gateway's screen has said instead. Whoever has left it may have paid a moment before. */
  log?: string;
  /** The buyer has cancelled it there. It keeps nobody from paying, but they may have paid a moment before. */
  isCancelled?: boolean;
  /** When what the buyer has filled in for it was last touched. */
  draft?: number;
};

/** The order is paid, or the money goes back to the buyer, or none was taken. */
type Ending = 'paid' | 'returned' | 'unpaid';

type Ended = Purchase & { ending: Ending };

type Try = { what: Purchase };

/** Any other answer says nothing, and nothing else is paid before there is one. */
const endings: Record<number, Ending | undefined> = { 200: 'paid', [moneyBack]: 'returned', [unpaid]: 'unpaid' };

const name = 'payment';

/** What a buyer has filled in for an item, by its number. */
export const draftOf = (shopid: number) => `shop/payment ${shopid}`;

/** What is open is asked for again after so many milliseconds: the older it is, the less often. */
const soon = 5000;
const atLast = 60_000;
/** When the back end has said nothing but nonsense for so long, nobody is kept from paying any more, unless the gateway has taken their money. */
const patience = 3_600_000;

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
  private readonly drafts = inject(Drafts);

  /** Whose money may have been taken for something that isn't an order yet. */
  private readonly waiting = signal<number | undefined>(undefined);
  readonly confirming = computed(() => this.waiting() === this.datahelperProvider.getMyAcctId());
  /** What was left open and is an order now. */
  readonly confirmed = signal<readonly Purchase[]>([]);
  /** The tries for whose ending the buyer waits here. */
  private readonly awaited = new Set<string>();
  private settling?: Promise<readonly Ended[]>;
  private next?: ReturnType<typeof setTimeout>;

  constructor() {
    addEventListener('online', () => this.askAgain());
    onResume(() => this.askAgain());
    inject(DestroyRef).onDestroy(() => clearTimeout(this.next));
  }

  /**
   * Lets the buyer pay at the gateway, and asks how that has ended. Fails as long as nobody knows, and with what has kept the
   * gateway from opening.
   */
  async pay(order: Purchase, atGateway: () => Promise<PaymentResult>): Promise<Ended> {
    const me = this.datahelperProvider.getMyAcctId();
    const purchase = { ...order, draft: this.drafts.touched(draftOf(order.shopid)) };
    const place = this.deeds.placeOf(name);
    // A back end may go on with an order that was cancelled. What is said of the earlier payment would end this one.
    const again = (await this.deeds.open<Try>(place)).filter(({ what }) => what.isCancelled && what.buyidx === purchase.buyidx);
    for (const one of again) await this.deeds.forget(one.key);
    const key = await this.deeds.begin<Try>(place, { what: purchase, lasts: true });
    const result = await atGateway().catch(async (failure) => {
      await this.deeds.forget(key);
      throw failure;
    });
    const what = { ...purchase, ...wordOf(result) };
    await this.deeds.note<Try>(key, { what });
    const ending = await this.endingOf(me, what).catch((failure) => {
      this.askLater(me, { key, what });
      throw failure;
    });
    await this.deeds.forget(key);
    return { ...what, ending };
  }

  /** Asks how payments have ended of which nobody knows, and tells the buyer: those of this run of the app, and of ended ones. */
  settle(): Promise<readonly Ended[]> {
    return this.settling ?? this.settleThose(({ key, hasEnded }) => hasEnded || this.awaited.has(key));
  }

  /** The same before anything else is paid, for other tabs too. Fails as long as one of them may have been paid. */
  async settleAll(): Promise<readonly Ended[]> {
    const before = (await this.settling) ?? [];
    return [...before, ...(await this.settleThose(() => true))];
  }

  private settleThose(which: (one: Open<Try>) => boolean) {
    clearTimeout(this.next);
    return (this.settling = this.end(which).finally(() => (this.settling = undefined)));
  }

  private async end(which: (one: Open<Try>) => boolean) {
    const me = this.datahelperProvider.getMyAcctId();
    const ended: Ended[] = [];
    const failures: unknown[] = [];
    for (const one of (await this.deeds.open<Try>(this.deeds.placeOf(name))).filter(which)) {
      try {
        // Whoever is still there in another tab may have paid already. If not, that keeps nobody from paying here.
        const isAtGateway = !one.hasEnded && !hasWord(one.what);
        const ending = isAtGateway ? await this.confirm(me, one.what) : await this.endingOf(me, one.what);
        if (isAtGateway && ending === 'unpaid') continue;
        await this.deeds.forget(one.key);
        // Whoever has cancelled it knows.
        if (one.what.isCancelled && ending === 'unpaid') continue;
        ended.push({ ...one.what, ending });
        this.tell(ended.at(-1)!);
      } catch (failure) {
        const age = Date.now() - one.since;
        const isNonsense = failure instanceof CallFailure && ['refused', 'unreadable', 'status'].includes(failure.kind);
        if (isNonsense && age >= patience && one.what.pginfo === undefined) continue;
        this.askLater(me, one, age);
        if (!one.what.isCancelled) failures.push(failure);
      }
    }
    if (failures.length) throw failures[0];
    this.waiting.set(undefined);
    return ended;
  }

  private tell(purchase: Ended) {
    const isPaid = purchase.ending === 'paid';
    if (isPaid) {
      this.confirmed.update((before) => [...before, purchase]);
      this.param.cash_shop_new.set(1);
    }
    this.utilHelper.presentToastLong(isPaid ? 'Payment_Confirmed' : 'Payment_Returned', 'middle');
  }

  /** Until then the buyer pays for nothing else, unless they have cancelled. */
  private askLater(me: number, { key, what }: Pick<Open<Try>, 'key' | 'what'>, age = 0) {
    this.awaited.add(key);
    if (!what.isCancelled) this.waiting.set(me);
    clearTimeout(this.next);
    this.next = setTimeout(() => this.askAgain(), Math.min(Math.max(soon, age / 10), atLast));
  }

  /** Asks now, for whoever wants to know. */
  askAgain() {
    if (navigator.onLine && this.deeds.isOpen(name)) this.settle().catch(() => undefined);
  }

  /** Fails while nobody knows. */
  private async endingOf(me: number, purchase: Purchase) {
    const ending = await this.confirm(me, purchase);
    if (ending !== 'unpaid') return ending;
    // Once that is reported nothing more can be paid, and the next answer is the last one.
    await this.report(me, purchase);
    const last = await this.confirm(me, purchase);
    // The gateway has taken what the back end can't find.
    return last === 'unpaid' && purchase.pginfo !== undefined ? 'returned' : last;
  }

  /** Asks for the order, and gets the same answer as often as it asks. */
  private async confirm(me: number, { shopid, priceoptidx, pgidx, pgcost, spamt, pginfo = '', buyidx, draft }: Purchase) {
    const http = this.httpSendProvider;
    const { result } = await this.ask(me, () => http.send_cashshop_pay_confirm(me, shopid, priceoptidx, pgidx, pgcost, spamt, pginfo, buyidx));
    const ending = endings[result ?? 0];
    if (!ending) throw new CallFailure(result ? 'refused' : 'unreadable');
    // Its buyer may have followed a message meanwhile, and shall not find it there as if it weren't sent. What is newer belongs to
    // another order.
    const editor = draftOf(shopid);
    if (ending === 'paid' && draft === this.drafts.touched(editor)) this.drafts.forget(editor);
    return ending;
  }

  /** Says that no order has come of it, as far as anybody here knows, and what the gateway has said. */
  private report(me: number, { shopid, pgidx, buyidx, pginfo, log = pginfo ? `Paid as ${pginfo}` : '' }: Purchase) {
    return this.ask(me, () => this.httpSendProvider.send_cashshop_pay_state(me, shopid, pgidx, buyidx, log));
  }

  /** The page says how a payment stands, and nobody needs to hear more of what is asked for again. */
  private async ask<T extends Reply<{ myspamt?: number }>>(me: number, send: () => Promise<T>) {
    const { getMyAcctId, setMySP } = this.datahelperProvider;
    if (me !== getMyAcctId()) throw new CallFailure('left');
    // What has failed before doesn't hold it back.
    this.httpSendProvider.askAgain();
    const reply = await send().catch((failure) => {
      claim(failure, 'nobody');
      throw failure;
    });
    if (!reply) throw new CallFailure('unreadable');
    if (reply.myspamt !== undefined) setMySP(reply.myspamt);
    return reply;
  }
}

/** What the gateway says of a payment. */
const wordOf = ({ merchant_uid, imp_success, imp_uid, error_msg, error_code }: PaymentResult): Partial<Purchase> => ({
  ...(merchant_uid !== undefined && { pgidx: String(merchant_uid) }),
  ...(String(imp_success) === 'true' ? { pginfo: String(imp_uid ?? '') } : { log: String(error_msg ?? error_code ?? '') }),
  ...(error_code === cancelled && { isCancelled: true }),
});

const hasWord = ({ pginfo, log }: Purchase) => pginfo !== undefined || log !== undefined;
