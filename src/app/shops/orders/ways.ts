import { inject, signal } from '@angular/core';
import { Finder } from '@app/common/openers/finder';
import { Openers } from '@app/common/openers/openers';
import { faces, pictures } from '@app/common/records/pictures';
import { claim, oneAtATime } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import type { OneOf } from '@app/core/one-of';
import type { Order, Sale } from '@app/core/order';
import { ParamProvider } from '@app/core/param/param';
import { openedFor } from '@app/core/param/records/shops';
import type { OneTalk } from '@app/core/param/records/talks';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import type { Shop } from '../items/shops';
import type { Action } from './order-card';

const prev = 'my-buylist';

/**
 * Leads from an order to something that has to be looked up first: one at a time, once the page has been entered, and
 * nobody who has gone elsewhere meanwhile.
 */
class Ways {
  protected readonly openers = inject(Openers);
  protected readonly param = inject(ParamProvider);
  protected readonly datahelperProvider = inject(DatahelperProvider);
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
      this.utilHelper.btnFeedback();
      await go();
    });
  }

  /** To a talk with who stands on the other side of an order, if they can be reached. */
  protected talkWith(find: () => Promise<OneTalk['data']>): Action {
    const look = async () => {
      const data = await find();
      return data && (() => this.param.openPage('chat', { data, prev_page: prev }));
    };
    return { text: 'Casting_Talk', does: () => this.lead(look), leads: true };
  }
}

type Bought = Pick<Order, 'shopid' | 'mainimg' | 'title' | 'title_en' | 'updateddate'>;

/** An order as its buyer reads it: what it was, and the ways on to the item, to the review of it, and to its host. */
export class BoughtItems extends Ways {
  private readonly finder = inject(Finder);

  constructor(hasEntered: () => boolean, private readonly shop: Shop) {
    super(hasEntered);
  }

  view({ shopid, mainimg, title, title_en, updateddate }: Bought) {
    return {
      picture: pictures(mainimg, 'shop_main').image?.[0],
      name: this.param.inLanguage(title, title_en),
      open: () => this.open(shopid),
      when: this.datahelperProvider.getDateStringAgo(updateddate),
    };
  }

  async open(shopid: number, flg: OneOf<typeof openedFor> = openedFor.reading) {
    const { thing, pageAbove } = this.shop;
    if (this.hasEntered()) await this.openers.open(thing, Number(shopid), { from: prev, as: pageAbove, record: { flg } });
  }

  review(shopid: number): Action {
    const look = async () => {
      const data = await this.find(shopid);
      return data && (() => this.param.openPage(this.shop.reviews.page, { data, prev }));
    };
    return { text: 'Shop_Review_Create', does: () => this.lead(look, 'Deleted_Item'), leads: true };
  }

  talk(shopid: number) {
    return this.talkWith(async () => {
      const item = await this.find(shopid);
      const host = item && (await this.finder.host(Number(item().hostid)));
      if (!host?.().uid) return undefined;
      const { acctid, name, uid, image } = host();
      return { acctid, nicknm: name, uid, image };
    });
  }

  private find(shopid: number) {
    return this.finder[this.shop.thing](Number(shopid));
  }
}

type Sold = Pick<Sale, 'acctid' | 'nicknm' | 'avatar' | 'updateddate'>;

/** The same as the host of its item reads it: who has made it, and the ways to their profile and to a talk with them. */
export class Buyers extends Ways {
  private readonly httpSendProvider = inject(HttpSendProvider);

  view({ acctid, nicknm, avatar, updateddate }: Sold) {
    return {
      picture: faces(avatar)?.[0],
      person: true,
      name: nicknm,
      open: () => this.open(acctid),
      when: this.datahelperProvider.getDateStringSince3(updateddate),
    } as const;
  }

  talk({ acctid, nicknm, avatar }: Sold) {
    return this.talkWith(async () => {
      const { getMyAcctId, acct_type } = this.datahelperProvider;
      const { uid } = await this.httpSendProvider.send_profile_extra_usr(getMyAcctId(), Number(acctid), acct_type());
      return uid ? { acctid: Number(acctid), nicknm, uid, image: faces(avatar) } : undefined;
    });
  }

  private async open(acctid: number) {
    if (this.hasEntered()) await this.openers.open('user', Number(acctid), { from: 'tab/home' });
  }
}
