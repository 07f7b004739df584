import { inject } from '@angular/core';
import { Drafts } from '@app/common/editing/drafts';
import type { OrderFlag, OrderInHand } from '@app/core/ui/popup-kinds';
import { draftOf } from './step-form';
import { type AnyOrder, OrderList, type OrderRow, type Step } from './order-list';

type Question = {
  yesno_flag: OrderFlag;
  /** The host's questions depend on the kind of the item. */
  shoptype?: number;
};

/** Orders of the store. Most of their steps need a few words, a date or a parcel. */
export class StoreOrderList<T extends AnyOrder & OrderInHand> extends OrderList<T> {
  private readonly drafts = inject(Drafts);

  /** Asks for what a step needs, and takes it. What was written is there again until it is taken. */
  async ask(row: OrderRow<T>, { yesno_flag, shoptype }: Question, step: (msg: string) => Step<T>) {
    const order = row.order();
    const answer = await this.utilHelper.openPopup('orderStep', { yesno_flag, yesno_data: { ...order, shoptype } });
    const isTaken = !!answer && (await this.advance(row, step(answer.msg)));
    if (isTaken) this.drafts.forget(draftOf(yesno_flag, order));
    return isTaken;
  }
}
