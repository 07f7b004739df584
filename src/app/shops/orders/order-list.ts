import { inject, signal } from '@angular/core';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { oneAtATime } from '@app/core/api/calls';
import { isDone, type Reply } from '@app/core/api/command';
import type { TextKey } from '@app/core/language/text-key';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';

export type AnyOrder = { buyidx: number; orderstate: number; updateddate: string };

/** An order in its list. While a step of it is on its way, no other begins. */
export class OrderRow<T extends AnyOrder = AnyOrder> {
  readonly order;
  readonly sending = signal(false);

  constructor(order: T) {
    this.order = signal(order);
  }
}

type Options<T> = {
  load: () => Promise<readonly T[]>;
  /** Groups of states whose orders are counted when they come. */
  counted?: readonly (readonly number[])[];
};

export type Step<T> = {
  send: () => Promise<Reply<{ myspamt?: number }>>;
  /** What the person reads once it is taken, and what is different then. */
  done: TextKey;
  change: Partial<T>;
};

/** All orders of a buyer, or all of an item for its host: those that have changed last come first. */
export class OrderList<T extends AnyOrder> extends OffsetFeed<OrderRow<T>> {
  protected readonly utilHelper = inject(UtilHelper);
  private readonly datahelperProvider = inject(DatahelperProvider);
  /** Nothing until the orders have come. */
  readonly counts;

  constructor({ load, counted = [] }: Options<T>) {
    const counts = signal<readonly number[] | undefined>(undefined);
    const known = new Map<number, OrderRow<T>>();
    const rowOf = (order: T) => {
      const row = known.get(order.buyidx) ?? new OrderRow(order);
      row.order.set(order);
      known.set(order.buyidx, row);
      return row;
    };
    super({
      load: async () => {
        const orders = await load();
        counts.set(counted.map((states) => orders.filter(({ orderstate }) => states.includes(orderstate)).length));
        return [...orders].sort((one, other) => other.updateddate.localeCompare(one.updateddate)).map(rowOf);
      },
      key: (row) => row,
      pageSize: Infinity,
    });
    this.counts = counts.asReadonly();
  }

  /**
   * Takes a step of an order, and answers whether it is taken. One that is refused changes nothing, and the list learns
   * where its orders stand by now.
   */
  async advance({ order, sending }: OrderRow<T>, { send, done, change }: Step<T>) {
    let isTaken = false;
    await oneAtATime(sending, async () => {
      const reply = await send();
      isTaken = isDone(reply);
      if (reply?.myspamt !== undefined) this.datahelperProvider.setMySP(Number(reply.myspamt));
      this.utilHelper.presentToast(isTaken ? done : 'Order_State_Fail', 'middle');
      if (isTaken) order.update((now) => ({ ...now, ...change }));
      else void this.restart();
    });
    return isTaken;
  }
}
