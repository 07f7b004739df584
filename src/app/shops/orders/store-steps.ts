import type { TextKey } from '@app/core/language/text-key';
import { orderState, type StoreSale } from '@app/core/order';
import { delivered, online, reserved } from '@app/core/shop-item';
import type { OrderFlag } from '@app/core/ui/popup-kinds';

const { reserving, booked, paid, ready, over, refunding, refundRefused, refunded } = orderState;

export type HostStep = { text: TextKey; ask: OrderFlag; to: number };

/** What the host does next with an order, by its state and the kind of the item. */
export const stepsOf = ({ orderstate, reserved: date }: Pick<StoreSale, 'orderstate' | 'reserved'>, shoptype?: number): HostStep[] => {
  const isParcel = shoptype === delivered;
  const isOnDate = shoptype === reserved || (shoptype === online && !!date);
  switch (orderstate) {
    case reserving:
      return [{ text: 'Reserve_Confirm', ask: 100, to: booked }];
    case paid:
      if (isParcel) return [{ text: 'Ship_Ready', ask: 101, to: ready }];
      return isOnDate ? [{ text: 'Reserve_Confirm', ask: 102, to: ready }] : [{ text: 'Use_Done', ask: 104, to: over }];
    case ready:
      return isParcel ? [{ text: 'Ship_Done', ask: 103, to: over }] : [{ text: 'Use_Done', ask: 104, to: over }];
    case refunding:
      return [{ text: 'Refund_Reject', ask: 105, to: refundRefused }, { text: 'Refund_Confirm', ask: 106, to: refunded }];
    default:
      return [];
  }
};
