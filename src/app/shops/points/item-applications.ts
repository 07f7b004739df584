import { inject, Injectable, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Gate } from '@app/common/gates/gate';
import { haveMoved, movesStarPieces } from '@app/common/gifts/star-pieces';
import { Finder } from '@app/common/openers/finder';
import { SessionStart } from '@app/common/session/session-start';
import { oneAtATime } from '@app/core/api/calls';
import { Deed } from '@app/core/api/deed';
import type { PriceOption } from '@app/core/api/fields';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { BalanceReply } from '@app/core/api/replies';
import { inBackground } from '@app/core/api/turns';
import type { TextKey } from '@app/core/language/text-key';
import type { Live } from '@app/core/live';
import { applicationState } from '@app/core/order';
import { origins } from '@app/core/param/origins';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { ShopItem } from '@app/core/shop-item';
import { questions } from '@app/core/ui/popup-kinds';
import { moments } from '@app/core/ui/store-review';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Subject } from 'rxjs';
import { refusals } from '../orders/refusals';
import { ProductLog } from './product-log';

type Application = { shopid: number; priceoptidx: number };

const { applied, cancelled } = applicationState;

/** Applying for an item with star pieces. They leave the account at once, and only once. */
@Injectable({ providedIn: 'root' })
export class ItemApplications {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly session = inject(SessionStart);
  private readonly finder = inject(Finder);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly analytics = inject(Analytics);
  private readonly log = inject(ProductLog);
  private readonly gate = inject(Gate);

  readonly busy = signal(false);
  /** Someone has applied: orders that stand below load anew. */
  readonly applied = new Subject<void>();

  /** What was applied for stands among one's orders. */
  private readonly applying = new Deed<Application, BalanceReply, number>('apply', {
    ...movesStarPieces<Application, number>({
      send: ({ shopid, priceoptidx }) => this.httpSendProvider.send_shop_order_request(this.me(), shopid, priceoptidx),
      has: async ({ shopid, priceoptidx }, before) => {
        const news = (await this.orders()).filter(({ buyidx, orderstate }) => buyidx > before && orderstate !== cancelled);
        return news.some(({ priceopt, ...order }) => Number(order.shopid) === shopid && Number(priceopt[0]) === priceoptidx);
      },
    }),
    before: async () => Math.max(0, ...(await this.orders()).map(({ buyidx }) => buyidx)),
    follow: async ({ what: { shopid } }) => {
      this.tell('Shop_Buy_Before');
      this.applied.next();
      await this.finder.shopItem(shopid);
    },
    settled: (_, made) => this.tell(made ? 'Shop_Buy_Request' : 'Order_State_Fail'),
  });

  /** Asks before anything is spent. Whoever can't apply is told what is missing. */
  async apply(item: Live<ShopItem>, option?: PriceOption) {
    const { idx } = item();
    if (this.gate.user(origins.elsewhere, 'need_login_shop_page_buy')) {
      this.analytics.count('click_shop_buy', { idx });
      if (!option) this.tell('Need_Shop_Option');
      else void oneAtATime(this.busy, () => this.confirm(item, option));
    }
    this.log.note('shop_buy', idx);
  }

  /** Tells how an application ended whose answer an earlier run of the app has never heard. */
  settle() {
    return this.applying.settle();
  }

  private async confirm(item: Live<ShopItem>, [priceoptidx, , price]: PriceOption) {
    const { idx } = item();
    const isStillHere = this.param.stay();
    const isEnough = await this.affords(Number(price));
    if (!isStillHere()) return;
    if (!isEnough) return this.tell('Need_More_SP');
    this.applying.prepare();
    if (!(await this.utilHelper.agrees(questions.apply))) return;
    const isThere = await haveMoved(this.applying.do({ shopid: idx, priceoptidx: Number(priceoptidx) }), (result) => {
      // Of a command that has failed the person has heard already.
      if (result) this.tell(refusals[result] ?? 'Order_State_Fail');
      // Another phone may have been faster: the page learns where the item stands, and how many star pieces are left.
      return inBackground(async () => {
        await this.finder.shopItem(idx);
        await this.session.begin();
      });
    });
    if (!isThere) return;
    this.applied.next();
    this.tell('Shop_Buy_Request');
    item.update((now) => ({ ...now, orderstate: applied }));
    this.analytics.count('added_shop_buy', { idx });
    this.log.note('shop_buy_done', idx);
    this.utilHelper.gladOf(moments.purchase, this.me());
  }

  /** A host may have given star pieces back meanwhile: whoever seems to have too few is asked for anew. */
  private async affords(price: number) {
    if (this.datahelper.getMySP() < price) await this.session.begin().catch(() => undefined);
    return this.datahelper.getMySP() >= price;
  }

  private async orders() {
    return (await this.httpSendProvider.send_shop_buy_history_for_user(this.me())).lists;
  }

  private me() {
    return this.datahelper.getMyAcctId();
  }

  private tell(text: TextKey) {
    this.utilHelper.presentToast(text, 'middle');
  }
}
