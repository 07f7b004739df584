import { inject, signal } from '@angular/core';
import { Finder } from '@app/common/openers/finder';
import { Openers } from '@app/common/openers/openers';
import { faces } from '@app/common/records/pictures';
import { claim, oneAtATime } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Live } from '@app/core/live';
import type { TextKey } from '@app/core/language/text-key';
import { ParamProvider } from '@app/core/param/param';
import type { OneTalk } from '@app/core/param/records/talks';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { ShopItem } from '@app/core/shop-item';
import { UtilHelper } from '@app/core/ui/util-helper';
import { plain, pointsShop, type Shop } from '../items/shops';

const prev = 'my-buylist';

/**
 * Leads from an order to something that has to be looked up first: one at a time, once the page has been entered, and
 * nobody who has gone elsewhere meanwhile.
 */
class Ways {
  protected readonly openers = inject(Openers);
  protected readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly looking = signal(false);

  constructor(protected readonly hasEntered: () => boolean) {}

  /** `gone` says that it isn't there any more. */
  protected async lead(look: () => Promise<(() => unknown) | undefined>, gone: TextKey = 'Network_Error') {
    if (!this.hasEntered()) return;
    const isStillHere = this.param.stay();
    await oneAtATime(this.looking, async () => {
      let missing = gone;
      const go = await look().catch((failure) => {
        claim(failure);
        missing = 'Network_Error';
      });
      if (!isStillHere()) return;
      if (!go) return this.utilHelper.presentToast(missing, 'middle');
      this.utilHelper.btnFeedback(2);
      await go();
    });
  }

  protected talkTo(data: OneTalk['data'] & object) {
    return this.param.openPage('chat', { data, colnm: 'chats', coltype: 0, prev_page: prev });
  }
}

/** Where a buyer goes on from an order: to its item, to the review of it, and to its host. */
export class BoughtItems extends Ways {
  private readonly finder = inject(Finder);

  constructor(hasEntered: () => boolean, private readonly shop: Shop) {
    super(hasEntered);
  }

  async open(shopid: number, flg = plain) {
    if (!this.hasEntered()) return;
    const look = { from: prev, record: { flg } };
    if (this.shop === pointsShop) await this.openers.open('shopItem', Number(shopid), { ...look, as: 'shop2' });
    else await this.openers.open('storeItem', Number(shopid), look);
  }

  review(shopid: number) {
    return this.lead(async () => {
      const data = await this.find(shopid);
      return data && (() => this.param.openPage(this.shop.reviewPage, { data, prev }));
    }, 'Deleted_Item');
  }

  talk(shopid: number) {
    return this.lead(async () => {
      const item = await this.find(shopid);
      const host = item && (await this.finder.host(Number(item().hostid)));
      if (!host?.().uid) return undefined;
      const { acctid, name, uid, image } = host();
      return () => this.talkTo({ acctid, nicknm: name, uid, image });
    });
  }

  private find(shopid: number): Promise<Live<ShopItem> | undefined> {
    return this.shop === pointsShop ? this.finder.shopItem(Number(shopid)) : this.finder.storeItem(Number(shopid));
  }
}

type Buyer = { acctid: number; nicknm: string; avatar: string };

/** Where a host goes on from an order: to who has made it. */
export class Buyers extends Ways {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);

  async open({ acctid }: Buyer) {
    if (this.hasEntered()) await this.openers.open('user', Number(acctid), { from: 'tab/home' });
  }

  talk({ acctid, nicknm, avatar }: Buyer) {
    return this.lead(async () => {
      const { getMyAcctId, acct_type } = this.datahelperProvider;
      const { uid } = await this.httpSendProvider.send_profile_extra_usr(getMyAcctId(), Number(acctid), acct_type());
      return uid ? () => this.talkTo({ acctid: Number(acctid), nicknm, uid, image: faces(avatar) }) : undefined;
    });
  }
}
